using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.Menu;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Channel;

public class WholeEdition
{
    [Fact]
    public void ANewPlayerDrivesSignsInAndLeaves()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using (var first = new ChannelRun(isTrial: false, folder))
        {
            first.Game.WaitForWindow(WindowKeys.MainMenu); // nobody has asked him anything
            first.Tap(Keys.Enter);
            first.Game.WaitForWindow(WindowKeys.FirstPlaySettings);
            first.Tap(Keys.Enter);
            Assert.True(first.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            HalveskCommands.EndGame();
            Assert.True(first.Game.StepUntil(() => GameManager.Instance!.GameState == GameState.EndGameScreen, limit: 10));
            CommonCommands.SwitchState(StateKeys.Menu);
            first.Game.WaitForWindow(WindowKeys.MainMenu);
            Assert.NotEqual(0, LevelScoreDataManager.Instance.LoadScoresForMissionPack("DrivingLicense", Difficulty.Normal)[0].StarCount);

            long before = Core.Store.GetCurrencyCount();
            Core.UI.GetWindow<SignViewInfo>()!.Open();
            first.Game.WaitForWindow(SignViewInfo.WindowKey);
            first.Tap(Keys.Enter, Keys.Enter, Keys.Enter); // the second one leads back, and nothing is paid twice
            first.Game.WaitForWindow(WindowKeys.MainMenu);
            Assert.Equal(50, Core.Store.GetCurrencyCount() - before);
            Assert.True(PropertyKeys.LastDailyBonusDateLocal.Value > Clock.Wall.GetLocalNow().DateTime); // nor in the other edition

            first.Tap(Keys.Escape);
            first.Game.WaitForWindow("ChannelQuit");
            first.Tap(Keys.Escape);
            first.Game.WaitForWindow(WindowKeys.MainMenu);
            first.Tap(Keys.Escape);
            first.Game.WaitForWindow("ChannelQuit");
            first.Tap(Keys.Left, Keys.Enter);
            first.Game.Step(3);
            Assert.True(Application.IsQuitting);
            Assert.Empty(first.Game.Errors);
        }

        using var second = new ChannelRun(isTrial: true, folder);
        second.Game.WaitForWindow(WindowKeys.MainMenu);
        Assert.False(SignViewInfo.IsOpen);
        Assert.Empty(second.Game.Errors);
    }

    /// <summary>Where he lives it is another day than for the service.</summary>
    [Fact]
    public void WhoSitsInTheMenuAtMidnightCanSignInAgain()
    {
        using var run = new ChannelRun(isTrial: false);
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        using var service = new LocalService();
        Clock.Wall = new LateEvening(service);
        LocalService.Announce();
        Core.UI.GetWindow<SignViewInfo>()!.Open();
        run.Game.WaitForWindow(SignViewInfo.WindowKey);
        run.Tap(Keys.Enter, Keys.Enter);
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        var button = Core.UI.GetWindow<MainMenuWindow>()!.bonusButton;
        Assert.False(button.Active);
        run.Game.Step(180, frameTime: 1);
        Assert.True(button.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhereTheStoreWantsAYesWhoDeclinesLeaves(bool agrees)
    {
        using var run = new ChannelRun(isTrial: false, begin: () =>
        {
            _ = PluginManager.Instance;
            PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["PM_POLICY_AT_START"] = "TRUE" });
        });
        run.Game.WaitForWindow("ChannelStart");
        run.Tap(Keys.Up, Keys.Enter); // the whole policy
        run.Game.WaitForWindow(JPPDetails.WindowKey);
        run.Tap(Keys.Escape);
        run.Game.WaitForWindow("ChannelStart");
        run.Tap(agrees ? [Keys.Down, Keys.Right, Keys.Enter] : [Keys.Escape]);
        run.Game.Step(3);
        Assert.Equal(agrees, JPrivacyPolicy.IsAgreed);
        Assert.NotEqual(agrees, Application.IsQuitting);
        if (agrees)
            run.Game.WaitForWindow(WindowKeys.MainMenu);
    }

    [Theory]
    [InlineData(TrialEnd.Done, 3 * 3600)]
    [InlineData(TrialEnd.Cancelled, 0)]
    [InlineData(TrialEnd.Failed, 0)]
    public void ThreeVideosADayPayOnceAndOnlyWhenSeenToTheirEnd(TrialEnd end, int coins)
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        TrialRules.Current = new TrialRules { End = end, Times = 2 };
        long before = Core.Store.GetCurrencyCount();
        var button = new SceneObject("Button").Add<ADIcon>();
        for (int i = 0; i < 4; i++)
        {
            button.ADV();
            run.Game.StepSeconds(5);
        }

        Assert.Equal(coins, Core.Store.GetCurrencyCount() - before);
        Assert.Empty(run.Game.Errors);
    }

    /// <param name="kind">Which pictures it has.</param>
    /// <param name="picture">Its address.</param>
    /// <param name="isShown">Without a picture it may be no advert.</param>
    [Theory]
    [InlineData(102, "", false)]
    [InlineData(106, "", false)]
    [InlineData(108, null, false)]
    [InlineData(107, "", true)]
    [InlineData(5, null, true)]
    [InlineData(2, "http://kerbline.invalid/pictures/scenery02", true)]
    public void AnAdvertStandsOnlyWithWhatItNeeds(int kind, string? picture, bool isShown)
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow("ChannelPacks");
        var canvas = ADCanvasInfo.Instance!;
        canvas.showNativeAD(new WUMNaviteAdData
        {
            code = WUMNaviteAdData.Delivered,
            adList = [new WUMNaviteAdItem { adId = "one", title = "A title", creativeType = kind, imgUrlList = picture == null ? null : [picture] }]
        });
        run.Game.StepSeconds(0.2f);
        Assert.Equal(isShown, canvas.NativeAd.Active);
        Assert.Equal(kind == 2, canvas.AdImage.Picture != null);
        canvas.onNativeClose();
        Assert.False(canvas.NativeAd.Active);
        Assert.Null(canvas.AdImage.Picture);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoLeavesTheMenuAtOnceDrivesWithoutItsAdvert()
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        run.Game.Step(160, frameTime: 1); // one is due again
        AdShow.AdHome();
        run.Game.Step();
        GameplaySettings.Choose("Halvesk_Car", "level01");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        run.Game.StepSeconds(4);
        Assert.False(ADCanvasInfo.Instance!.NativeAd.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AdvertsInTheMenuCanBeBoughtAway(bool areBought)
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        if (areBought)
            Core.Store.UnlockStoreItem(StoreKeys.RemoveAds);

        run.Game.Step(160, frameTime: 1); // one is due again
        AdShow.AdHome();
        run.Game.StepSeconds(4);
        Assert.NotEqual(areBought, ADCanvasInfo.Instance!.NativeAd.Active);
    }

    [Fact]
    public void ASmallAdvertLeadsToItsThing()
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        var canvas = ADCanvasIconInfo.Instance!;
        ChannelPhone.Current.ShowIcon("right_top_0_10");
        run.Game.StepSeconds(0.5f);
        Assert.True(canvas.Icon_miniAD.Object.Active);
        Assert.True(run.Game.Input.Click(canvas.Icon_miniAdImage.Transform.Parent!.Object));
        run.Game.StepSeconds(0.5f);
        Assert.False(canvas.Icon_NativeGroup.Active);
        Assert.NotNull(World.Find<ShortMessage>()); // a new player gets there later, and is told so
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhereToGetHelpFollowsTheLanguage()
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        var help = World.Find<InFoScript>()!.email;
        Assert.StartsWith("email:", help.text);
        Core.Locale.SetActiveLanguage("ChineseSimplified");
        Assert.StartsWith("客服邮箱:", help.text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoJustMissesTheCrossMayHaveClickedTheAdvert(bool counts)
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        var canvas = ADCanvasInfo.Instance!;
        canvas.showNativeAD(new WUMNaviteAdData
        {
            code = WUMNaviteAdData.Delivered,
            adList = [new WUMNaviteAdItem { adId = "vehicle18", title = "A title", creativeType = 5 }],
            config = new WUMADConfig { closeBgBtn = counts, closeBtnWidth = 20, closeBtnHeight = 20 }
        });
        run.Game.StepSeconds(0.2f);
        Assert.True(run.Game.Input.Click(canvas.NativeAd.GetAllInChildren<Area>().Single(part => part.Object.Name == "Close ground").Object));
        run.Game.StepSeconds(0.2f);
        Assert.NotEqual(counts, canvas.NativeAd.Active); // a click leads to the thing
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void TheTwelfthPenaltyBringsATipAndTheDriveRestsMeanwhile()
    {
        using var run = new ChannelRun(mission: "Halvesk_Car/level01");
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        run.Game.StepSeconds(1);
        var points = World.Find<ComfortPoints>()!;
        points.disabledScoringTypes[(int)ComfortPointsType.Seatbelt] = true; // as in the first lesson
        Fail(ComfortPointsType.Seatbelt);
        Assert.False(GameManager.Instance!.IsPaused);
        Fail(ComfortPointsType.Blinkers);
        run.Game.WaitForWindow("ChannelTip");
        Assert.True(GameManager.Instance.IsPaused);
        run.Tap(Keys.Enter);
        Assert.True(run.Game.StepUntil(() => !GameManager.Instance.IsPaused, limit: 3));

        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer; // a match waits for nobody
        Fail(ComfortPointsType.Blinkers);
        Assert.False(GameManager.Instance.IsPaused);
        Assert.Empty(run.Game.Errors);

        void Fail(ComfortPointsType type)
        {
            for (int i = 0; i < 12; i++)
                points.DecreasePoints(type);

            run.Game.StepSeconds(0.5f);
        }
    }

    [Fact]
    public void EveryFifthChoiceInTheGarageMayBringAnAdvert()
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        Core.UI.GetWindow<NewMenuWindow>()!.OpenGarage();
        run.Game.WaitForWindow(WindowKeys.Garage);
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        var places = ChannelPhone.Current.HeardPlaces;
        int before = places.GetValueOrDefault("101");
        for (int i = 0; i < 10; i++)
        {
            window.Choose(i % 2 == 0 ? "Pelka_S" : "Torvan_T150");
            run.Game.StepSeconds(1);
        }

        Assert.Equal(2, places["101"] - before);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void AVideoTakesThePlaceOfTheNextCountdownAlone()
    {
        using var run = new ChannelRun(mission: "Halvesk_Car/level01");
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        run.Game.StepSeconds(1);
        run.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.Pause);
        var skip = Core.UI.GetWindow<PauseWindow>()!.skipButton!;
        TrialRules.Current = new TrialRules { End = TrialEnd.Done };
        Assert.True(run.Game.Input.Click(skip));
        Assert.True(run.Game.StepUntil(() => !skip.Active, limit: 10));
        run.Game.StepSeconds(1);
        Assert.False(GoesOnAfterCounting());
        run.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.Pause);
        Assert.True(skip.Active);
        Assert.True(GoesOnAfterCounting());
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer; // a match does not stand still, so nobody counts
        run.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.Pause);
        Assert.False(skip.Active);
        Assert.Empty(run.Game.Errors);

        bool GoesOnAfterCounting()
        {
            run.Tap(Keys.Escape);
            run.Game.StepSeconds(1);
            bool isCounting = GameManager.Instance!.IsPaused;
            Assert.True(run.Game.StepUntil(() => !GameManager.Instance.IsPaused, limit: 5));
            return isCounting;
        }
    }

    [Fact]
    public void WhoCatchesALuckyBagHasItsCoins()
    {
        using var run = new ChannelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        long before = Core.Store.GetCurrencyCount();
        ChannelPhone.Current.StartEvent(JOperate.LBR);
        run.Game.StepSeconds(2);
        var bag = World.FindAll<FallingGifts>().Single().Object.GetAllInChildren<FallingGift>()[0];
        Assert.True(run.Game.Input.Click(bag.Object));
        run.Game.Step(3);
        Assert.Equal(5, Core.Store.GetCurrencyCount() - before);
        Assert.True(run.Game.StepUntil(() => World.Find<FallingGifts>() == null, limit: 20));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void MissingPacksAreToldAndCanBeLoadedAgain()
    {
        using var run = new ChannelRun(begin: () => TrialRules.Current = new TrialRules { End = TrialEnd.Failed });
        run.Game.WaitForWindow("ChannelPacks");
        run.Game.StepSeconds(2);
        run.Game.WaitForWindow("ChannelPacks");
        TrialRules.Current = new TrialRules();
        run.Tap(Keys.Enter);
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>Somewhere on earth it is two minutes to midnight.</summary>
    private sealed class LateEvening(TimeProvider clock) : TimeProvider
    {
        private const int day = 24 * 60;

        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone(
            "There", TimeSpan.FromMinutes((day + day / 2 - 2 - (int)clock.GetUtcNow().TimeOfDay.TotalMinutes) % day - day / 2), "There", "There");

        public override DateTimeOffset GetUtcNow() => clock.GetUtcNow();
    }
}
