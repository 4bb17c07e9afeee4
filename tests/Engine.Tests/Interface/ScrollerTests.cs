using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class ScrollerTests
{
    [Fact]
    public void AListFollowsTheFingerGlidesOnAndStaysWithinItsEnds()
    {
        using var screen = new Screen();
        var list = MakeList(screen, 100);
        var pressed = (TestControl)list.Content!.Transform.Child(5).Object.Get<Control>()!;
        screen.Step(2);
        Assert.Equal(1, list.Share.Y);

        screen.Hands.Touch(1, pressed.Area.ToScreen(default), TouchPhase.Began);
        screen.Step();
        var start = pressed.Area.ToScreen(default);
        for (int i = 1; i <= 10; i++)
        {
            screen.Hands.Touch(1, start + new Vector2(0, i * 20), TouchPhase.Moved);
            screen.Step();
        }

        Assert.True(list.IsDragged);
        Assert.Equal(200, pressed.Area.ToScreen(default).Y - start.Y, 0.1f);
        Assert.InRange(list.Velocity.Y, 900, 1300);
        screen.Hands.Touch(1, start + new Vector2(0, 200), TouchPhase.Ended);
        screen.Step();
        Assert.DoesNotContain(pressed.Told, line => line.Contains("clicked"));
        Assert.Contains("5 released", pressed.Told);
        float atRelease = pressed.Area.ToScreen(default).Y;
        screen.Step(30);
        Assert.InRange(pressed.Area.ToScreen(default).Y - atRelease, 200, 600);

        // Beyond the end it gives way less and less, then swings back.
        list.Share = new(0, 0);
        screen.Hands.Touch(2, new(300, 500), TouchPhase.Began);
        screen.Hands.Touch(2, new(300, 900), TouchPhase.Moved);
        screen.Hands.Touch(2, new(300, 1000), TouchPhase.Moved);
        screen.Step(2);
        Assert.InRange(list.Share.Y, -0.2f, -0.01f);
        screen.Hands.Touch(2, new(300, 1000), TouchPhase.Ended);
        screen.Step(60);
        Assert.Equal(0, list.Share.Y, 0.001f);
    }

    [Fact]
    public void WheelAndKeysPageTheSameList()
    {
        using var screen = new Screen();
        var list = MakeList(screen, 100);
        int scrolled = 0;
        list.Scrolled += () => scrolled++;
        screen.Step(2);
        screen.Hands.MoveMouse(new(300, 500));
        screen.Hands.TurnWheel(-3);
        screen.Step(60);
        float way = -420f / (600 - 100 * 60);
        Assert.Equal(1 - way, list.Share.Y, 0.001f);
        Assert.True(scrolled > 5);

        screen.Hands.MoveMouse(new(1500, 500));
        screen.Step();
        list.Content!.Transform.Child(99).Object.Get<Control>()!.Focus();
        screen.Step(60);
        Assert.Equal(0, list.Share.Y, 0.001f);
        screen.Hands.Tap(Keys.Up);
        screen.Step(60);
        Assert.Equal("98", screen.Input.Focused!.Name);
        Assert.Equal(0, list.Share.Y, 0.001f); // it was in view already

        // A list that has become short shows all of it from the top.
        for (int i = 99; i > 4; i--)
            World.DestroyNow(list.Content.Transform.Child(i).Object);

        list.Content.Size = new(500, 5 * 60);
        screen.Step(2);
        Assert.Equal(TopOf(list.Area), TopOf(list.Content), 0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TenThousandEntriesStaySmooth(bool withLayout)
    {
        using var screen = new Screen();
        var list = MakeList(screen, 10_000);
        if (withLayout)
            list.Content!.Object.Add<StackLayout>(layout => (layout.Gap, layout.FitsHeight) = (10, true));

        screen.Hands.MoveMouse(new(300, 500));
        screen.Step(60);
        list.Velocity = new(0, 3000);
        var garbage = new List<long>();
        for (int frame = 0; frame < 60; frame++)
        {
            screen.Step();
            garbage.Add(screen.Game.LastFrame.GarbageBytes);
        }

        Assert.InRange(garbage.Order().ElementAt(30), 0, 200);
        Assert.InRange(screen.Ground.Sheet!.Drawn.Widgets.Length, 10, 100); // the others rest

        // What is far away moves into view all the same.
        var last = list.Content!.Transform.Child(9_999).Object.Get<Area>()!;
        Assert.False(list.Area.Contains(last.ToScreen(default)));
        list.Show(last, atOnce: true);
        screen.Step(2);
        Assert.True(screen.Hands.Click(last.Object));
    }

    private static float TopOf(Area area) => area.ToScreen(area.Rect.Max).Y;

    private static Scroller MakeList(Screen screen, int count)
    {
        var list = screen.Ground.Add<Scroller>("list");
        list.Area.SetFromTop(100, 200, 500, 600);
        list.Area.Clips = true;
        list.Object.Add<PlateWidget>();
        var content = list.Area.Add<Area>("content");
        content.SetFromTop(0, 0, 500, count * 60);
        list.Content = content;
        for (int i = 0; i < count; i++)
            TestControl.Make(content, $"{i}", new(0, (count - 1 - i) * 60, 500, 50));

        return list;
    }
}
