using Velmorin.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Something is there while the toggle beside this is on.</summary>
public sealed class ShownWhileOn : Behaviour
{
    public SceneObject target = null!;

    private Toggle? toggle;

    protected override void Created()
    {
        toggle = Object.Get<Toggle>();
        toggle?.ValueChanged += Show;
        Show(toggle?.isOn == true);
    }

    protected override void Destroyed() => toggle.Alive()?.ValueChanged -= Show;

    private void Show(bool isOn) => target.Alive()?.Active = isOn;
}
