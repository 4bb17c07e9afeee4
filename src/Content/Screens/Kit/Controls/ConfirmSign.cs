using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Hides the sign of Enter on a main button while another control would take the key for itself.</summary>
public sealed class ConfirmSign : Behaviour
{
    private SceneObject? focused;

    public KeySign sign = null!;
    public Button button = null!;

    protected override void Frame()
    {
        if (InterfaceInput.Current?.Focused.Alive() is not { } now || now == focused)
            return;

        focused = now;
        var taker = now.GetInParents<ISubmitTarget>();
        sign.Object.Active = taker is null or MainAction or PlateButton { isMainAction: true } || taker == button;
    }
}
