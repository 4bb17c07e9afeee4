using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Input;
using VirovovIror;

namespace Kerbline.Content.Tests.Screens.Hud;

public sealed class HintWordsTests
{
    [Fact]
    public void LeftAndRightChangePlacesForThoseWhoDriveOnTheLeft()
    {
        using var game = new GameRun();
        Assert.Equal(["left", "right"], HintWords.Now()[3..5]);

        PropertyKeys.InvertCamera.Value = true;
        Assert.Equal(["right", "left"], HintWords.Now()[3..5]);
    }

    [Fact]
    public void KeysAreCalledAsInASentence()
    {
        using var game = new GameRun();
        InputSource[] keys = [MouseButton.Right, MouseButton.Forward, Keys.E, Keys.Space, Keys.RightShift, Keys.Down, PadButton.LeftShoulder, PadButton.Up];
        Assert.Equal(
            ["the right mouse button", "mouse button 5", "E", "the space bar", "Right Shift", "the down arrow", "LB", "up on the D-pad"],
            keys.Select(SpokenKey.Of));
    }
}
