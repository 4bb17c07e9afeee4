using Kerbline.Engine.Input;
using VirovovIror;

namespace Kerbline.Content.Screens.Settings;

/// <summary>F11, or Alt+Enter, fills the screen with the game, or gives it back, wherever the player is.</summary>
public sealed class FullScreenKey : Behaviour
{
    protected override void Frame()
    {
        if (Keyboard.WentDown(Keys.F11))
            PropertyKeys.FullScreen.Value = Display.FullScreen = !Display.FullScreen;
    }
}
