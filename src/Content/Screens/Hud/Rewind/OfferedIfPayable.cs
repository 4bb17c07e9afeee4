using Kerbline.Content.Goods;
using TarvoStore;
using Velmorin;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Nobody who has just failed is shown what he cannot pay. Lies in the window, and hides the button.</summary>
public sealed class OfferedIfPayable : Behaviour
{
    public string item = StoreKeys.UnlimitedTimeRewind;
    public SceneObject button = null!;

    /// <summary>Text that speaks of the offer, and what it says without it.</summary>
    public Label? words;
    [KeyOf(KeyKind.Text)] public string offerKey = "";
    [KeyOf(KeyKind.Text)] public string elseKey = "";

    protected override void Switched(bool on)
    {
        if (on)
            Frame();
    }

    protected override void Frame()
    {
        bool isPayable = button.Active = Purse.HoldsPriceOf(item);
        words?.SetText(isPayable ? offerKey : elseKey);
    }
}
