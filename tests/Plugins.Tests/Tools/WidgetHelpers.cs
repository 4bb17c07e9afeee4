using Kerbline.Engine.Hosting;
using PM;

namespace Kerbline.Plugins.Tests.Tools;

/// <summary>Small helpers of the widgets, and texts that others must be able to read back.</summary>
public sealed class WidgetHelpers
{
    [Theory]
    [InlineData("short", 5, "short")]
    [InlineData("one two three", 8, "one two\n three\n")]
    [InlineData("unbreakable", 4, "unbr\neaka\nble\n")]
    [InlineData("a b", 0, "a\n \nb\n")]
    public void LongTextsBreakAtBlanksAndAlwaysEnd(string text, int width, string expected) => Assert.Equal(expected, UtilPMGUI.Wrap(text, width));

    [Fact]
    public void ColoursComeBackFromTheirTexts()
    {
        var color = new Color(0.25f, 0.5f, 1, 0.1f);
        Assert.Equal(color.WithAlpha(1), UtilPMGUI.ColorFromString(UtilPMGUI.ColorToString(color)));
        Assert.Equal(Color.White, UtilPMGUI.ColorFromString("red"));
    }

    /// <summary>Without its first word a writing program shows the marks in place of colours.</summary>
    [Fact]
    public void ASentLogIsADocument()
    {
        using var game = new HeadlessHost();
        string folder = Path.Combine(Files.UserFolder, "logs");
        PMRTFTool.SaveLogToRTF(folder, "log.rtf", [new ConsoleMessage(default, "{停}", "", JournalLevel.Info)], "Log", "Device");
        string text = File.ReadAllText(Path.Combine(folder, "log.rtf"));
        Assert.StartsWith(@"{\rtf1", text);
        Assert.Contains(@"[0] \{\u20572?\}", text);
    }

    [Fact]
    public void ProvidersComeBackFromTheirTexts()
    {
        var provider = new PMProvider
        {
            tag = "XX",
            providerName = "Some",
            className = "SomeProvider",
            priority = PMProviderPriority.on_idle,
            type = PMProviderType.mix,
            keys = ["ONE", "TWO"],
            alternativeTag = ["YY"]
        };
        string text = PMSerializer.Serialize([provider, provider]);
        Assert.Equal(text, PMSerializer.Serialize(PMSerializer.Deserialize(text)));
        Assert.Empty(PMSerializer.Deserialize("List<Other>" + text[text.IndexOf('\n')..]));
        Assert.Contains("XX,Some,SomeProvider,on_idle,mix,2,ONE,TWO,1,YY\n", text);
    }
}
