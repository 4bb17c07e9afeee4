using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
using static PM.MenuWindowPMGUI;
using static PM.PlacementManagerPMGUI;

namespace Kerbline.Plugins.Tests.Tools;

/// <summary>Menus of widgets come and go, lists slide under the finger, and a tap is no drag.</summary>
public sealed class Widgets : IDisposable
{
    private readonly HeadlessHost game = new();
    private readonly WidgetGallery gallery = WidgetGallery.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void MenusFollowEachOtherAndLeadBack()
    {
        game.Step(3);
        var menus = MenuManagerPMGUI.Instance;
        var news = new List<string>();
        menus.MenuOpened += menu => news.Add($"+{menu.Name}");
        menus.MenuClosed += menu => news.Add($"-{menu.Name}");
        menus.OpenMenu(WidgetGallery.Colours);
        Assert.True(DragObserverPMGUI.Instance!.BlockTouches);
        game.StepSeconds(1);
        Assert.False(DragObserverPMGUI.Instance.BlockTouches);
        menus.OpenMenu(WidgetGallery.Cards);
        game.StepSeconds(0.1f);
        menus.GoBack(); // in the middle of the way
        game.StepSeconds(1);
        Assert.Equal("+Colours", news[0]);
        Assert.Equal(["+Cards", "+Colours", "-Cards", "-Colours"], news.Skip(1).Order(StringComparer.Ordinal));
        Assert.Equal((MenuState.Open, 1), (menus.CurrentMenu!.CurrentMenuState, menus.WindowsInCycle));
        Assert.Equal(0, menus.CurrentMenu.Transform.LocalPosition.X, 0.01f);
        menus.DisableCurrent();
        Assert.Equal((null, 1), (menus.CurrentMenu, menus.WindowsInCycle));
        menus.GoBack();
        Assert.Equal(WidgetGallery.Colours, menus.CurrentMenu!.Name);
        menus.GoBack();
        game.StepSeconds(1);
        Assert.Null(menus.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Wherever it lies in its scene.</summary>
    [Theory]
    [InlineData(PositionType.LocalPosition)]
    [InlineData(PositionType.CurrentPosition)]
    public void AWindowOpensBeforeTheCameraAndKeepsItsDepth(PositionType to)
    {
        var root = new SceneObject("Deep", gallery.Transform);
        root.Transform.LocalPosition = new Vector3(50, 30, 0);
        Move(root, move =>
            (move.positionFromType, move.positionFromEdge, move.positionToType) = (PositionType.ScreenEdgeOutside, ScreenEdgePosition.Left, to));
        root.Add<MenuWindowPMGUI>(window => window.guiZPosition = 7);
        game.Step(3);
        Assert.Equal(7, root.Transform.Position.Z, 0.01f);
        MenuManagerPMGUI.Instance.OpenMenu("Deep");
        game.StepSeconds(1);
        Assert.Equal(new Vector3(0, 0, 7), root.Transform.LocalPosition);
    }

    /// <summary>Not where the thing happened to stand.</summary>
    [Fact]
    public void AWayFromEdgeToEdgeEndsBelowItsBeginning()
    {
        var thing = new SceneObject("Thing", gallery.Transform);
        thing.Transform.LocalPosition = new Vector3(10, 20, 0);
        var way = Move(thing, move =>
        {
            (move.positionFromType, move.positionFromEdge) = (PositionType.ScreenEdgeInside, ScreenEdgePosition.TopLeft);
            (move.positionToType, move.positionToEdge) = (PositionType.ScreenEdgeInside, ScreenEdgePosition.Bottom);
        });
        way.Rewind();
        var beginning = thing.Transform.LocalPosition;
        way.SetLastFrame();
        Assert.Equal(beginning with { Y = -beginning.Y }, thing.Transform.LocalPosition);
    }

    /// <summary>Else nobody could press anything any more, or too early.</summary>
    [Fact]
    public void TouchesWaitForTheLastWindowThatIsStillOnItsWay()
    {
        var (quick, slow) = (MakeWindow("Quick", seconds: 0.2f), MakeWindow("Slow", seconds: 2));
        game.Step(3);
        var (menus, observer) = (MenuManagerPMGUI.Instance, DragObserverPMGUI.Instance!);
        menus.OpenMenu("Quick");
        game.StepSeconds(1);
        menus.OpenMenu("Slow");
        game.StepSeconds(0.6f);
        Assert.True(observer.BlockTouches);
        slow.Active = false;
        Assert.Equal((MenuState.Open, false), (slow.Get<MenuWindowPMGUI>()!.CurrentMenuState, observer.BlockTouches));
        menus.GoBack();
        game.Step(3);
        Assert.True(observer.BlockTouches);
        World.Destroy(quick);
        game.Step(2);
        Assert.False(observer.BlockTouches);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AClosedWindowDoesNotCloseAgain()
    {
        var window = MakeWindow("Closed", seconds: 1);
        game.Step(3);
        var place = window.Transform.LocalPosition;
        MenuManagerPMGUI.Instance.CloseMenu("Closed");
        game.Step(2);
        Assert.Equal(place, window.Transform.LocalPosition);
    }

    [Fact]
    public void AWindowWithoutAWayIsThereAtOnce()
    {
        var window = MakeWindow("Sudden", seconds: 0);
        game.Step(3);
        Assert.True(window.Transform.LocalPosition.X < -100);
        MenuManagerPMGUI.Instance.OpenMenu("Sudden");
        game.Step(3);
        Assert.Equal(Vector3.Zero, window.Transform.LocalPosition);
    }

    private SceneObject MakeWindow(string name, float seconds)
    {
        var window = new SceneObject(name, gallery.Transform);
        Move(window, move => (move.positionFromType, move.positionFromEdge) = (PositionType.ScreenEdgeOutside, ScreenEdgePosition.Left)).animationTime = seconds;
        window.Add<MenuWindowPMGUI>();
        return window;
    }

    private static GameObjectAnimationPMGUI Move(SceneObject thing, Action<AnimationDataPMGUI> prepare) => thing.Add<GameObjectAnimationPMGUI>(made =>
    {
        var move = made.animationData[(int)AnimationType.Move];
        move.isUsed = true;
        prepare(move);
    });

    [Fact]
    public void AFingerTurnsPagesAndTapsCards()
    {
        var list = OpenColours();
        Assert.Equal(["grid1", "grid2"], list.Elements.Select(page => page.Name));
        int page = 0;
        list.FocusChange += next => page = next;
        var middle = new Vector2(Display.Width, Display.Height) / 2;
        game.Input.Touch(1, middle, TouchPhase.Began);
        game.Step();
        for (int i = 1; i <= 10; i++)
        {
            game.Input.Touch(1, middle - new Vector2(i * 12, 0), TouchPhase.Moved);
            game.Step();
        }

        game.Input.Touch(1, middle - new Vector2(120, 0), TouchPhase.Ended);
        game.StepSeconds(1);
        Assert.Equal((1, ""), (page, gallery.News));
        Assert.Equal(-200, list.Transform.FindChild("Parent")!.LocalPosition.X, 0.1f);

        var card = list.Elements[1].Object.GetInChildren<ExtendedObserverColliderPMGUI>()!;
        var place = DragObserverPMGUI.Instance!.Cam.PointToScreen(card.Transform.Position);
        game.Input.Touch(2, new Vector2(place.X, place.Y), TouchPhase.Began);
        game.Step(3);
        game.Input.Touch(2, new Vector2(place.X, place.Y), TouchPhase.Ended);
        game.Step(2);
        Assert.Equal(card.Name, gallery.News);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OnlyThePageInSightIsDrawnWhileAListRests()
    {
        var list = OpenColours();
        list.SetCurrentElement(1);
        game.StepSeconds(2);
        int[] layers = [.. list.Elements.Select(page => page.Object.Layer)];
        Assert.NotEqual(layers[0], layers[1]);
        list.SwitchToElementByOne(1); // there is no further one
        game.StepSeconds(1);
        Assert.Equal(layers, list.Elements.Select(page => page.Object.Layer));
        game.FrameTime = 0.15f; // it is there in one step
        list.SetCurrentElement(0);
        game.StepSeconds(1);
        Assert.Equal(layers.Reverse(), list.Elements.Select(page => page.Object.Layer));
    }

    [Fact]
    public void AListCanBeClearedUnderAFinger()
    {
        var list = OpenColours();
        var middle = new Vector2(Display.Width, Display.Height) / 2;
        game.Input.Touch(1, middle, TouchPhase.Began);
        game.Step();
        for (int i = 1; i <= 4; i++)
        {
            game.Input.Touch(1, middle - new Vector2(i * 12, 0), TouchPhase.Moved);
            game.Step();
        }

        list.ClearList();
        game.Input.Touch(1, middle - new Vector2(60, 0), TouchPhase.Ended);
        game.StepSeconds(1);
        Assert.Equal(0, list.Transform.FindChild("Parent")!.LocalPosition.X);
        Assert.Empty(game.Errors);
    }

    private SlideListPMGUI OpenColours()
    {
        game.Step(3);
        MenuManagerPMGUI.Instance.OpenMenu(WidgetGallery.Colours, animate: false);
        game.Step(2);
        return MenuManagerPMGUI.Instance.GetMenu(WidgetGallery.Colours)!.Object.GetInChildren<SlideListPMGUI>()!;
    }

    [Fact]
    public void JoinedFingersTellOneOwner()
    {
        game.Step(3);
        var observer = DragObserverPMGUI.Instance!;
        var steps = new List<string>();
        observer.NCTouchDown += touch => steps.Add($"down {touch.touchId}");
        observer.DispatchDelegate = () =>
        {
            if (observer.GetNextTouch(observer.GetFirstTouch()) >= 0)
                observer.CreateMultiTouch(0, 1)!.TouchDelegate = pair => steps.Add($"{pair.TouchCount} by {pair.ModifiedTouchIdx}");
        };
        game.Input.Touch(1, new Vector2(10, 10), TouchPhase.Began);
        game.Step();
        game.Input.Touch(2, new Vector2(90, 10), TouchPhase.Began);
        game.Step();
        game.Input.Touch(1, new Vector2(20, 10), TouchPhase.Moved);
        game.Step();
        Assert.Equal(["down 0", "down 1", "2 by 1", "2 by 0"], steps);
        DragObserverPMGUI.EndMultiTouch(observer.MultiTouches[0]);
        Assert.Equal((0, 0), (observer.GetFirstNonMultiTouch(), observer.FindAvailableMultiTouch()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EveryCurveLeadsFromItsBeginningToItsEnd()
    {
        foreach (var ease in Enum.GetValues<EasePMGUI>())
        {
            Assert.Equal(3, EquationsPMGUI.ChangeFloat(0, 3, 2, 4, ease), 0.001f);
            Assert.Equal(5, EquationsPMGUI.ChangeFloat(4, 3, 2, 4, ease), 0.0021f);
            if (ease.ToString().Contains("InOut"))
                Assert.Equal(4, EquationsPMGUI.ChangeFloat(2, 3, 2, 4, ease), 0.0021f);
        }

        Assert.Equal(0, EquationsPMGUI.ChangeFloat(1, 3, 2, 4, (EasePMGUI)41));
    }
}
