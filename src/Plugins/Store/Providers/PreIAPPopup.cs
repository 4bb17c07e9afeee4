using Kerbline.Plugins.Outside;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// Asks once more before a purchase, when the parameter USE_PRE_IAP_POPUP says so. Its words may hold [NAME], [DESCRIPTION] and [PRICE].
/// </summary>
public sealed class PreIAPPopup : Behaviour
{
    private const string Buy = "Buy", Refuse = "No, thanks";

    private string title = "";
    private string text = "";

    public bool ShouldBeUsed { get; private set; }

    /// <summary>The product.</summary>
    public event AdActionString? BuyInappEvent;

    public event AdActionString? CancelBuyInappEvent;

    public void Initialize(Transform parent)
    {
        Transform.SetParent(parent, keepWorldPlace: false);
        if (PluginManager.IsPluginManagerReady)
            ReadConfiguration();

        PlatformPluginManager.ConfigurationWasChangedEvent += ReadConfiguration;
    }

    public void ShowPopup(string inapp, string iapName, string iapDescription, string iapPrice)
    {
        // The cover of a game that waits for the shop would lie over the question.
        bool isCovered = Core.Activity?.IsEntered == true;
        if (isCovered)
            Core.Activity!.Exit();

        OutsideDevice.Ask(Fill(title), Fill(text), [Refuse, Buy], index =>
        {
            if (isCovered)
                Core.Activity!.Enter();

            EachHandler.Call(index == 1 ? BuyInappEvent : CancelBuyInappEvent, handler => handler(inapp));
        });

        string Fill(string words) =>
            words.Replace("[NAME]", iapName).Replace("[DESCRIPTION]", iapDescription).Replace("[PRICE]", iapPrice);
    }

    protected override void Destroyed() => PlatformPluginManager.ConfigurationWasChangedEvent -= ReadConfiguration;

    private void ReadConfiguration()
    {
        ShouldBeUsed = PluginManager.GetRemoteParameter("USE_PRE_IAP_POPUP").ToUpperInvariant() == "TRUE";
        if (ShouldBeUsed)
            (title, text) = (PluginManager.GetRemoteParameter("PRE_IAP_POPUP_TITLE"), PluginManager.GetRemoteParameter("PRE_IAP_POPUP_TEXT"));
    }
}
