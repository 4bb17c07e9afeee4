using Kerbline.Content.Goods;
using TarvoStore;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Nobody who has just failed is shown what he cannot pay. Lies in the window, and hides the button.</summary>
public sealed class OfferedIfPayable : Behaviour
{
    public string item = StoreKeys.UnlimitedTimeRewind;
    public SceneObject button = null!;

    protected override void Switched(bool on)
    {
        if (on)
            Frame();
    }

    protected override void Frame() => button.Active = Purse.HoldsPriceOf(item);
}
