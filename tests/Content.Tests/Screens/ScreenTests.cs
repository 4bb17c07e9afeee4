using Kerbline.Content.Look;
using Kerbline.Content.Screens;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Settings;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Velmorin.Data.Bindings;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

public sealed class ScreenTests : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });

    public ScreenTests()
    {
        var start = FrameTasks.Run(ScreenStand.Start());
        Assert.True(game.StepUntil(() => start.IsDone, limit: 5));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryScreenIsWhole()
    {
        string problems = string.Join('\n', new ScreenCheck(ScreenList.All).Problems);
        Assert.True(problems == "", problems);
        Assert.Empty(game.Errors);
    }

    /// <summary>Asking for a window that is not there does nothing, and says nothing.</summary>
    [Fact]
    public void EveryWindowThatTheGameOpensIsThere()
    {
        var there = ScreenList.All.Where(plan => plan.Home != ScreenHome.Tools).Select(plan => plan.Key).ToHashSet();
        var wanted = typeof(WindowKeys).GetFields().Select(field => (string)field.GetValue(null)!);
        Assert.Empty(wanted.Except(there));
    }

    [Fact]
    public void EveryScreenShowsItselfAndAnswersKeys()
    {
        foreach (var plan in ScreenList.All)
        {
            var showing = FrameTasks.Run(ScreenStand.Show(plan));
            Assert.True(game.StepUntil(() => showing.IsDone, limit: 10), plan.Name);
            game.Step(3);
            var window = Core.UI.GetWindow<Window>(plan.Key)!;
            Assert.False(window.IsHidden, plan.Name);
            bool waits = window is LobbyWindow; // for a room: nothing there may answer one press too many
            if (window is FocusableWindow && !waits && window.Object.GetInChildren<Engine.Interface.Control>() != null)
                Assert.True(Engine.Interface.InterfaceInput.Current!.Focused?.Transform.IsBelow(window.Transform), plan.Name);

            ScreenStand.Clear();
            game.Step(2);
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatSaysWhyAButtonIsOffStaysReadable()
    {
        var button = new SceneObject("Menu").Add<Area>().MenuRow("menuGarage", Icons.Garage).Note("menuGarageLater");
        button.ShownState = ControlState.Off;
        button.Dress();
        Assert.Equal((Style.OffCover, 1), (OpacityOf(button.caption!), OpacityOf(button.note!)));
        button.ShownState = null;
        button.Dress();
        Assert.Equal(1, OpacityOf(button.caption!));

        static float OpacityOf(Component part)
        {
            float opacity = 1;
            for (var step = part.Transform; step != null; step = step.Parent)
                opacity *= step.Object.Get<ElementGroup>()?.Opacity ?? 1;

            return opacity;
        }
    }

    [Fact]
    public void SignsFollowTheDeviceThatWasUsedLast()
    {
        var showing = FrameTasks.Run(ScreenStand.Show(ScreenList.All.First(plan => plan.Name == "Alarm")));
        Assert.True(game.StepUntil(() => showing.IsDone, limit: 10));
        var sign = Core.UI.GetWindow("Alarm")!.Canvas!.Object.GetInChildren<KeySign>()!;
        var pad = game.Input.PlugPad();
        game.Input.Set(pad, PadButton.Up, true);
        game.Step();
        Assert.False(sign.ShowsPad); // never during a press
        game.Input.Set(pad, PadButton.Up, false);
        game.Step(2);
        Assert.True(sign.ShowsPad);
        game.Input.MoveMouse(new Vector2(300, 300));
        game.Step(2);
        Assert.True(sign.ShowsPad);
        game.Input.Tap(Keys.Up);
        game.Step(2);
        Assert.False(sign.ShowsPad);

        game.Input.Set(pad, PadButton.Up, true);
        game.Input.Set(pad, PadButton.Up, false);
        game.Step(2);
        Assert.True(sign.ShowsPad);
        game.Input.Unplug(pad);
        game.Step(2);
        Assert.False(sign.ShowsPad);
    }

    /// <summary>He has no keyboard, and others shall read his name.</summary>
    [Fact]
    public void APadAloneFillsAField()
    {
        var showing = FrameTasks.Run(ScreenStand.Show(ScreenList.All.First(plan => plan.Name == TextQuestionWindow.WindowKey)));
        Assert.True(game.StepUntil(() => showing.IsDone, limit: 10));
        var field = Core.UI.GetWindow<TextQuestionWindow>()!.fields[0];
        (field.Text, field.MostCharacters) = ("Guest", 3);
        var pad = game.Input.PlugPad();
        Tap(PadButton.South);
        game.StepSeconds(1);
        Tap(PadButton.West, PadButton.West, PadButton.West, PadButton.West, PadButton.West);
        Tap(PadButton.South, PadButton.Right, PadButton.South, PadButton.South, PadButton.South); // the last one has no room
        Tap(PadButton.Down, PadButton.Down, PadButton.Down, PadButton.Down, PadButton.Right, PadButton.Right, PadButton.South);
        game.StepSeconds(1);
        Assert.Equal(("Abb", field.Object), (field.Text, Engine.Interface.InterfaceInput.Current!.Focused));
        Assert.Empty(game.Errors);

        void Tap(params ReadOnlySpan<PadButton> buttons)
        {
            foreach (var button in buttons)
            {
                game.Input.Set(pad, button, true);
                game.Step(2);
                game.Input.Set(pad, button, false);
                game.Step(2);
            }
        }
    }

    [Fact]
    public void TheSwitchForTheFullScreenFollowsItsKey()
    {
        var toggle = new SceneObject("Switch").Add<Toggle>();
        toggle.Object.Add<FullScreenSwitch>();
        new SceneObject("Key").Add<FullScreenKey>();
        game.Step();
        game.Input.Tap(Keys.F11);
        game.Step();
        Assert.Equal((true, true), (toggle.isOn, Display.FullScreen));
        toggle.Submitted();
        Assert.False(Display.FullScreen);
    }

    [Fact]
    public void AChoiceThatIsMadeOnAnotherPageIsTheOnlyOneHereToo()
    {
        var here = new SceneObject("Settings").GetOrAdd<Area>().SteeringDevices();
        var there = new SceneObject("Before the first drive").GetOrAdd<Area>().SteeringDevices();
        game.Step(2);
        here.Object.Active = false;
        foreach (int device in (int[])[1, 0])
        {
            there.choices[device].Submitted();
            here.Object.Active = true;
            game.Step();
            Assert.Equal([device], Chosen(here));
            here.Object.Active = false;
        }
    }

    /// <summary>They answered each other, or took it back.</summary>
    [Fact]
    public void TwoPagesFollowWhoeverElseChangesTheSideOfTheRoad()
    {
        ChoiceGroup[] pages = [.. new[] { "Settings", "Before the first drive" }.Select(page => new SceneObject(page).GetOrAdd<Area>().BothSides(0, 0))];
        game.Step(2);
        foreach (int side in (int[])[1, 0, 1])
        {
            PropertyKeys.InvertCamera.Value = side == 1;
            Assert.All(pages, sides => Assert.Equal([side], Chosen(sides)));
            Assert.Equal(side == 1, PropertyKeys.InvertCamera.Value);
        }
    }

    private static IEnumerable<int> Chosen(ChoiceGroup fields) => fields.choices.Index().Where(field => field.Item.isOn).Select(field => field.Index);

    [Fact]
    public void CheckNamesEveryMistake()
    {
        var broken = new ScreenPlan("Broken", ScreenHome.Tools, root => root.Window<BrokenWindow>("Broken", "", (window, page) =>
        {
            window.there = page.Text("noSuchText", Style.Body);
            page.SecondButton("sampleDrive", Icons.Play).Opens("NoSuchWindow").Closes("Broken")
                .With<PlateButton, FloatPropertyValueBinding>(binding => binding.prefKey = "noSuchValue");
        }));
        Assets.RegisterTemplate(broken.Path, broken.Build);
        Assert.Collection(
            new ScreenCheck([broken]).Problems,
            problem => Assert.Equal("Broken, BrokenWindow: missing is empty.", problem),
            problem => Assert.Contains("Broken/Text, Label: LocaleKey names the text \"noSuchText\"", problem),
            problem => Assert.Contains("ShowWindow names the window \"NoSuchWindow\"", problem),
            problem => Assert.Contains("prefKey names the property \"noSuchValue\"", problem));
        Assert.Throws<ArgumentException>(() => new SceneObject("Button").Add<Button>().Do(() => { }));
    }

    public sealed class BrokenWindow : StandardWindow
    {
        public Label there = null!;
        public Label missing = null!;
        public Label? mayBeMissing;
    }
}
