using Kerbline.Engine.Hosting;
using PM;
using TarvoExtension;

namespace Kerbline.Spare.Tests.Plugins;

public class DeveloperTools
{
    [Fact]
    public void ButtonsFillThePictureRowByRow()
    {
        using var game = new HeadlessHost();
        var places = new PMGUIButtonArranger(buttonsInRow: 2, buttonHeightRatio: 0.5f, startHeightRatio: 0);
        int width = Display.Width, height = Display.Height;
        Assert.Equal(new Rect(0, 0, width / 2, height / 2), places.FirstButton());
        Assert.Equal(new Rect(width / 2, 0, width / 2, height / 2), places.NextButton());
        places.SkipButton();
        Assert.Equal(new Rect(width / 2, height / 2, width / 2, height / 2), places.NextButton());
        Assert.Equal((Vector2.Zero, 3), (places.NextButton().Min, places.buttonsInRow));
    }

    [Fact]
    public void ListsAreWrittenInWhole() =>
        Assert.Equal("null [] [1,2]", $"{((int[]?)null).ToDetailedString()} {Array.Empty<string>().ToDetailedString()} {new[] { 1, 2 }.ToDetailedString()}");
}
