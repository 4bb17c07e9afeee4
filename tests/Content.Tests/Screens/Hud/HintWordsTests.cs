using Kerbline.Content.Screens.Hud;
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
}
