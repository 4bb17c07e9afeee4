using PM;

/// <summary>A question in the place of an advert: title, text and link come from the configuration.</summary>
public sealed class AndroidLinkPopupProvider : AdvertProvider, IAdsProvider
{
    private static readonly string[] buttons = ["No, thanks", "Get it now!"];

    protected override string Code => "Link";

    private static string Title => PluginManager.GetRemoteParameter("LINK_POPUP_TITLE");

    private static string Text => PluginManager.GetRemoteParameter("LINK_POPUP_TEXT");

    private static string Url => PluginManager.GetRemoteParameter("LINK_POPUP_URL");

    public bool ShowAd(string variant)
    {
        if (IsAdShowed || Title == "" || Text == "" || Url == "")
            return false;

        IsAdShowed = true;
        WhenCovered(() => PluginManager.ShowPopup(Title, Text, buttons));
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    protected override void Initialize(string?[] ids)
    {
        PluginManager.PopupButtonClickEvent += ClickButton;
        CloseWithLevel(Core.UI.DefinedWindows.MessageDialog.Hide);
    }

    /// <summary>Only web addresses are opened.</summary>
    private void ClickButton(string button)
    {
        if (!IsAdShowed)
            return;

        if (button == buttons[1])
            Device.Open(Url);

        IsAdShowed = false;
        AtFrameEnd(OnEndOfAd);
    }
}
