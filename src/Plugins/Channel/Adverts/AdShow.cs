using Kerbline.Plugins.Channel;

/// <summary>
/// Moments at which the edition for app stores lets its channel show something. The channel decides whether it does. In the usual edition nothing
/// happens.
/// </summary>
public static class AdShow
{
    public static void AdCom() => Native("101");

    /// <summary>A pause may also bring an advert that covers all.</summary>
    public static void AdPause()
    {
        AdCom();
        Send(ClientIde.TestInterstitial);
    }

    public static void AdLoad() => Native("102");

    /// <summary>A level or the menu stands.</summary>
    public static void AdLoadEnd() => Native("144");

    public static void AdWin() => Native("103", test: true);

    public static void AdLost() => Native("104", test: true);

    public static void AdLevelChoose() => Native("105");

    public static void AdHome() => Native("106");

    public static void AdOther() => Native("107");

    public static void AdInGame() => Native("108");

    public static void AdInGamePause() => Native("109");

    public static void AdStartToGame() => Native("110");

    /// <summary>The same as <see cref="AdLoad"/> from those places that still take the older bridge.</summary>
    public static void AdLoadMission()
    {
        if (ChannelEdition.IsOn)
            AdvertisingSystem.Control(AD.Native, "102");
    }

    /// <summary>The channel ends the program.</summary>
    public static void AdQuit() => Send(ClientIde.Quit);

    public static void AdLogout() => Send(ClientIde.Logout);

    /// <summary>The channel's page about privacy.</summary>
    public static void AdYscl() => Send(ClientIde.Yscl);

    /// <summary>The channel's other games.</summary>
    public static void AdMore() => Send(ClientIde.MoreExciting);

    /// <summary>A short message, in the language of the edition.</summary>
    public static void AdAlert(string ch, string en)
    {
        if (ChannelEdition.IsOn)
            ClientIdeSystem.Control(ClientIde.Alert, LanguageManager.mLanguage == Language.Chinese ? ch : en);
    }

    /// <summary>Leaves through the channel, or through the game's own question where the channel wants that.</summary>
    /// <param name="action">The question.</param>
    public static void AdQuitFrom(Action? action) => ClientIdeSystem.Control(ClientIde.ChannelInfo, (ChannelObj channel) =>
    {
        if (channel.showExit)
            action?.Invoke();
        else
            AdQuit();
    });

    private static void Native(string place, bool test = false)
    {
        if (ChannelEdition.IsOn)
            ClientIdeSystem.Control(ClientIde.Native, place, test);
    }

    private static void Send(string command)
    {
        if (ChannelEdition.IsOn)
            ClientIdeSystem.Control(command);
    }
}
