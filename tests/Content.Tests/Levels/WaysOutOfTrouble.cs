using GameStateRecording;
using Kerbline.Content.Goods;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using Kerbline.Plugins.Outside;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Levels;

/// <summary>What comes to the player who does not get on by himself.</summary>
public sealed class WaysOutOfTrouble
{
    private const int Price = 40; // coins for ten seconds

    private static GameManager Level => GameManager.Instance!;

    [Fact]
    public void WhoIsOutOfTimePaysForTenSecondsOrLoses()
    {
        using var run = new DrivenLevel("Halvesk_Night/level03");
        run.Game.Input.Tap(Keys.E);
        run.Game.StepSeconds(1);
        Assert.InRange(Level.TimeLeft, 300, 360);
        Core.Store.AddCurrency(2 * Price);
        long coins = Core.Store.GetCurrencyCount();

        Level.ApplyTimePenalty(Level.TimeLeft);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() != null, limit: 5));
        run.Game.StepSeconds(0.3f);
        run.Game.Input.Tap(Keys.Space); // he means the handbrake
        run.Game.WaitForWindow(WindowKeys.ContinueCurrency);
        Assert.Equal(coins, Core.Store.GetCurrencyCount());
        run.Game.Input.Tap(Keys.Enter);
        Assert.True(run.Game.StepUntil(() => Level.GameState == GameState.Playing, limit: 5));
        Assert.InRange(Level.TimeLeft, 5, 10);
        Assert.Equal(coins - Price, Core.Store.GetCurrencyCount());

        Assert.True(run.Game.StepUntil(() => Level.GameState == GameState.CheckingContinue, limit: 15));
        run.Game.WaitForWindow(WindowKeys.ContinueCurrency);
        run.Game.Input.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.EndScreen);
        Assert.Equal(GameResult.Failed, Level.GameResult);
        Assert.Equal(Core.Locale.GetString("lostTime"), Core.UI.GetWindow<ResultWindow>()!.reason.text);
        Assert.Empty(run.Errors);
    }

    /// <summary>The offer came, and its button did nothing.</summary>
    [Fact]
    public void WhoIsOutOfTimeAndCoinsIsOfferedNothingThatHeCannotPay()
    {
        using var run = new DrivenLevel("Halvesk_Night/level03");
        run.Game.StepSeconds(1);
        Core.Store.SetCurrencyCount(Price - 1);
        Level.ApplyTimePenalty(Level.TimeLeft);
        Assert.True(run.Game.StepUntil(() => Level.GameState == GameState.EndGameScreen, limit: 30), Core.UI.GetCurrentFocusedWindow()?.Key);
        Assert.Equal(GameResult.Failed, Level.GameResult);
        Assert.Empty(run.Errors);
    }

    /// <summary>In the easy mode play goes on after each of them.</summary>
    [Theory]
    [InlineData(CrashHandling.CrashContext.CruelCrash)]
    [InlineData(CrashHandling.CrashContext.MinPointsReached)]
    public void WhatWasForgivenIsNotWhyARunIsLostLater(CrashHandling.CrashContext crash)
    {
        using var run = new DrivenLevel("Halvesk_Night/level03");
        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        run.Change("Halvesk_Night/level03");
        ComfortPoints.Instance!.currentPoints = ComfortPoints.Instance.minPoints;
        Level.CallCrashHandling(crash);
        run.Game.StepSeconds(1);
        Assert.Equal(GameState.Playing, Level.GameState);
        Level.ApplyTimePenalty(Level.TimeLeft);
        Assert.True(run.Game.StepUntil(() => Level.GameState == GameState.EndGameScreen, limit: 30));
        Assert.Equal("lostTime", DeedNames.Reason());
        Assert.Empty(run.Errors);
    }

    /// <summary>It stood over the road every ten seconds.</summary>
    [Fact]
    public void InTheEasyModeARewindIsNotOfferedAgainForBeingLaterStill()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        run.Change("Halvesk_Car/level01");
        var points = ComfortPoints.Instance!;
        points.currentPoints = points.minPoints + 1;
        foreach (bool isOffered in new[] { true, false })
        {
            points.DecreasePoints(ComfortPointsType.TimePenalty, -10, variation: 0);
            Assert.Equal(isOffered, GameStateRecorder.Instance!.RewindOnDemandActive);
            run.Game.StepSeconds(7);
        }
    }

    /// <summary>Once in a life; the level rests meanwhile.</summary>
    [Fact]
    public void WhoStandsStillInHisFirstLessonIsToldTheKeys()
    {
        using var run = new DrivenLevel("DrivingLicense/level01");
        run.Game.WaitForWindow(WindowKeys.Intro);
        run.Game.StepSeconds(30); // he is reading
        run.Game.Input.Tap(Keys.Enter);
        run.Game.WaitForWindow(WindowKeys.Help);
        Assert.True(Level.IsPaused);
        run.Game.Input.Tap(Keys.Enter);
        Assert.True(run.Game.StepUntil(() => !Level.IsPaused, limit: 5));
        run.Change("DrivingLicense/level01");
        run.Game.WaitForWindow(WindowKeys.Intro);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(30);
        Assert.False(Level.IsPaused);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void ABoughtSkipOpensTheNextMissionOnTheEndScreen()
    {
        using var run = new DrivenLevel("Halvesk_Car/level02", isTrial: true);
        Assert.True(PM.PMProvidersManager.instance!.ContainsKey("SS")); // one of the last advert networks
        HUDCommands.FinishGame(true);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow<ResultWindow>() is { IsVisible: true, IsCounting: false }, limit: 30));
        var ways = Core.UI.GetWindow<ResultWindow>()!.ways;
        Assert.True(ways.skip.Object.Active);
        Assert.False(ways.next.Object.Active);
        ways.Skip();
        run.Game.WaitForWindow(WindowKeys.SkipLevel);

        var skip = SkipLevel.Instance!;
        Assert.True(run.Game.StepUntil(() => skip.HasVideo, limit: 10));
        TrialRules.Current = new TrialRules { End = TrialEnd.Failed };
        skip.HandleSkipWithAd();
        run.Game.WaitForWindow(WindowKeys.VideoAdNotAvailable);
        run.Game.Input.Tap(Keys.Escape);
        run.Game.StepSeconds(1);
        ways.Skip();
        run.Game.WaitForWindow(WindowKeys.SkipLevel);
        skip.RunTask(skip.WaitAndUnlock(ShopGoods.NextMission)); // nothing was bought
        run.Game.StepSeconds(1);
        Assert.False(ways.next.Object.Active);
        ways.Skip();
        run.Game.WaitForWindow(WindowKeys.SkipLevel);
        Core.Store.AddConsumableItems(ShopGoods.NextMission, 1);
        skip.RunTask(skip.WaitAndUnlock(ShopGoods.NextMission));
        Assert.True(run.Game.StepUntil(() => ways.next.Object.Active, limit: 5));
        Assert.Equal(0, Core.Store.GetItemCount(ShopGoods.NextMission));
        Assert.Equal(LevelState.Unlocked, LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", Difficulty.Normal)[2].LevelState);
    }

    [Fact]
    public void WhoHasNoPointsLeftReadsThatAlsoWhenTimeIsWoundBack()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        run.Drive(limit: 12);
        var (points, recorder) = (ComfortPoints.Instance!, GameStateRecorder.Instance!);
        points.currentPoints = points.minPoints + 1;
        points.DecreasePoints(ComfortPointsType.Sign);
        Assert.True(run.Game.StepUntil(() => recorder.IsRewinding, limit: 10));
        points.currentPoints = points.minPoints + 1; // as some moments before
        Assert.Equal("lostPoints", DeedNames.Reason());
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void WhoIsStuckWithAFoldedTrailerGetsBackOntoTheRoad()
    {
        using var run = new DrivenLevel("Halvesk_Trailer/level01");
        run.Game.StepSeconds(1);
        var (car, trailer) = (Level.Vehicle!, Level.Vehicle!.Trailers[0]);
        var (start, ahead) = (car.Transform.Position, car.Transform.Forward);
        car.JumpTo(start + 5 * car.Transform.Right, Maths.FromAngles(car.Transform.Angles + new Vector3(0, 40, 0))); // on the pavement
        var joint = trailer.Object.Get<Swivel>()!;
        var (coupling, folded) = (trailer.Transform.PointToWorld(joint.Anchor), Maths.FromAngles(trailer.Transform.Angles + new Vector3(0, 70, 0)));
        trailer.Rigidbody.Teleport(coupling - Vector3.Transform(joint.Anchor, folded), folded);
        run.Game.StepSeconds(1);

        run.Game.Input.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.Pause);
        Assert.True(run.Game.Input.Click(Core.UI.GetWindow<MissionPauseWindow>()!.repairRow.Object));
        Assert.True(run.Game.StepUntil(() => !Level.IsPaused, limit: 6));
        Assert.InRange(Vector3.Distance(start, car.Transform.Position), 0, 15);
        Assert.InRange(Vector3.Dot(ahead, car.Transform.Forward), 0.99f, 1.01f);
        Assert.InRange(Vector3.Dot(ahead, trailer.Transform.Forward), 0.99f, 1.01f);
        Assert.Empty(run.Errors);
    }

    /// <summary>The place itself is free, but somebody waits where the trailer would stand.</summary>
    [Fact]
    public void ATrailerGetsBackOntoTheRoadWhereAllOfItHasRoom()
    {
        using var run = new DrivenLevel("Halvesk_Trailer/level01");
        var car = (Car)Level.Vehicle!;
        var wanted = new SceneObject("Wanted");
        wanted.Transform.Place(car.Transform.Position, car.Transform.Rotation);
        var (first, _) = MultiplayerSpawnHelper.PutOnRoad(car, wanted.Transform);
        var other = new SceneObject("Other") { Layer = Layers.Number(LayerNames.Traffic) };
        other.Transform.Position = first - 6.5f * car.Transform.Forward + Vector3.UnitY;
        other.Add<BoxShape>(box => box.Size = Vector3.One);
        car.JumpTo(first + new Vector3(0, 50, 0), car.Transform.Rotation);
        var (second, _) = MultiplayerSpawnHelper.PutOnRoad(car, wanted.Transform);
        Assert.InRange(Vector3.Distance(first, second), 1, 30);
        Assert.Empty(run.Errors);
    }
}
