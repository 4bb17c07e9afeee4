using Velmorin.UI;

namespace Kerbline.Framework.Tests.UI;

public sealed class WindowTests : IDisposable
{
    private readonly WindowRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void ScreensMakeRoomForEachOtherAndComeBack()
    {
        var menu = run.Add<StandardWindow>("Menu");
        var garage = run.Add<StandardWindow>("Garage");
        menu.Show();
        run.Settle();
        garage.Show();
        Assert.True(garage.IsRegisteredInShowQueue);
        Assert.False(garage.IsShowing); // the menu goes first
        run.Settle();
        Assert.Equal("Garage", run.Visible);
        Assert.Equal("Garage", run.Usable);
        Assert.Equal("Menu Garage", run.History);

        Assert.Equal(menu, Core.UI.HideCurrentFocusedWindow());
        run.Settle();
        Assert.Equal("Menu", run.Usable);
        Assert.Equal("Menu", run.History);
        Assert.Equal(menu, Core.UI.GetCurrentFocusedWindow());
        Assert.Equal(["Menu shown", "Menu hidden", "Garage shown", "Garage hidden", "Menu shown"], run.Told);
    }

    /// <summary>The first press meets a screen that is making room already.</summary>
    [Fact]
    public void TwoQuickStepsBackLeaveAScreen()
    {
        var (menu, settings, keys) = (run.Add<StandardWindow>("menu"), run.Add<StandardWindow>("settings"), run.Add<StandardWindow>("keys"));
        settings.equalTransitionTime = keys.equalTransitionTime = true;
        settings.showTransitionTime = keys.showTransitionTime = 0.3f;
        menu.Show();
        settings.Show();
        run.Settle();
        keys.Show();
        Assert.True(run.Host.StepUntil(() => settings.IsHiding, limit: 1));
        Core.UI.HideCurrentFocusedWindow();
        Assert.True(run.Host.StepUntil(() => keys.IsShowing, limit: 1));
        Core.UI.HideCurrentFocusedWindow();
        run.Settle();
        Assert.Equal("settings", run.Visible);
    }

    [Fact]
    public void ModalWindowLocksAllButWhatLiesAboveIt()
    {
        var menu = run.Add<StandardWindow>("Menu");
        run.Add<HudWindow>("Coins").Show();
        run.Add<HudWindow>("Countdown", window => window.hudLayer = HudLayer.OverModal).Show();
        menu.Show();
        run.Settle();
        var question = run.Add<ModalWindow>("Question");
        question.Show();
        run.Settle();
        Assert.Equal("Menu Coins Countdown Question", run.Visible);
        Assert.Equal("Countdown Question", run.Usable);

        var second = run.Add<ModalWindow>("Second");
        second.Show();
        run.Settle();
        question.Hide();
        run.Settle();
        Assert.Equal("Countdown Second", run.Usable);
        World.Destroy(second.Object); // however it goes, the lock goes with it
        run.Settle();
        Assert.Equal("Menu Coins Countdown", run.Usable);
    }

    [Fact]
    public void EveryRequestIsAnsweredOnceAndTheQueueGoesOn()
    {
        var menu = run.Add<StandardWindow>("Menu");
        var garage = run.Add<StandardWindow>("Garage");
        var answers = new List<string>();
        menu.Show(() => answers.Add("1 yes"), () => answers.Add("1 no"));
        menu.Show(() => answers.Add("2 yes"), () => answers.Add("2 no")); // is being done already
        run.Settle();
        menu.Show(() => answers.Add("3 yes"), () => answers.Add("3 no")); // is there
        run.Settle();
        run.Hierarchy.CommandWorker.Lock();
        garage.Show(() => answers.Add("4 yes"), () => answers.Add("4 no"));
        garage.Hide(() => answers.Add("5 yes"), () => answers.Add("5 no")); // both together change nothing
        run.Hierarchy.CommandWorker.Unlock();
        Assert.False(garage.IsRegisteredInShowQueue);
        Assert.Equal(["2 no", "1 yes", "3 no", "4 no", "5 no"], answers);

        garage.Show(() => throw new InvalidOperationException("a caller's own fault"), null);
        run.Settle();
        Assert.Equal("Garage", run.Visible);
        menu.Show();
        run.Settle();
        Assert.Equal("Menu", run.Visible);
        Assert.Contains("a caller's own fault", Assert.Single(run.TakeErrors()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WindowThatDiesInItsTransitionHoldsNobodyUp(bool withItsScene)
    {
        var menu = run.Add<StandardWindow>("Menu");
        var level = Scenes.Create("level");
        Scenes.Active = level;
        var map = run.Add<StandardWindow>("Map");
        map.showTransitionTime = 1;
        bool? isShown = null;
        map.Show(() => isShown = true, () => isShown = false);
        run.Host.Step(3);
        Assert.True(map.IsShowing);
        if (withItsScene)
            Scenes.UnloadNow(level);
        else
            World.DestroyNow(map.Object);

        Assert.False(isShown);
        Assert.Null(Core.UI.GetWindow("Map"));

        var garage = run.Add<StandardWindow>("Garage");
        menu.Show();
        run.Settle();
        garage.Show();
        Assert.True(run.Host.StepUntil(() => menu.IsHiding, limit: 1));
        World.DestroyNow(menu.Object); // gone counts as out of the way
        run.Settle();
        Assert.Equal("Garage", run.Usable);
        Assert.Equal("Garage", run.History);
    }

    [Fact]
    public void LaterWishTakesOverFromARunningTransition()
    {
        var menu = run.Add<StandardWindow>("Menu");
        var garage = run.Add<StandardWindow>("Garage");
        menu.Show();
        run.Settle();
        garage.Show();
        Assert.True(run.Host.StepUntil(() => garage.IsShowing, limit: 1));
        run.Host.Step(10);
        garage.Hide();
        Assert.True(garage.IsHiding);
        run.Host.Step(2);
        garage.Show();
        Assert.True(garage.IsShowing);
        run.Settle();
        Assert.Equal("Garage", run.Usable); // not the menu, which had begun to come back
        Assert.Equal("Menu Garage", run.History);

        menu.HideWithoutTransition();
        garage.HideWithoutTransition();
        garage.ShowWithoutTransition();
        garage.HideWithoutTransition();
        Assert.Equal("", run.Visible);
        run.Settle();
        Assert.Equal("Menu", run.Usable);
    }

    [Fact]
    public void GroupsAreDroppedOutOfTurn()
    {
        var menu = run.Add<StandardWindow>("Menu");
        var pause = run.Add<StandardWindow>("Pause", window => window.groupIdentifier = "common");
        var loading = run.Add<ModalWindow>("Loading", window => window.groupIdentifier = "system");
        menu.Show();
        run.Settle();
        pause.Show();
        run.Settle();
        loading.Show();
        run.Settle();
        Core.UI.DropWindowsFromGroup("");
        Core.UI.DropWindowsFromGroup("common");
        run.Settle();
        Assert.Equal("Loading", run.Usable);
        Assert.Equal("Loading", run.History);
        Assert.Equal(menu, Core.UI.GetWindow("Menu"));
    }

    /// <summary>A question is open when the game goes back to its menu.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // it is still opening
    public void ModalWindowThatWasThereBeforeAllScreensCanBeClosed(bool isOpen)
    {
        var menu = run.Add<StandardWindow>("Menu");
        var question = run.Add<ModalWindow>("Question");
        var loading = run.Add<ModalWindow>("Loading");
        question.Show();
        if (isOpen)
            run.Settle();

        loading.ShowWithoutTransition();
        menu.ShowWithoutTransition();
        loading.Hide();
        run.Settle();
        Assert.Equal("Question", run.Usable);
        question.Hide();
        run.Settle();
        Assert.Equal("Menu", run.Usable);
    }

    [Fact]
    public void OfTwoQuestionsOnlyTheUpperOneCanBeAnswered()
    {
        var first = run.Add<ModalWindow>("First");
        first.Show();
        run.Settle();
        run.Add<StandardWindow>("Menu").Show(); // opens beneath it
        run.Settle();
        run.Add<ModalWindow>("Second").Show();
        run.Settle();
        Assert.Equal("Second", run.Usable);
        Core.UI.HideCurrentFocusedWindow();
        run.Settle();
        Assert.Equal("First", run.Usable);
    }

    [Fact]
    public void WhatIsDroppedBeforeItsTurnStaysAway()
    {
        var menu = run.Add<StandardWindow>("Menu");
        var prizes = run.Add<ModalWindow>("Prizes", window => window.groupIdentifier = "menu");
        var loading = run.Add<ModalWindow>("Loading");
        string answers = "";
        menu.Shown += () => prizes.Show(() => answers += "shown ", () => answers += "refused ");
        menu.Show();
        loading.Show(() => Core.UI.DropWindowsFromGroup("menu"), null);
        run.Settle();
        Assert.Equal("Loading", run.Usable);
        Assert.Equal("refused ", answers);
        prizes.Show();
        run.Settle();
        Assert.Equal("Prizes", run.Usable);
    }

    /// <summary>Two parts of the game clear the screen one after the other.</summary>
    [Fact]
    public void WhatComesWhileDroppedScreensFadeOutLiesOverTheRest()
    {
        var menu = run.Add<StandardWindow>("Menu");
        var coins = run.Add<HudWindow>("Coins", window => window.hudLayer = HudLayer.OverStandard);
        var cover = run.Add<HudWindow>("Cover", window => window.hudLayer = HudLayer.OverModal);
        menu.Show();
        coins.Show();
        run.Settle();
        menu.Drop();
        menu.Drop();
        cover.Show();
        run.Settle();
        Assert.True(cover.Transform.ChildIndex > coins.Transform.ChildIndex);
    }

    [Fact]
    public void WhatIsDroppedHoldsNobodyUp()
    {
        var coins = run.Add<HudWindow>("Coins", window => window.useQueue = true);
        coins.Show();
        run.Settle();
        coins.Drop();
        run.Add<StandardWindow>("Menu").Show();
        run.Settle();
        Assert.Equal("Menu", run.Usable);
    }

    [Fact]
    public void WhoComesBackWhileHeIsBeingDroppedHasTheKeys()
    {
        var menu = run.Add<StandardWindow>("Menu");
        menu.Show();
        run.Settle();
        menu.Drop();
        run.Host.Step(4);
        menu.Show();
        run.Settle();
        Assert.Equal(("Menu", menu), (run.Usable, Core.UI.GetCurrentFocusedWindow()));
    }

    [Fact]
    public void KeysAreUniqueAndCanChange()
    {
        var menu = run.Add<FreeWindow>("Menu");
        var other = run.Add<FreeWindow>("Menu");
        Assert.Contains("already registered", Assert.Single(run.TakeErrors()));
        Assert.Equal(menu, Core.UI.GetWindow("Menu"));
        menu.SetKey("Start");
        Assert.Equal(menu, Core.UI.ShowWindow("Start"));
        Assert.Null(Core.UI.ShowWindow("Menu"));
        Assert.Null(other.ParentHierarchy);

        UICommands.HideWindow("Menu");
        Assert.Equal("Window with key 'Menu' not found", Assert.Single(run.TakeErrors()));
    }
}
