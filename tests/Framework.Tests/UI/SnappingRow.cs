using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Framework.Tests.UI;

/// <summary>Seven cards, 300 wide and 20 apart, in a view that shows three of them.</summary>
public sealed class SnappingRow : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Area view;
    private readonly ScrollRectSnap snap;
    private readonly Area content;
    private readonly Area[] cards;
    private readonly List<string> snapped = [];

    public SnappingRow()
    {
        new SceneObject("Input").Add<InterfaceInput>();
        var ground = new SceneObject("Sheet").Add<Sheet>().Object.GetOrAdd<Area>();
        view = ground.Add<Area>("View");
        view.ExtraSize = new Vector2(900, 400);
        view.Object.Add<Card>();
        content = view.Add<Area>("Content");
        content.ExtraSize = new Vector2(0, 400);
        content.Object.Add<StackLayout>(row => (row.IsRow, row.Gap, row.FitsWidth) = (true, 20, true));
        cards = [.. Enumerable.Range(0, 7).Select(number => content.Add<Card>($"{number}").Area)];
        foreach (var card in cards)
            card.ExtraSize = new Vector2(300, 300);

        view.Object.Add<Scroller>(scroller => (scroller.Content, scroller.Sideways, scroller.UpAndDown) = (content, true, false));
        snap = view.Object.Add<ScrollRectSnap>();
        snap.snappedElement += card => snapped.Add(card.Name);
        host.Step(2);
    }

    public void Dispose()
    {
        Assert.Empty(host.Errors);
        host.Dispose();
    }

    [Fact]
    public void PagesTurnByStepsSwipesAndTheWheel()
    {
        AssertInMiddle(0);
        snap.NextPage();
        host.StepSeconds(2);
        AssertInMiddle(1);

        Swipe(-60);
        AssertInMiddle(2);
        Swipe(60);
        AssertInMiddle(1);
        Swipe(-15);
        AssertInMiddle(1);

        host.Input.MoveMouse(Middle);
        host.Input.TurnWheel(-1);
        host.StepSeconds(2);
        AssertInMiddle(2);

        snap.SetCurrentElement(6);
        host.Step(2);
        AssertInMiddle(6);
        snap.NextPage();
        host.StepSeconds(2);
        AssertInMiddle(6);
        snap.loopList = true;
        snap.NextPage();
        host.StepSeconds(3);
        AssertInMiddle(0);
        Assert.Equal(["1", "2", "1", "1", "2", "6", "6", "0"], snapped);
    }

    [Fact]
    public void ACarouselNeverEnds()
    {
        snap.visibleElements = 5;
        snap.carousel = true;
        for (int step = 1; step <= 9; step++)
        {
            snap.PrevPage();
            host.StepSeconds(2);
            AssertInMiddle((14 - step) % 7);
            Assert.Equal(3, snap.CurrentElement!.Transform.ChildIndex);
        }

        Assert.Equal(cards, snap.Elements);
    }

    [Fact]
    public void RemovingAPageKeepsTheChosenOne()
    {
        snap.SetCurrentElement(3);
        host.Step(2);
        snap.RemovePage(1);
        host.StepSeconds(2);
        AssertInMiddle(3);
        snap.RemovePage(cards[3].Object);
        host.StepSeconds(2);
        AssertInMiddle(2);
    }

    /// <summary>As tabs do, each with its own cards.</summary>
    [Fact]
    public void HiddenOnesComeBackInTheirOrder()
    {
        foreach (int tab in (int[])[0, 1, 0, 1, 0])
        {
            for (int i = 0; i < cards.Length; i++)
                cards[i].Object.Active = i < 4 == (tab == 0);

            snap.RefreshList();
        }

        var shown = Enumerable.Range(0, cards.Length).Select(place => content.Transform.Child(place).Object).Where(card => card.Active);
        Assert.Equal(["0", "1", "2", "3"], shown.Select(card => card.Name));
    }

    private static Vector2 Middle => new(Display.Width / 2f, Display.Height / 2f);

    private void Swipe(float way)
    {
        host.Input.MoveMouse(Middle);
        host.Input.Press(MouseButton.Left);
        host.Step();
        for (int step = 1; step <= 5; step++)
        {
            host.Input.MoveMouse(Middle + new Vector2(way * step / 5 * view.Sheet!.Scale, 0));
            host.Step();
        }

        host.Input.Release(MouseButton.Left);
        host.StepSeconds(3);
    }

    private void AssertInMiddle(int card)
    {
        Assert.Same(cards[card], snap.CurrentElement);
        Assert.Equal(view.Transform.Position.X, cards[card].Transform.Position.X, 1f);
    }

    private sealed class Card : Widget
    {
        protected override void Paint(Painter painter, Vector2 size) { }
    }
}
