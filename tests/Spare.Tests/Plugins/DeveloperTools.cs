using System.Xml;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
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

    [Theory]
    [InlineData("true", true, 0)]
    [InlineData("false", false, 0)]
    [InlineData("True", false, 1)]
    public void OnlyOneWordIsTrue(string text, bool isTrue, int warnings)
    {
        using var run = new HeadlessHost();
        using var reader = XmlReader.Create(new StringReader($"<a>{text}</a>"));
        reader.Read();
        Assert.Equal(isTrue, XmlLoader.CheckXMLNodeValue(reader));
        Assert.Equal(warnings, Journal.Recent.Count(line => line.Text.Contains("should be true/false")));
    }

    [Fact]
    public void SceneBeginsAnew()
    {
        using var run = new HeadlessHost();
        Scenes.Register("yard", Build);
        PMUtils.LoadScene("yard");
        Assert.True(run.StepUntil(() => World.Find<BoxShape>() != null, limit: 2));
        var former = World.Find<BoxShape>()!;
        PMUtils.ReloadScene();
        Assert.True(run.StepUntil(() => !former.IsAlive && World.Find<BoxShape>() != null, limit: 2));
        Assert.Equal(["yard"], Scenes.Loaded.Select(scene => scene.Name));

        static IEnumerable<float> Build(Scene scene)
        {
            new SceneObject("Shed").Add<BoxShape>();
            yield return 1;
        }
    }
}
