using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Framework.Tests.UI;

public sealed class ListTests : IDisposable
{
    private readonly WindowRun run = new();
    private readonly StandardWindow window;

    public ListTests()
    {
        window = run.Add<StandardWindow>("Window");
        window.Area.Fill();
        window.ShowWithoutTransition();
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void FewElementsShowManyEntries()
    {
        var list = Make(500, made => made.additionalVisibleElements = 1);
        var told = new List<string>();
        list.ScrollBackDisabled += () => told.Add("no way back");
        list.ScrollBackEnabled += () => told.Add("back");
        list.ScrollForwardDisabled += () => told.Add("the end");
        list.SetValue(Numbers(1000));
        Assert.Equal(9, list.content.Transform.ChildCount);
        Assert.Equal("- - 0 1 2 3 4 5 6", Shown(list));
        Assert.Equal(0, list.GetEntryAtSlot(1));
        Assert.Equal(["no way back"], told);

        list.ScrollForward();
        run.Settle();
        Assert.Equal("- 0 1 2 3 4 5 6 7", Shown(list));
        list.ScrollTo(999, list.slotsCount - 2, animate: false);
        Assert.Equal("993 994 995 996 997 998 999 - -", Shown(list));
        Assert.Equal(["no way back", "back", "the end"], told);
        list.SetValue(Numbers(3));
        Assert.Equal("- - 0 1 2 - - - -", Shown(list));
        Assert.False(list.CanScrollForward());
    }

    [Fact]
    public void TenThousandEntriesScrollWithoutAJump()
    {
        var list = Make(500);
        list.SetValue(Numbers(10_000));
        run.Host.Step(2);
        var elements = new Dictionary<object, float>();
        float last = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            list.Scroller.Velocity = new Vector2(0, 9000);
            run.Host.Step();
            float now = list.contentAnchoredPosition;
            Assert.InRange(now - last, 0, 151);
            Assert.InRange(list.contentOffset, 0, 100 * 7 * 12); // its places stay small
            foreach (var element in list.Object.GetAllInChildren<Number>())
            {
                float place = element.Area.Position.Y + list.contentOffset;
                if (element.Value != null && elements.TryGetValue(element.Value, out float before))
                    Assert.Equal(now - last, place - before, 0.1f);

                if (element.Value != null)
                    elements[element.Value] = place;
            }

            object?[] present = [.. list.Object.GetAllInChildren<Number>().Select(element => element.Value)];
            foreach (object? gone in elements.Keys.Except(present).ToArray())
                elements.Remove(gone!);

            last = now;
        }

        Assert.InRange(last, 80_000, 90_100);
        list.ScrollTo(9990, 4, animate: false);
        list.Scroller.Velocity = new Vector2(0, 9000); // against the end
        run.Settle();
        Assert.Equal(9999, list.GetEntryAtSlot(4));
        Assert.Equal(999_500, list.contentAnchoredPosition, 0.5f);
    }

    [Fact]
    public void ListsComeToRestOnWholeElements()
    {
        var list = Make(500, made => (made.snapingSpeed, made.scrollingSpeed) = (10, 10));
        list.SetValue(Numbers(100));
        list.Scroller.Velocity = new Vector2(0, 150);
        run.Settle();
        Assert.Equal(0, list.contentAnchoredPosition % 100, 0.01f);
        list.Scroller.WheelTurned(null!, new Vector2(0, -3));
        run.Settle();
        Assert.Equal(400, list.contentAnchoredPosition, 0.01f);
    }

    [Fact]
    public void KeysWalkThroughTheWholeList()
    {
        Assets.RegisterTemplate("Row", root =>
        {
            root.Add<Number>().Area.Size = new Vector2(100);
            root.Add<Button>();
        });
        var list = Make(500);
        list.elementPrefab = Assets.Load<SceneObject>("Row");
        list.Area.Clips = true;
        list.SetValue(Numbers(60));
        run.Host.Step(2);
        InterfaceInput.Current!.Focused = list.GetElementAtSlot(0)!.Object;
        for (int i = 1; i < 60; i++)
        {
            run.Host.Input.Tap(Engine.Input.Keys.Down);
            run.Host.Step(7); // as fast as a held key
            Assert.Equal(i, InterfaceInput.Current.Focused!.Get<Number>()!.Value);
        }

        run.Settle();
        Assert.Equal(59, list.GetEntryAtSlot(4));
    }

    [Fact]
    public void EndlessListsAndGridsCountOn()
    {
        var ring = Make(300, made => made.loop = true);
        ring.SetValue(Numbers(3));
        Assert.Equal("2 0 1 2 0", Shown(ring));
        Assert.Equal((2, 1), (ring.GetEntryAtIndex(-1), ring.GetEntryAtIndex(4)));

        var grid = Make(300, made => made.grid = true, width: 300);
        grid.SetValue(Numbers(10));
        Assert.Equal(3, grid.secondarySize);
        Assert.Equal("- - - 0 1 2 3 4 5 6 7 8 9 - -", Shown(grid));
        grid.ScrollForward();
        run.Settle();
        Assert.Equal(3, grid.GetEntryAtSlot(0));
        Assert.False(grid.CanScrollForward());
        var columns = grid.Object.GetAllInChildren<Number>().Select(element => element.Area.Position.X).Distinct().Order();
        Assert.Equal([50, 150, 250], columns);
    }

    [Theory]
    [InlineData(ResizeMode.None, 350, 0)]
    [InlineData(ResizeMode.Cut, 300, 0)]
    [InlineData(ResizeMode.Extend, 400, 0)]
    [InlineData(ResizeMode.CenteredExtend, 400, 25)]
    public void ListIsAsLongAsWholeElements(ResizeMode mode, float length, float atTop)
    {
        var list = Make(350, made => made.resizeMode = mode);
        float top = list.Area.UpperOffset.Y;
        list.SetValue(Numbers(10));
        Assert.Equal(length, list.Area.Size.Y, 0.01f);
        Assert.Equal(atTop, list.Area.UpperOffset.Y - top, 0.01f);
    }

    private static List<object> Numbers(int count) => [.. Enumerable.Range(0, count).Cast<object>()];

    private static string Shown(ScrollableList list)
    {
        var places = Enumerable.Range(0, list.content.Transform.ChildCount)
            .Select(list.GetEntryForElement).Select(entry => entry ?? "-");
        var seen = list.Object.GetAllInChildren<Number>().OrderByDescending(element => element.Area.Position.Y)
            .ThenBy(element => element.Area.Position.X).Select(element => element.Value ?? "-");
        Assert.Equal(places, seen);
        return string.Join(' ', places);
    }

    private ScrollableList Make(float height, Action<ScrollableList>? prepare = null, float width = 100)
    {
        Assets.RegisterTemplate("Number", root => root.Add<Number>().Area.Size = new Vector2(100));
        var list = window.Area.Add<ScrollableList>("List");
        list.Area.SetFromTop(0, 0, width, height);
        list.elementPrefab = Assets.Load<SceneObject>("Number");
        (list.snapingSpeed, list.scrollingSpeed) = (20, 20);
        prepare?.Invoke(list);
        return list;
    }

    private sealed class Number : IScrollableElement
    {
        public object? Value { get; private set; }

        public override void DisplayValue(object? value) => Value = value;
    }
}
