using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class TextEntryTests
{
    /// <summary>"+" holds a key down for all that follow; "|" shows the caret, "[]" the selection.</summary>
    [Theory]
    [InlineData("one two", "", "one two|")]
    [InlineData("one two", "Home Delete", "|ne two")]
    [InlineData("one two", "Left Left Backspace", "one |wo")]
    [InlineData("one two", "LeftControl+Left", "one |two")]
    [InlineData("one two", "LeftControl+Backspace", "one |")]
    [InlineData("one two", "LeftShift+Left Left", "one t[wo]")]
    [InlineData("one two", "LeftShift+Home", "[one two]")]
    [InlineData("one two", "LeftControl+A X", "|")]
    [InlineData("one two", "LeftControl+A C V V", "one twoone two|")]
    [InlineData("A😀", "Backspace", "A|")]
    [InlineData("one", "Up Right", "o|ne")]
    public void KeysEdit(string text, string keys, string result)
    {
        using var screen = new Screen();
        var entry = Make(screen, text);
        entry.Begin();
        foreach (string word in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word.Split('+') is [var held, _])
                screen.Hands.Press(Enum.Parse<Keys>(held));

            screen.Hands.Tap(Enum.Parse<Keys>(word.Split('+')[^1]));
            screen.Step();
        }

        var (start, count) = entry.Selection.GetOffsetAndLength(entry.Text.Length);
        string marked = count == 0 ? "|" : $"[{entry.Text.Substring(start, count)}]";
        Assert.Equal(result, entry.Text[..start] + marked + entry.Text[(start + count)..]);
        Assert.Equal(entry.Text, entry.Shown!.Text);
    }

    [Fact]
    public void EnterKeepsAndEscapePutsBack()
    {
        using var screen = new Screen();
        var entry = Make(screen, "Ann");
        var escapes = new SceneObject("pause").Add<EscapeCounter>();
        entry.Focus();
        screen.Hands.Tap(Keys.Enter);
        screen.Step();
        Assert.True(entry.IsWriting && Keyboard.Typing);

        screen.Hands.Type("\tika 123");
        screen.Step();
        Assert.Equal("Annika ", entry.Text); // no digits, no tabs
        screen.Hands.Tap(Keys.Escape);
        screen.Step();
        Assert.Equal(("Ann", false, 0), (entry.Text, Keyboard.Typing, escapes.Count));

        entry.Begin();
        screen.Hands.Type("a");
        screen.Hands.Press(Keys.Enter);
        screen.Step(60);
        Assert.Equal(("Anna", false), (entry.Text, entry.IsWriting));
        Assert.Equal([false, true], entry.Ends);
    }

    /// <summary>Control was up again before the frame has begun.</summary>
    [Fact]
    public void ASlowFrameKnowsWhatWasHeldWhen()
    {
        using var screen = new Screen();
        var entry = Make(screen, "Ann");
        entry.Begin();
        screen.Hands.Press(Keys.LeftControl);
        screen.Hands.Press(Keys.A);
        screen.Hands.Release(Keys.A);
        screen.Hands.Release(Keys.LeftControl);
        screen.Hands.Type("Eva");
        screen.Step();
        Assert.Equal("Eva", entry.Text);
    }

    [Fact]
    public void ACopyHasTheTextAndIsWrittenAlone()
    {
        using var screen = new Screen();
        var entry = Make(screen, "Ann");
        var copy = World.Copy(entry, screen.Ground.Transform);
        Assert.Equal("Ann", copy.Text);
        copy.Begin();
        screen.Hands.Type("a");
        screen.Step();
        Assert.Equal(("Ann", "Anna", "Anna"), (entry.Text, copy.Text, copy.Shown!.Text));
    }

    [Fact]
    public void TheMouseSetsTheCaretAndSelects()
    {
        using var screen = new Screen();
        var entry = Make(screen, "one two");
        screen.Step();
        var shown = entry.Shown!.Area;
        float middle = shown.Rect.Centre.Y;
        var begin = shown.ToScreen(new(shown.Rect.X, middle));
        float width = entry.Shown.Style.Measure("one t").X;
        screen.Hands.MoveMouse(begin + new Vector2(width, 0));
        screen.Hands.Press(MouseButton.Left);
        screen.Step();
        Assert.True(entry.IsWriting);
        Assert.Equal(5, entry.Caret);

        screen.Hands.MoveMouse(begin);
        screen.Step();
        screen.Hands.Release(MouseButton.Left);
        screen.Step();
        Assert.Equal(0..5, entry.Selection);

        screen.Hands.MoveMouse(new(1800, 1000));
        screen.Step();
        Assert.True(entry.IsWriting);
        screen.Hands.Press(MouseButton.Left);
        screen.Step();
        Assert.False(entry.IsWriting);
    }

    [Fact]
    public void TheCaretFindsItsWayThroughSeveralLines()
    {
        using var screen = new Screen();
        var entry = Make(screen, "");
        entry.SeveralLines = true;
        entry.MostCharacters = 0;
        entry.Begin();
        screen.Hands.Type("first");
        screen.Hands.Tap(Keys.Enter);
        screen.Hands.Type("second");
        screen.Step();
        screen.Hands.Type("\n\nfourth");
        screen.Step();
        screen.Hands.Tap(Keys.Up);
        screen.Step();
        screen.Hands.Tap(Keys.Up);
        screen.Step();
        screen.Hands.Tap(Keys.End);
        screen.Step();
        Assert.Equal(entry.Text.IndexOf("\n\n", StringComparison.Ordinal), entry.Caret);
    }

    private static NameEntry Make(Screen screen, string text)
    {
        var entry = screen.Ground.Add<NameEntry>("entry");
        entry.Area.SetFromTop(100, 100, 600, 80);
        entry.Object.Add<PlateWidget>();
        entry.Shown = entry.Area.Add<TextWidget>("text");
        entry.Shown.Area.Fill(new Margins(10));
        entry.Text = text;
        return entry;
    }

    private sealed class NameEntry : TextEntry
    {
        public NameEntry() => MostCharacters = 14;

        public List<bool> Ends { get; } = [];

        protected override char Check(char character, int place) => char.IsDigit(character) ? '\0' : character;

        protected override void Ended(bool kept) => Ends.Add(kept);
    }

    private sealed class EscapeCounter : Behaviour
    {
        public int Count { get; private set; }

        protected internal override void Frame() => Count += Keyboard.WentDown(Keys.Escape) ? 1 : 0;
    }
}
