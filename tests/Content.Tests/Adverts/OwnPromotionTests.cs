using System.Text;
using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using OBRIN;
using PM;
using TarvoStore;
using VideoAdBehaviours;
using VirovovIror;
using VirovovIror.Advertisement;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Adverts;

/// <summary>What every player meets of the game's own promotion, and that it always leads to the thing itself.</summary>
public class OwnPromotionTests
{
    [Fact]
    public void SignsInTheMenuTakeTurnsAndLeadToTheThing()
    {
        using var game = Start();
        var signs = Core.UI.GetWindow<NewMenuWindow>()!.Object.GetAllInChildren<CoreUIInteractiveIcon>();
        Assert.Equal(2, signs.Length);
        Assert.True(game.StepUntil(() => signs.All(sign => sign.Appid != ""), limit: 10), string.Join(",", signs.Select(s => s.Appid)));
        Assert.NotEqual(signs[0].Appid, signs[1].Appid);
        string[] first = [.. signs.Select(sign => sign.Appid)];
        Assert.DoesNotContain(first, Core.Store.IsItemPurchased);
        game.StepSeconds(27);
        Assert.DoesNotContain(signs, sign => first.Contains(sign.Appid));

        Core.Store.UnlockStoreItem(signs[0].Appid); // as the daily bonus does over the menu
        game.StepSeconds(0.5f);
        Assert.DoesNotContain(signs, sign => Core.Store.IsItemPurchased(sign.Appid));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void MoreToDriveShowsEverythingAndLeadsToTheGarage()
    {
        using var game = Start();
        var window = Core.UI.GetWindow<MoreToDriveWindow>()!;
        Assert.True(Core.Adverts.MoreGames.IsAvailable());
        Core.UI.GetWindow<NewMenuWindow>()!.welcomeOffer!.StartOffer();
        game.StepSeconds(1);

        Core.Adverts.MoreGames.Show();
        Assert.True(game.StepUntil(() => window.IsEnabled, limit: 5));
        game.StepSeconds(1);
        var cards = window.Object.GetAllInChildren<AppIcon>();
        Assert.True(cards.Length > 20);
        var offer = Offers.Welcome[0]; // nobody pays more elsewhere while it runs
        Assert.Equal($"{offer.Coins}", cards.Single(card => card.appId == offer.Item).Object.Get<MoreToDriveCard>()!.price.text);
        Core.Store.AddCurrency(50); // a duel has just been decided
        Assert.Equal(Core.Store.GetCurrencyCount(), window.owned.Count);
        string gained = window.banner.appId;
        Core.Store.UnlockStoreItem(gained); // the rank that came with it has brought this
        Assert.True(cards.Single(card => card.appId == gained).HasApp.Active);
        Assert.True(game.StepUntil(() => window.banner.appId != gained, limit: 2));
        string shown = window.banner.appId;
        Assert.NotEqual("", shown);
        Assert.True(game.StepUntil(() => window.banner.appId != shown, limit: 25)); // also while it has the focus

        // Nothing of it is too late or too much: Esc leads back, and the next press opens it again.
        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => window.IsHidden && !Core.Activity.IsEntered, limit: 5));
        PMMGAppList.mgAppList.Single(thing => thing.appId == "vehicle18").SetPriority(-1);
        Core.Adverts.MoreGames.Show();
        Assert.True(game.StepUntil(() => window.IsEnabled, limit: 5));
        game.StepSeconds(1);

        cards = window.Object.GetAllInChildren<AppIcon>();
        Assert.Equal("vehicle18", cards[0].appId);
        cards[0].OnSubmit();
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<Velmorin.UI.Window>(WindowKeys.Garage) is { IsEnabled: true }, limit: 10));
        Assert.False(Core.Activity.IsEntered);
        Assert.Equal("Pelka_Gelato", NewGarage.GarageManager.Instance!.CurrentCarID);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoHasAllPacksSeesNoEmptyStrip()
    {
        using var game = Start();
        foreach (var thing in Promoted.All.Where(thing => thing.HasWidePicture))
            Core.Store.UnlockStoreItem(thing.Item);

        Core.Adverts.MoreGames.Show();
        var window = Core.UI.GetWindow<MoreToDriveWindow>()!;
        Assert.True(game.StepUntil(() => window.IsEnabled, limit: 15));
        game.StepSeconds(1);
        Assert.False(window.bannerButton.Object.Active);
        Assert.NotNull(Kerbline.Engine.Interface.InterfaceInput.Current!.Focused?.Get<AppIcon>());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoHasItAllIsLedToTheMissions()
    {
        using var game = Start();
        var signs = Core.UI.GetWindow<NewMenuWindow>()!.Object.GetAllInChildren<MenuSign>();
        Assert.True(game.StepUntil(() => signs.All(sign => sign.icon.Appid != ""), limit: 10));
        game.StepSeconds(1);
        var more = World.Find<ShowWithMoreToDrive>()!;
        foreach (var thing in Promoted.All)
            Core.Store.UnlockStoreItem(thing.Item);

        Assert.False(more.Object.Active); // it stood alone over his car
        OpenMenuAnew(game);
        game.StepSeconds(1);
        Assert.All(signs, sign => Assert.Equal(0, sign.Object.Get<Kerbline.Engine.Interface.ElementGroup>()!.Opacity));
        Core.Adverts.MoreGames.Show();
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<MoreToDriveWindow>()!.IsEnabled, limit: 15));
        game.StepSeconds(1);
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.ScenerySelect, limit: 10);
        Assert.Empty(game.Errors);
    }

    /// <param name="name">Only things have one; without any the strip stands alone.</param>
    [Theory]
    [InlineData("Other")]
    [InlineData("")]
    public void AListMayNameAnotherProgram(string name)
    {
        using var game = Start();
        string thing = name == "" ? "" : $"com.other,http://lists.invalid/a,http://lists.invalid/a,1,0,{name},Something,3.5,\n";
        ShowAll(game, thing + "com.other,http://lists.invalid/b,http://lists.invalid/b,0,b,3.5,\n");
        var window = Core.UI.GetWindow<MoreToDriveWindow>()!;
        Assert.True(game.StepUntil(() => window.IsEnabled && window.banner.now.Picture != null, limit: 15));
        Assert.Equal(name, window.bannerName.text, ignoreCase: true);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AStripWithoutPicturesGoes()
    {
        using var game = Start();
        ShowAll(game, """
            com.other,http://lists.invalid/a,http://lists.invalid/a,1,0,Other,Something,3.5,
            com.other,http://lists.invalid/lost,http://lists.invalid/lost,0,b,3.5,
            com.another,http://lists.invalid/lost,http://lists.invalid/lost,0,b,3.5,
            """);
        var window = Core.UI.GetWindow<MoreToDriveWindow>()!;
        Assert.True(game.StepUntil(() => window.IsEnabled && !window.bannerButton.Object.Active, limit: 5));
        Assert.NotNull(Kerbline.Engine.Interface.InterfaceInput.Current!.Focused?.Get<AppIcon>());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheTrialAlsoHasStrips()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(game.StepUntil(() => PMProvidersManager.instance?.ContainsKey("AA") == true && PMCrossPromoMechanism.IsAfterInitialization, limit: 60));
        Assert.True(IsListed("vehicle04")); // whatever its price
        var banners = (IBannerProvider)PMProvidersManager.instance!["AA"]!;
        banners.ShowBanner(BannerPosition.bottom_center);
        Assert.True(game.StepUntil(() => PMCrossPromoObject.Instance!.IsDisplayed, limit: 3));
        banners.HideBanner();
        Assert.True(game.StepUntil(() => !PMCrossPromoObject.Instance!.IsDisplayed, limit: 3));
        PluginManager.ShowScreenAd();
        Assert.True(game.StepUntil(() => PMCrossPromoObject.Instance!.IsDisplayed, limit: 3));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OneThingADayIsPromotedOnTheWayBackToTheMenu()
    {
        using var game = Start();
        var promoted = new List<string>();
        PMCrossPromoObject.Instance!.Displayed += creative => promoted.Add(creative.App.AppId);
        Assert.Equal(["backToMainMenu"], InterstitialBehaviour.Places.Where(place => PluginManager.IsAdCached(place.ToUpperInvariant())));
        Assert.True(IsPromotedOnTheWayBack(game));
        game.Input.Tap(Keys.Enter); // meant for the menu
        game.Step(3);
        Assert.True(PMCrossPromoObject.Instance!.IsCovering);
        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => !Core.Activity.IsEntered, limit: 5));
        Assert.False(PMCrossPromoObject.Instance!.IsDisplayed);
        Assert.False(IsPromotedOnTheWayBack(game));

        Clock.Wall = new Tomorrow();
        game.StepSeconds(5); // one after another would be too much in any case
        Core.Adverts.Interstitials.Show("backToMainMenu");
        game.Input.Tap(Keys.Escape); // the page is on its way, and nobody is asked below it whether he wants to leave
        Assert.True(game.StepUntil(() => PMCrossPromoObject.Instance is { IsCovering: true }, limit: 3));
        game.StepSeconds(0.5f);
        Assert.True(Core.UI.GetWindow(WindowKeys.Quit)!.IsHidden);
        game.Input.Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<NewMenuWindow>() is { IsHidden: true }, limit: 10));
        Assert.False(Core.Activity.IsEntered);

        // What is for somebody who has driven for long waits.
        Assert.Equal(2, promoted.Distinct().Count());
        Assert.All(promoted, thing => Assert.True(OwnThings.IsNear(thing)));
        Core.Store.AddCurrency(StoreKeys.Rank, 11);
        Assert.False(IsListed("vehicle04")); // comes at rank 40
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoComesLaterTheNextDaySeesAnotherThing()
    {
        using var game = Start();
        var promoted = new List<string>();
        PMCrossPromoObject.Instance!.Displayed += creative => promoted.Add(creative.App.AppId);
        for (int day = 1; day <= 2; day++)
        {
            PMCrossPromoMechanism.instance!.ShowInterstitial("DEFAULT", isFirstAd: true); // chosen now, not loaded the day before
            Assert.True(game.StepUntil(() => promoted.Count == day, limit: 3));
            game.Input.Tap(Keys.Escape);
            game.StepSeconds(1);
            Clock.Wall = new Tomorrow();
        }

        Assert.Equal(2, promoted.Distinct().Count());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APackIsFoundAlsoByWhoeverIsJustChoosing()
    {
        using var game = Start();
        Core.UI.GetWindow<NewMenuWindow>()!.OpenFreeRoam();
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        OwnThing.Find("scenery03")!.Open();
        game.StepSeconds(1);
        var window = Core.UI.GetWindow<MissionPackSelectWindow>()!;
        Assert.True(window.IsVisible);
        Assert.Equal("Halvesk_Trailer", window.list.CurrentElement!.Object.Get<MissionPackPanel>()!.MissionPack!.PackName);
        Assert.All(window.Object.GetAll<ShowElementInFreeRoamMode>(), turn => Assert.True(turn.targetObject!.Active)); // the keys that turn the tabs
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NothingIsPromotedOnTheWayToOthersOrBeforeANewRank()
    {
        using var game = Start();
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        Assert.False(ComesBack(HUDCommands.TryMultiplayer));
        Assert.True(Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true });
        LevelUpManager.AddCollectedLevelUp(1);
        Assert.False(ComesBack(() => CommonCommands.SwitchState(StateKeys.Menu)));
        LevelUpManager.RemoveCollectedLevelUp(1);
        Assert.True(ComesBack(() => CommonCommands.SwitchState(StateKeys.Menu)));
        Assert.Empty(game.Errors);

        bool ComesBack(Action leave)
        {
            GameplaySettings.Choose("DrivingLicense", "level01");
            LevelLoader.LoadLevel();
            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            leave();
            Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: not StateKeys.Gameplay }, limit: 60));
            return game.StepUntil(() => PMCrossPromoObject.Instance is { IsCovering: true }, limit: 3);
        }
    }

    [Fact]
    public void AClipLeadsToWhatItWasAbout()
    {
        using var game = Start();
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins), limit: 10));
        VideoForCurrency.Show(AdvertPlaces.FreeCoins);
        var clip = Core.UI.GetWindow<ClipWindow>()!;
        Assert.True(game.StepUntil(() => clip.IsEnabled, limit: 5));
        Assert.True(game.StepUntil(() => clip.look.ActiveInScene, ClipWindow.Length + 2));
        game.Input.Tap(Keys.G);
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<NewMenuWindow>() is { IsHidden: true }, limit: 10));
        Assert.False(Core.Activity.IsEntered);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EachFifthSongOfTheRadioIsAboutThisGame()
    {
        using var game = Start();
        Assert.True(game.StepUntil(() => VPlayerCrosspromo.Current != null, limit: 10));
        var heard = new List<string>();
        var pictures = 0;
        VPlayer.Instance.PlaybackStartedEvent += (title, artist) => heard.Add(artist == Core.Locale.GetString("moreTitle") ? $"({title})" : "song");
        VPlayer.Instance.AdditionalInfoEvent += (_, picture) => pictures += picture != null ? 1 : 0;
        VPlayer.Instance.Play();
        for (int song = 0; song < 12; song++)
        {
            game.StepSeconds(0.2f);
            if (song == 2)
            {
                VPlayer.Instance.Pause();
                VPlayer.Instance.Play(); // counts as one song less, so nobody is promoted to because he takes breaks
            }

            VPlayer.Instance.Next();
        }

        Assert.Equal(
            ["song", "song", "song", "song", "song", "(Late Shift)", "song", "song", "song", "(Line 7)", "song", "song"], heard);
        Assert.Equal(2, pictures);

        // One that ends by itself leads on to the music.
        game.StepSeconds(0.2f);
        VPlayer.Instance.Next();
        Assert.True(game.StepUntil(() => heard[^1] == "(On the Hook)", limit: 1));
        Assert.True(game.StepUntil(() => heard[^1] == "song", limit: 30));

        // Nothing about what the player has, even if he got it when its song was next.
        heard.Clear();
        Core.Store.UnlockStoreItem("scenery04");
        Core.Store.UnlockStoreItem("scenery03");
        for (int song = 0; song < 16; song++)
        {
            game.StepSeconds(0.2f);
            VPlayer.Instance.Next();
        }

        Assert.Equal(["(Line 7)"], heard.Where(title => title != "song").Distinct());
        Assert.Empty(game.Errors);
    }

    /// <summary>Opens the window with what a list from elsewhere names.</summary>
    private static void ShowAll(HeadlessHost game, string list)
    {
        byte[] picture = Kerbline.Engine.Drawing.Picture.Paint(16, 9, _ => { }).ToPng();
        Web.AnswerLocally("lists.invalid", request => new Uri(request.Address).AbsolutePath switch
        {
            "/list" => new WebAnswer(200, Encoding.UTF8.GetBytes(list)),
            "/lost" => new WebAnswer(404, []),
            _ => new WebAnswer(200, picture)
        });
        PMInteractiveIconsManager.instance!.LoadRemoteIconsList("http://lists.invalid/list");
        game.StepSeconds(2);
        Core.Adverts.MoreGames.Show();
    }

    private static bool IsListed(string thing) =>
        Encoding.UTF8.GetString(PromotionLists.Answer(PromotionLists.Campaigns)!).Contains($"[\"{thing}\"", StringComparison.Ordinal);

    /// <summary>As after a drive.</summary>
    private static bool IsPromotedOnTheWayBack(HeadlessHost game)
    {

        Core.Adverts.Interstitials.Show("backToMainMenu");
        return game.StepUntil(() => PMCrossPromoObject.Instance is { IsCovering: true }, limit: 3);
    }

    private sealed class Tomorrow : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => System.GetUtcNow().AddDays(1);
    }

    /// <summary>Not the first time.</summary>
    private static void Begin()
    {
        Prefs.Set("PM_FIRST_SESSION", 1);
        GameStart.Begin(new StartChoice());
    }

    private static HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { Start = Begin });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, limit: 60));

        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        PassErrands(2);
        OpenMenuAnew(game);
        var menu = Core.UI.GetWindow<MainMenuWindow>()!;
        Assert.False(menu.signs.Active || Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins)); // he has enough to discover
        PassErrands(3);
        OpenMenuAnew(game);
        Assert.True(menu.signs.Active);
        return game;
    }

    /// <summary>Before the third one nothing is promoted.</summary>
    internal static void PassErrands(int count)
    {
        var results = LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", Difficulty.Normal);
        results.Take(count).ToList().ForEach(result => result.StarCount = 1);
        LevelScoreDataManager.Instance.SaveModeScores(results, "Halvesk_Car", Difficulty.Normal, "");
    }

    internal static void OpenMenuAnew(HeadlessHost game)
    {
        var menu = Core.UI.GetWindow<NewMenuWindow>()!;
        menu.Hide();
        Assert.True(game.StepUntil(() => menu.IsHidden, limit: 5));
        menu.Show();
        Assert.True(game.StepUntil(() => menu.IsEnabled, limit: 5));
    }
}
