using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class FocusTests
{
    /// <summary>A screen like the game's: a column of rows, cards in two lines, a bar below.</summary>
    [Theory]
    [InlineData("row1", "Down", "row2")]
    [InlineData("row2", "Up", "row1")]
    [InlineData("row1", "Up", "back")]
    [InlineData("row1", "Left", "card3")]
    [InlineData("row1", "Right", "card1")]
    [InlineData("row3", "Right", "card1")]
    [InlineData("row3", "Down", "back")]
    [InlineData("card1", "Right", "card2")]
    [InlineData("card2", "Down", "card5")]
    [InlineData("card4", "Left", "row3")]
    [InlineData("card6", "Down", "start")]
    [InlineData("back", "Right", "start")]
    [InlineData("start", "Left", "back")]
    [InlineData("start", "Up", "card6")]
    public void MovesGoWhereAPlayerLooks(string from, string key, string to)
    {
        using var screen = new Screen();
        for (int row = 1; row <= 3; row++)
            TestControl.Make(screen.Ground, $"row{row}", new(64, 900 - row * 88, 540, 76));

        for (int card = 0; card < 6; card++)
            TestControl.Make(screen.Ground, $"card{card + 1}", new(800 + card % 3 * 350, 650 - card / 3 * 200, 330, 180));

        TestControl.Make(screen.Ground, "back", new(64, 48, 200, 80));
        TestControl.Make(screen.Ground, "start", new(1436, 40, 420, 96));
        TestControl.Make(screen.Ground, "outside", new(64, 1200, 200, 80));
        TestControl.Make(screen.Ground, "off", new(64, 200, 200, 80)).Interactive = false;
        screen.Step();
        screen.Input.Focused = World.FindNamed(from);
        screen.Hands.Tap(Enum.Parse<Keys>(key));
        screen.Step();
        Assert.Equal(to, screen.Input.Focused?.Name);
    }

    [Fact]
    public void EveryControlIsReachedFromEveryOther()
    {
        using var screen = new Screen();
        var chance = new Chance(7);
        var controls = new List<TestControl>();
        for (int place = 0; place < 48; place++)
        {
            var corner = new Vector2(place % 8 * 230 + chance.Range(0f, 60), place / 8 * 170 + chance.Range(0f, 60));
            var size = new Vector2(chance.Range(40f, 160), chance.Range(30f, 100));
            if (chance.Range(0f, 1) < 0.5f)
                controls.Add(TestControl.Make(screen.Ground, $"{place}", new(corner.X, corner.Y, size.X, size.Y)));
        }

        screen.Step();
        foreach (var start in controls)
        {
            var reached = new HashSet<Control> { start };
            var open = new Queue<Control>(reached);
            while (open.TryDequeue(out var control))
            {
                foreach (var direction in Enum.GetValues<FocusMove>())
                {
                    if (control.Neighbour(direction) is { } next && reached.Add(next))
                        open.Enqueue(next);
                }
            }

            Assert.Equal(controls.Count, reached.Count);
        }
    }

    [Fact]
    public void TheFocusComesBackWhenAWindowCloses()
    {
        using var screen = new Screen();
        var first = TestControl.Make(screen.Ground, "first", new(100, 500, 200, 80));
        var opener = TestControl.Make(screen.Ground, "opener", new(100, 300, 200, 80));
        first.Focus();
        opener.Focus();
        var popUp = screen.AddSheet(5, modal: true);
        var ok = TestControl.Make(popUp, "ok", new(900, 500, 200, 80));
        ok.Focus();
        screen.Step();
        screen.Hands.Tap(Keys.Up);
        screen.Step();
        Assert.Same(ok.Object, screen.Input.Focused); // nothing below a modal sheet

        popUp.Object.Active = false;
        screen.Step();
        Assert.Same(opener.Object, screen.Input.Focused);

        opener.Interactive = false;
        screen.Step();
        Assert.Same(first.Object, screen.Input.Focused);
        World.DestroyNow(first.Object);
        screen.Step();
        Assert.Null(screen.Input.Focused);

        // As soon as somebody can have it again.
        opener.Interactive = true;
        screen.Step();
        Assert.Same(opener.Object, screen.Input.Focused);
    }

    [Fact]
    public void OneSubmitIsOneAction()
    {
        using var screen = new Screen();
        var told = new List<string>();
        var button = TestControl.Make(screen.Ground, "button", new(100, 500, 200, 80), told);
        button.Focus();
        var horn = Bindings.Add("horn", Keys.Space);
        screen.Hands.Press(Keys.Space);
        screen.Step(60);
        Assert.Equal(["button submitted"], told);
        Assert.False(horn.IsDown);

        // Nobody has the focus: the key belongs to the game.
        screen.Input.Focused = null;
        screen.Hands.Release(Keys.Space);
        screen.Hands.Press(Keys.Space);
        screen.Step();
        Assert.True(horn.WentDown && told.Count == 1);
    }

    /// <summary>Enter is meant for what the player saw, not for what the arrow key would have brought.</summary>
    [Fact]
    public void ASubmitGoesBeforeAMoveOfTheSameFrame()
    {
        using var screen = new Screen();
        var told = new List<string>();
        var play = TestControl.Make(screen.Ground, "play", new(100, 500, 200, 80), told);
        TestControl.Make(screen.Ground, "quit", new(100, 300, 200, 80), told);
        play.Focus();
        screen.Hands.Press(Keys.Down);
        screen.Hands.Press(Keys.Enter);
        screen.Step(3);
        Assert.Equal(["play submitted"], told);
        Assert.Same(play.Object, screen.Input.Focused);
    }

    [Fact]
    public void BehindTheLastControlOfALineComesTheFirstButAHeldKeyStops()
    {
        using var screen = new Screen();
        var list = new TestControl[3];
        for (int i = 0; i < list.Length; i++)
            list[i] = TestControl.Make(screen.Ground, $"{i}", new(100, 1000 - i * 60, 200, 50));

        TestControl.Make(screen.Ground, "aside", new(600, 700, 200, 50));
        list[0].Focus();
        screen.Step();
        screen.Hands.Tap(Keys.Up);
        screen.Step();
        Assert.Equal("2", screen.Input.Focused?.Name);
        screen.Hands.Tap(Keys.Up);
        screen.Step();
        screen.Hands.Press(Keys.Up);
        screen.Step(90);
        Assert.Equal("0", screen.Input.Focused?.Name);
    }

    /// <summary>Whoever drives with W and opens a window wants its first entry, not the next ones.</summary>
    [Fact]
    public void AKeyThatWasHeldBeforeAWindowOpenedMovesNothingInIt()
    {
        using var screen = new Screen();
        screen.Hands.Press(Keys.S);
        screen.Step(60);
        for (int i = 0; i < 3; i++)
            TestControl.Make(screen.Ground, $"{i}", new(100, 1000 - i * 60, 200, 50));

        World.FindNamed("0")!.Get<TestControl>()!.Focus();
        screen.Step(60);
        Assert.Equal("0", screen.Input.Focused?.Name);
        screen.Hands.Release(Keys.S);
        screen.Step();
        screen.Hands.Tap(Keys.S);
        screen.Step();
        Assert.Equal("1", screen.Input.Focused?.Name);
    }

    /// <summary>On a slow computer a short press may last for some frames.</summary>
    [Fact]
    public void APressMovesOneStepHoweverSlowTheFramesAre()
    {
        using var screen = new Screen();
        for (int i = 0; i < 3; i++)
            TestControl.Make(screen.Ground, $"{i}", new(100, 1000 - i * 60, 200, 50)).Focus();

        screen.Step();
        screen.Hands.Press(Keys.Up);
        screen.Game.Step(3, 0.3f);
        screen.Hands.Release(Keys.Up);
        screen.Step();
        Assert.Equal("1", screen.Input.Focused?.Name);
    }

    [Fact]
    public void AHeldStickGoesOnAndTheMouseTakesOver()
    {
        using var screen = new Screen();
        var list = new TestControl[10];
        for (int i = 0; i < list.Length; i++)
            list[i] = TestControl.Make(screen.Ground, $"{i}", new(100, 1000 - i * 60, 200, 50));

        list[0].Focus();
        screen.Step();
        var pad = screen.Hands.PlugPad();
        screen.Hands.Set(pad, PadAxis.LeftY, -1);
        screen.Step();
        Assert.Equal("1", screen.Input.Focused?.Name);
        screen.Step(20);
        Assert.Equal("1", screen.Input.Focused?.Name);
        screen.Step(20);
        Assert.Equal("4", screen.Input.Focused?.Name);

        screen.Hands.Set(pad, PadAxis.LeftY, 0);
        screen.Hands.MoveMouse(list[8].Area.ToScreen(default));
        screen.Step();
        Assert.Equal("8", screen.Input.Focused?.Name);
        screen.Hands.Tap(Keys.W);
        screen.Step(5);
        Assert.Equal("7", screen.Input.Focused?.Name); // the resting mouse does not take it back
    }
}
