using System.Globalization;
using GameStateRecording;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Settings;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.Audio;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Screens.Hud;

/// <summary>A lesson as the player sees it, with his hands on the keys.</summary>
public sealed class DrivingDisplay : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () => GameStart.Begin(new StartChoice { Mission = "DrivingLicense/level02" })
    });

    public DrivingDisplay() => WaitForPlay();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ItNamesWhatTheDriverForgetsAndTellsWhatTheCarDoes()
    {
        Assert.Equal("Gate 1 of 6", Find<NextPlace>().words.Text);
        Assert.Equal(["Start the engine"], Hints);
        game.Input.Press(Keys.W);
        game.StepSeconds(0.5f);
        Assert.Equal("0", Find<SpeedMeter>().speedValue.Text);
        game.Input.Release(Keys.W);

        Tap(Keys.E);
        Assert.Equal(["Fasten the belt"], Hints);
        Tap(Keys.B);
        Assert.Equal(["Drive", "Brake", "Steer"], Hints);
        Hold(Keys.S);
        Hold(Keys.D);
        Assert.Equal(["Drive"], Hints);

        PropertyKeys.MphSpeedUnit.Value = false;
        game.Input.Press(Keys.W);
        game.StepSeconds(1.5f);
        game.Input.Release(Keys.W);
        Assert.Empty(Hints);
        Assert.InRange(int.Parse(Find<SpeedMeter>().speedValue.Text, CultureInfo.InvariantCulture), Speed * 0.7f, Speed + 1);
        PropertyKeys.MphSpeedUnit.Value = true;
        game.StepSeconds(0.5f);
        Assert.InRange(int.Parse(Find<SpeedMeter>().speedValue.Text, CultureInfo.InvariantCulture), Speed * 0.5f, Speed * 0.75f);

        // The keys that drive operate nothing on the screen.
        Assert.Null(InterfaceInput.Current!.Focused);
        Assert.Empty(game.Errors);
    }

    /// <summary>The points of a fault went on rising from their switch, and half-read hints stayed.</summary>
    [Fact]
    public void ANewRunBeginsWithoutTheWordsOfTheLastOne()
    {
        var hint = Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)!;
        hint.ShowMessage("", "lesson06Gate", autoHide: true);
        Assert.True(game.StepUntil(() => hint.IsHiding, limit: 6));
        var points = ComfortPoints.Instance!;
        points.DecreasePoints(ComfortPointsType.Blinkers);
        Level.RestartLevel();
        WaitForPlay();
        Assert.False(points.leftBlinkerSign.effect!.IsPlaying);
        Assert.True(hint.IsHidden);
    }

    /// <summary>Eight seconds for a slow reader: they ran out behind the map and while faults were told.</summary>
    [Fact]
    public void WordsHaveTheirTimeWhateverLiesOverThem()
    {
        var hint = Core.UI.GetWindow<HintWindow>(WindowKeys.InfoPopup)!;
        hint.ShowMessage("", "lesson06Gate", autoHide: true);
        game.StepSeconds(1);
        Tap(Keys.M);
        game.StepSeconds(20);
        Tap(Keys.Escape);
        ComfortPoints.Instance!.DecreasePoints(ComfortPointsType.Sign);
        ComfortPoints.Instance.DecreasePoints(ComfortPointsType.Crossroad);
        float seen = 0;
        Assert.True(game.StepUntil(
            () =>
            {
                seen += hint.words.Opacity == 1 && !Level.IsPaused ? game.FrameTime : 0;
                return hint.IsHidden;
            },
            limit: 30));
        Assert.InRange(seen, 3, 8);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("ChineseSimplified")]
    public void LongWordsStayForLonger(string language)
    {
        Core.Locale.SetActiveLanguage(language);
        var hint = Core.UI.GetWindow<HintWindow>(WindowKeys.InfoPopup)!;
        hint.HideWithoutTransition();
        hint.ShowMessage("", "dock12Back", autoHide: true);
        game.StepSeconds(15);
        Assert.False(hint.IsHidden);
    }

    [Fact]
    public void ASwitchSaysWhyAFaultWithItCostsPoints()
    {
        foreach (var kind in Deeds.All.Where(kind => kind.Faults.Any(fault => fault.BesideSwitch != null)))
            Assert.Contains(kind.Signs!(ComfortPoints.Instance!), sign => sign.warning != null);
    }

    [Fact]
    public void TheClockRunsWhileNobodyTouchesAKey()
    {
        Assert.True(game.StepUntil(() => Level.ElapsedTime >= 5.1f, limit: 6));
        Assert.StartsWith("0:05", Find<StarsBar>().elapsedTime.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void TheDriveRestsWhileTheRadioAsksForMusicThatIsMuted()
    {
        game.StepSeconds(1);
        Core.Audio.SetMute(true, AudioType.Music);
        Tap(Keys.N);
        Tap(Keys.N);
        game.WaitForWindow("RadioMusicMutedWindow");
        Assert.True(Level.IsPaused);
        Tap(Keys.Escape);
        game.StepSeconds(0.5f);
        Assert.False(Level.IsPaused);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheRadioDoesNotOpenOverAPauseThatComesRightAfterItsKey()
    {
        game.StepSeconds(1);
        Tap(Keys.N);
        game.StepSeconds(0.2f);
        Tap(Keys.Escape);
        game.StepSeconds(1);
        Assert.Equal(WindowKeys.Pause, Core.UI.GetCurrentFocusedWindow()?.Key);
    }

    [Fact]
    public void ARadioThatOpensWithAnArrowStaysOpenWhileItChooses()
    {
        game.StepSeconds(1);
        KeyList.Assign(DriverActions.Radio, Keys.Down);
        Tap(Keys.Down);
        game.WaitForWindow("RadioWindow");
        Tap(Keys.Down);
        game.StepSeconds(1);
        Assert.Equal("RadioWindow", Core.UI.GetCurrentFocusedWindow()?.Key);
    }

    [Fact]
    public void WhatStandsThereFollowsTheSettings()
    {
        game.StepSeconds(1);
        var words = Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)!;
        words.ShowMessage("", "errand01Way", autoHide: false); // names both sides
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.WaitForWindow(WindowKeys.Settings);
        Languages.Choose("zh");
        KeyList.Assign(DriverActions.Pause, Keys.E); // the engine has no other key
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => !Level.IsPaused, limit: 5));
        Assert.DoesNotContain(words.info!.Text, char.IsAsciiLetter);
        Assert.DoesNotContain(World.FindAll<KeySign>(), sign => sign.Source == Keys.E);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APausedLessonGoesOnAfterThreeTwoOneOrBeginsAnew()
    {
        game.StepSeconds(1); // the loading page goes
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        float time = Level.ElapsedTime;
        game.StepSeconds(1);
        Tap(Keys.Escape);
        game.StepSeconds(2);
        Assert.Equal((true, time), (Level.IsPaused, Level.ElapsedTime));
        game.StepSeconds(1.5f);
        Assert.False(Level.IsPaused);
        Assert.True(Level.ElapsedTime > time);

        // During the count another pause begins it anew.
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Tap(Keys.Enter);
        game.StepSeconds(1);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Tap(Keys.R);
        WaitForPlay();
        Assert.True(Level.ElapsedTime < 1);
        Assert.False(Level.IsPaused);
        Assert.False(PropertyKeys.CanDrive.Value);
        Assert.Equal(["Start the engine"], Hints);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1440, 1080)]
    [InlineData(2520, 1080)]
    public void NothingCoversTheCar(int width, int height)
    {
        Display.SetSize(width, height);
        game.StepSeconds(1);
        var instruments = Core.UI.GetWindow<InstrumentsWindow>()!.Object;
        Look(instruments);

        // With fingers there is more on the screen, for either hand, and it leaves the teacher's words free.
        PropertyKeys.AutomaticGears.Value = false;
        foreach (bool isLeftHanded in new[] { false, true })
        {
            PropertyKeys.CarSteeringHand.Value = isLeftHanded;
            Touch(new Vector2(width, height) / 3);
            var controls = World.Find<SteeringOptionsManager>()!;
            Assert.True(controls.CurrentSteeringSetupObject!.ActiveInScene);
            Look(instruments);
            Look(controls.Object);
            var words = RectOf(Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)!.Object.GetInChildren<PlateWidget>()!);
            if (!isLeftHanded)
                Assert.All(controls.Object.GetAllInChildren<PlateWidget>(), plate => Assert.True(IsApart(RectOf(plate), words), plate.Name));
        }

        void Look(SceneObject screen)
        {
            var car = CarOnScreen();
            Assert.All(screen.GetAllInChildren<PlateWidget>(), plate => Assert.True(IsApart(RectOf(plate), car), $"{plate.Name} lies over the car."));
        }
    }

    [Fact]
    public void WhoDrivesWithAPadReadsWhichKeyDoesWhatItCannot()
    {
        var pad = game.Input.PlugPad();
        game.Input.Set(pad, PadButton.Guide, true);
        game.Step();
        game.Input.Set(pad, PadButton.Guide, false);
        game.Step(2);
        Assert.Equal("K", HintWords.Now()[8]);
        Core.UI.ShowWindow(WindowKeys.Help);
        game.WaitForWindow(WindowKeys.Help);
        Assert.Equal((PadButton.West, true), (SignOf(DriverActions.Engine).Shortcut.Pad, SignOf(DriverActions.Engine).ShowsPad));
        Assert.Equal((Keys.K, false), (SignOf(DriverActions.CruiseControl).Shortcut.Key, SignOf(DriverActions.CruiseControl).ShowsPad));
        Assert.Equal(InputSource.Of(PadAxis.RightX, -1), SignOf(DriverActions.LookLeft).Source);
        game.Input.MoveMouse(new Vector2(300, 300)); // beside which he has the keyboard
        game.Step(2);
        Assert.Equal((Keys.E, false), (SignOf(DriverActions.Engine).Shortcut.Key, SignOf(DriverActions.Engine).ShowsPad));
        Assert.Empty(game.Errors);

        static KeySign SignOf(string action) => World.FindAll<KeyHint>().First(hint => hint.actions[0] == action && hint.signs.Length > 0).signs[0];
    }

    /// <summary>Whatever else is plugged in.</summary>
    [Fact]
    public void WhoStartsFromTheMenuWithHisFingerFindsTheWheel()
    {
        CommonCommands.SwitchState(StateKeys.Menu);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.Input.PlugPad();
        Touch(Vector2.One);
        LevelLoader.LoadLevel();
        WaitForPlay();
        var wheel = World.Find<SteeringOptionsManager>()!.CurrentSteeringSetupObject!;
        Assert.True(wheel.ActiveInScene);
        Core.UI.GetWindow<PauseWindow>()!.ShowPause(); // with buttons in the same place
        game.WaitForWindow(WindowKeys.Pause);
        Assert.False(wheel.ActiveInScene);
    }

    /// <summary>It gets lower under his finger.</summary>
    [Fact]
    public void APedalStaysPressedAlsoAtItsUpperEdge()
    {
        Touch(new Vector2(Display.Width, Display.Height) / 3);
        var pedal = World.Find<SteeringOptionsManager>()!.CurrentSteeringSetupObject!.GetAllInChildren<Pedal>().First(pedal => pedal.name == ControlNames.Brakes);
        var surface = pedal.Object.Get<Area>()!;
        game.Input.Touch(1, surface.ToScreen(surface.Rect.Max - new Vector2(surface.Rect.Width / 2, 10)), TouchPhase.Began);
        for (int i = 0; i < 60; i++)
        {
            game.Step();
            Assert.Equal(1, PlayerInput.Instance.Brakes);
        }

        Assert.InRange(pedal.objectToScale!.LocalScale.Y, 0.7f, 0.8f);
    }

    [Fact]
    public void AWheelTakenAtItsRimAndTurnedTwiceRoundStandsAtFullLock()
    {
        const int fullLock = 630; // degrees
        VehicleSettingsManager.Instance.CurrentVehicleSettings!.SteeringSettings.MaxSteeringWheelRotation = fullLock;
        Touch(new Vector2(Display.Width, Display.Height) / 3);
        SteeringOptionsManager.SavedType = SteeringOptionsManager.RimType;
        game.Step(2);
        var wheel = World.Find<SteeringOptionsManager>()!.CurrentSteeringSetupObject!.GetInChildren<SteeringWheelRotateGUI>()!;
        var middle = wheel.model.ToScreen(wheel.model.Rect.Centre);
        for (int angle = 0; angle <= 720; angle += 30)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            game.Input.Touch(1, middle + 50 * new Vector2(sin, cos), angle == 0 ? TouchPhase.Began : TouchPhase.Moved);
            game.Step(2);
            Assert.Equal(Math.Min((float)angle / fullLock, 1), PlayerInput.Instance.Steer, 0.01f);
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>Also that of the other hand, which he has taken since.</summary>
    [Fact]
    public void AfterARewindTheLeverStandsInTheGearOfThen()
    {
        PropertyKeys.AutomaticGears.Value = false;
        Touch(new Vector2(Display.Width, Display.Height) / 3);
        var recorder = GameStateRecorder.Instance!;
        foreach (bool isLeftHanded in new[] { false, true })
        {
            PropertyKeys.CarSteeringHand.Value = isLeftHanded;
            game.StepSeconds(1);
            var lever = World.Find<GearStick>()!;
            lever.DecreaseState();
            game.StepSeconds(1);
            float time = Level.ElapsedTime - 0.5f;
            lever.IncreaseState();
            game.StepSeconds(1);
            recorder.StartRewind();
            recorder.SetTime(time);
            recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
            Assert.Equal(lever.minState, lever.State);
            lever.IncreaseState();
            game.StepSeconds(1);
        }
    }

    [Fact]
    public void TiltingSteersWhereTheDeviceFeelsIt()
    {
        const int tilt = 2;
        SteeringOptionsManager.SavedType = tilt;
        Touch(new Vector2(Display.Width, Display.Height) / 3);
        Assert.Equal(0, World.Find<SteeringOptionsManager>()!.CurrentType);
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.Step(3);
        Assert.Equal(3, Find<TouchWay>().choices.Length); // it would be the fourth
        Core.UI.HideWindow(WindowKeys.Settings);
        game.StepSeconds(1);

        game.Input.Tilt(new Vector3(0.5f, 0, 0));
        SteeringOptionsManager.SavedType = tilt;
        game.Step(3);
        Assert.Equal(tilt, World.Find<SteeringOptionsManager>()!.CurrentType);
        Assert.InRange(PlayerInput.Instance.Steer, 0.5f, 1);
        Assert.Empty(game.Errors);
    }

    /// <summary>Faults first: their points are gone at once. The last one has more time.</summary>
    [Fact]
    public void AllReasonsFollowEachOtherInTheirOrderAndCanBeRead()
    {
        var news = Core.UI.GetWindow<PointsNews>()!;
        foreach (string reason in new[] { "usedLights", "redLights", "speedLimit", "DriftBonus", "solidLine" })
            news.ShowMessage(reason, null, reason is "usedLights" or "DriftBonus" ? 10 : -10);

        Assert.Equal("redLights 2.0, speedLimit 2.0, solidLine 2.0, usedLights 1.0, DriftBonus 1.2", Told(news));
        Assert.Equal("10", news.points!.text);
        news.ShowMessage("solidLine", null, -10);
        Assert.Equal("solidLine 3.0", Told(news));
        Assert.Empty(game.Errors);
    }

    /// <summary>Praise that it cuts short comes again.</summary>
    [Theory]
    [InlineData("DriftBonus", 0.8f, "redLights 2.0, DriftBonus 1.2")]
    [InlineData("DriftBonus", 1.1f, "redLights 3.0")]
    [InlineData("solidLine", 0.8f, "solidLine 1.2, redLights 3.0")]
    [InlineData("solidLine", 2.1f, "redLights 3.0")]
    public void AFaultWaitsOnlyForAnotherThatIsNotReadYet(string first, float later, string then)
    {
        var news = Core.UI.GetWindow<PointsNews>()!;
        news.ShowMessage(first, null, first == "DriftBonus" ? 10 : -10);
        game.StepSeconds(later);
        news.ShowMessage("redLights", null, -10);
        Assert.Equal(then, Told(news));
        Assert.Empty(game.Errors);
    }

    /// <summary>Its arrow showed to the other side where traffic keeps left.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFaultThatIsToldLateIsPointedAtWhereItIsSeen(bool keepsLeft)
    {
        PropertyKeys.InvertCamera.Value = keepsLeft;
        var (news, car) = (Core.UI.GetWindow<PointsNews>()!, GameManager.Instance!.Vehicle!.Transform);
        var place = car.Position + 20 * car.Forward + 8 * car.Right;
        news.ShowMessage("solidLine", null, -10, place);
        game.Step(3);
        Assert.Equal(Camera.Main!.PointToScreen(place).X > Display.Width / 2f, news.place.arrow.Angle > 0);
    }

    [Fact]
    public void APointerThatRestsOrLiesOnAButtonDoesNotSteer()
    {
        PropertyKeys.SteerWithMouse.Value = true;
        var right = new Vector2(0.9f * Display.Width, 0.5f * Display.Height);
        MoveMouse(right);
        Assert.True(PlayerInput.Instance.Steer > 0.2f);
        MoveMouse(-Vector2.One); // out of the window, over its right edge
        Assert.True(PlayerInput.Instance.Steer > 0.2f);
        MoveMouse(right with { Y = 0.82f * Display.Height }); // on the way to the buttons
        Assert.Equal(0, PlayerInput.Instance.Steer);
        MoveMouse(right);
        MoveMouse(Find<HudButton>().Area.ToScreen(Find<HudButton>().Area.Rect.Centre));
        Assert.Equal(0, PlayerInput.Instance.Steer);

        MoveMouse(right);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => !Level.IsPaused, limit: 5));
        game.StepSeconds(0.5f);
        Assert.Equal(0, PlayerInput.Instance.Steer);
        MoveMouse(right - new Vector2(20, 0));
        Assert.True(PlayerInput.Instance.Steer > 0.2f);

        Hold(Keys.A);
        game.StepSeconds(0.5f);
        Assert.Equal(0, PlayerInput.Instance.Steer);
        Assert.Empty(game.Errors);

        void MoveMouse(Vector2 place)
        {
            game.Input.MoveMouse(place);
            game.Step(3);
        }
    }

    [Fact]
    public void TheMouseHasNoLongerWaysInAWideWindow()
    {
        PropertyKeys.SteerWithMouse.Value = true;
        float[] turned = [.. new[] { 1920, 3840 }.Select(width =>
        {
            Display.SetSize(width, 1080);
            game.Step(3);
            game.Input.MoveMouse(new Vector2(width / 2f + 500, 540));
            game.Step(3);
            return PlayerInput.Instance.Steer;
        })];
        Assert.True(turned[0] > 0.2f);
        Assert.Equal(turned[0], turned[1], 0.001f);
    }

    /// <summary>He lets the button go for as long as in a double click.</summary>
    [Fact]
    public void WithTheMouseTheBrakeThatIsPressedAnewDrivesBackwards()
    {
        PropertyKeys.SteerWithMouse.Value = true;
        Tap(Keys.E);
        game.Input.MoveMouse(new Vector2(Display.Width, Display.Height) / 2);
        foreach (var (button, seconds) in (ReadOnlySpan<(MouseButton, float)>)[(MouseButton.Left, 1), (MouseButton.Right, 2), (MouseButton.Right, 1)])
        {
            game.Input.Press(button);
            game.StepSeconds(seconds);
            game.Input.Release(button);
            game.StepSeconds(0.13f);
        }

        Assert.True(((Car)Level.Vehicle!).DrivingDirection < -0.5f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WithTheMouseTheThrottleDrivesOnAfterARewind()
    {
        PropertyKeys.SteerWithMouse.Value = true;
        Tap(Keys.E);
        game.Input.MoveMouse(new Vector2(Display.Width, Display.Height) / 2);
        foreach (bool isWinding in (ReadOnlySpan<bool>)[false, true])
        {
            game.Input.Press(MouseButton.Left);
            game.StepSeconds(2);
            Assert.False(GameStateRecorder.Instance!.IsRewinding);
            game.Input.Release(MouseButton.Left);
            if (isWinding)
                break;

            Tap(Keys.Backspace);
            game.StepSeconds(1);
            Hold(Keys.A);
            Assert.True(GameStateRecorder.Instance.IsRewinding);
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void SeenFromAboveTheCarMakesRoomForWhatItBacksInto()
    {
        CameraSettingsManager.Instance.ChangeCamera(CameraType.Outside, RelativeCameraPosition.Center);
        Tap(Keys.E);
        game.StepSeconds(3);
        float before = CarOnScreen().Y;
        game.Input.Press(Keys.S);
        game.StepSeconds(3);
        Assert.InRange(CarOnScreen().Y - before, 0.07f * Display.Height, 0.2f * Display.Height);
        Assert.Empty(game.Errors);
    }

    private static GameManager Level => GameManager.Instance!;

    /// <summary>In km/h of signs.</summary>
    private static float Speed => Level.Vehicle!.Velocity * SpeedUnitSettings.unitToKm;

    private static string[] Hints =>
        [.. Find<DriverHint>().hints.Where(hint => hint.Object.ActiveInScene).Select(hint => hint.words.Text)];

    private static T Find<T>() where T : class => World.Find<T>(inactiveToo: true)!;

    /// <summary>Round everything of the car that is drawn.</summary>
    private static Rect CarOnScreen()
    {
        var eye = Camera.Main!;
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        foreach (var model in Level.Vehicle!.Object.GetAllInChildren<Model>().Where(model => model.Mesh != null))
        {
            foreach (var vertex in model.Mesh!.Vertices)
            {
                var point = eye.PointToScreen(model.Transform.PointToWorld(vertex.Position));
                low = Vector2.Min(low, new Vector2(point.X, point.Y));
                high = Vector2.Max(high, new Vector2(point.X, point.Y));
            }
        }

        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private static Rect RectOf(Widget plate)
    {
        Vector2 low = plate.Area.ToScreen(plate.Area.Rect.Min), high = plate.Area.ToScreen(plate.Area.Rect.Max);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private static bool IsApart(Rect one, Rect other) =>
        one.Max.X <= other.X || one.X >= other.Max.X || one.Max.Y <= other.Y || one.Y >= other.Max.Y;

    /// <summary>What it says until it goes, each with its seconds.</summary>
    private string Told(PointsNews news)
    {
        var told = new List<(string Reason, double Since)>();
        Assert.True(game.StepUntil(() =>
        {
            string now = news.IsHidden ? "" : news.header!.LocaleKey;
            if (told.LastOrDefault().Reason != now)
                told.Add((now, Clock.Now));

            return news.IsHidden;
        }, limit: 20));
        return string.Join(", ", told.Zip(told.Skip(1), (one, next) => FormattableString.Invariant($"{one.Reason} {next.Since - one.Since:F1}")));
    }

    private void Touch(Vector2 place)
    {
        game.Input.Touch(1, place, TouchPhase.Began);
        game.Step(3);
        game.Input.Touch(1, place, TouchPhase.Ended);
        game.StepSeconds(0.5f);
    }

    private void Tap(Keys key)
    {
        game.Input.Tap(key);
        game.Step(4);
    }

    private void Hold(Keys key)
    {
        game.Input.Press(key);
        game.StepSeconds(0.4f);
        game.Input.Release(key);
        game.Step(4);
    }

    private void WaitForPlay()
    {
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: < 1 }, limit: 60));
        game.Step(10);
    }
}
