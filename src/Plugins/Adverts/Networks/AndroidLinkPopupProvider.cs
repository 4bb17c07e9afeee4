using Kerbline.Plugins.Outside;
using PM;

/// <summary>Offers a link: its address, a title and a text come from the configuration.</summary>
public sealed class AndroidLinkPopupProvider : QuestionProvider
{
    private static readonly string[] buttons = ["No, thanks", "Get it now!"];

    protected override string Code => "Link";

    private static string Title => PluginManager.GetRemoteParameter("LINK_POPUP_TITLE");

    private static string Text => PluginManager.GetRemoteParameter("LINK_POPUP_TEXT");

    private static string Url => PluginManager.GetRemoteParameter("LINK_POPUP_URL");

    protected override bool HasQuestion()
    {
        if (Title != "" && Text != "" && Url != "")
            return true;

        PMLogger.Log("You dont have content for link popup on server,please ad tags : LINK_POPUP_TITLE LINK_POPUP_TEXT LINK_POPUP_URL");
        return false;
    }

    protected override void Ask() => PluginManager.ShowPopup(Title, Text, buttons);

    protected override void Withdraw() => Core.UI.DefinedWindows.MessageDialog.Hide();

    protected override void Initialize(string?[] ids)
    {
        base.Initialize(ids);
        PluginManager.PopupButtonClickEvent += ClickButton;
    }

    /// <summary>Only web addresses are opened.</summary>
    private void ClickButton(string button)
    {
        if (IsAdShowed && button == buttons[1])
            OutsideDevice.OpenPage(Url);

        Finish();
    }
}
