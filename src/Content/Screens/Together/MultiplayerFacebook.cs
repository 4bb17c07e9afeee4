using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin;
using Velmorin.UI;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>Signs the player in to his network of friends, or out, and says which. Not there where he can have no account.</summary>
public sealed class MultiplayerFacebook : Behaviour
{
    public PlateButton button = null!;

    [KeyOf(KeyKind.Text)]
    public string loggedInKey = "lobbySignOut", loggedOutKey = "lobbySignIn";
    public Color loggedInColor = Palette.Go, loggedOutColor = Palette.Info;

    public void Refresh()
    {
        var account = Core.Plugins.Social.Facebook;
        Object.Active = account.IsInitialized;
        bool isIn = account.IsLoggedIn();
        button.caption!.SetText(isIn ? loggedInKey : loggedOutKey);
        button.caption.Color = isIn ? loggedInColor : loggedOutColor;
    }

    [Callable]
    public void LoginOrLogOut()
    {
        if (Core.Plugins.Social.Facebook.IsLoggedIn())
            Core.Plugins.Social.Facebook.Logout();
        else
            MultiplayerCommands.LoginToFB();

        Refresh();
        Object.GetInParents<FocusableWindow>()?.firstControl?.Focus(); // Enter drives again
    }
}
