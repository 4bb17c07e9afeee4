using Kerbline.Content.Adverts;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
using TarvoStore;
using Velmorin.Advertisements;
using VideoAdBehaviours;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Adverts;

/// <summary>What every player gets: clips of this game about itself, a few a day.</summary>
public class OwnClip
{
    [Fact]
    public void PaysTwiceADayAndOnlyAtItsEnd()
    {
        using var game = Start();
        var results = new List<VideoPlaybackResult>();
        Watch(game, results, until: 5);
        Assert.Equal([VideoPlaybackResult.Canceled], results);
        Assert.Equal(0, Core.Store.GetCurrencyCount());

        // Leaving counts as a showing, so one is left.
        Watch(game, results, until: ClipWindow.Length + 1);
        Assert.Equal([VideoPlaybackResult.Canceled, VideoPlaybackResult.Finished], results);
        Assert.Equal(VideoForCurrency.GetVideoReward(AdvertPlaces.FreeCoins), Core.Store.GetCurrencyCount());
        Assert.False(Core.Activity.IsEntered);
        Assert.False(IsOffered());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AfterTheFirstOneTheNextIsOffered()
    {
        using var game = Start();
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        bool isOffered = true;
        Core.Adverts.Videos.AvailabilityChanged += (key, isAvailable) => isOffered = key == AdvertPlaces.FreeCoins ? isAvailable : isOffered;
        VideoForCurrency.Show(AdvertPlaces.FreeCoins);
        var clip = Core.UI.GetWindow<ClipWindow>()!;
        Assert.True(game.StepUntil(() => clip.IsEnabled, limit: 5));
        IsOffered(); // as a menu does that comes back below
        game.StepSeconds(ClipWindow.Length + 1);
        clip.Leave();
        Assert.True(game.StepUntil(() => clip.IsHidden, limit: 5));
        game.StepSeconds(1);
        Assert.True(isOffered);
        Assert.Empty(game.Errors);
    }

    /// <summary>"Clips left today: -1", where a service names no limit.</summary>
    [Theory]
    [InlineData("OWN*2", "1")]
    [InlineData("OWN", null)]
    public void SaysHowManyAreLeftWhereTheyAreLimited(string clips, string? left)
    {
        using var game = Start();
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["VIDEO_VARIANT_freeCoins"] = clips });
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        VideoForCurrency.Show(AdvertPlaces.FreeCoins);
        game.WaitForWindow(ClipWindow.WindowKey);
        game.StepSeconds(ClipWindow.Length + 1);
        var shown = Core.UI.GetWindow<ClipWindow>()!.left;
        Assert.Equal(left, shown.Object.Active ? shown.text.Split(' ')[^1] : null);
    }

    [Fact]
    public void WhoLeavesTheLastOneIsOfferedNoOther()
    {
        using var game = Start();
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        foreach (bool isOneLeft in (bool[])[true, false])
        {
            CommonCommands.WatchForCoins(AdvertPlaces.FreeCoins);
            CommonCommands.WatchForCoins(AdvertPlaces.FreeCoins); // a double click
            game.WaitForWindow(ClipWindow.WindowKey);
            game.Input.Tap(Keys.Escape);
            game.WaitForWindow(WindowKeys.VideoAdCanceled);
            Assert.Equal(isOneLeft, Core.UI.GetWindow<ClipStoppedWindow>()!.again.Active);
            game.StepSeconds(1);
            game.Input.Tap(Keys.Escape);
            game.StepSeconds(1);
            game.WaitForWindow(WindowKeys.MainMenu, limit: 1); // nothing says that there was no clip
        }
    }

    [Fact]
    public void ComesWithAResultButNotAfterTheFirstLessons()
    {
        using var game = Start();
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        var owned = Core.UI.GetWindow<OwnedWindow>(WindowKeys.MiscHUD)!;
        EndADrive(game, "DrivingLicense", "level03");
        Assert.False(owned.clip.CanBeUsed);
        EndADrive(game, "Halvesk_Car", "level01");

        // The coins beside it lead to more, and from there to the next mission.
        Assert.True(game.Input.Click(owned.openStoreButton!.Object));
        game.WaitForWindow(WindowKeys.Shop);
        game.Input.Tap(Keys.Enter);
        game.Step(3);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } && Core.UI.DefinedWindows.LoadingWindow.IsHidden, limit: 60));
        Assert.Equal("level02", GameplaySettings.Mission.Value!.missionName);
        HUDCommands.FinishGame(false);
        game.WaitForWindow(WindowKeys.EndScreen);

        Assert.True(game.Input.Click(owned.openStoreButton!.Object));
        game.WaitForWindow(WindowKeys.Shop);
        Assert.False(owned.clip.CanBeUsed);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.EndScreen);
        foreach (var key in (Keys[])[Keys.Up, Keys.Left, Keys.Enter])
        {
            game.Input.Tap(key);
            game.Step(4);
        }

        Assert.True(game.StepUntil(() => Core.UI.GetWindow<ClipWindow>() is { IsEnabled: true }, limit: 5));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void StandsInTheMenuFromTheThirdErrandOn()
    {
        using var game = Start();
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        EndADrive(game, "DrivingLicense", "level03");
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.True(Core.UI.GetWindow<OwnedWindow>(WindowKeys.MiscHUD)!.clip.CanBeUsed);
    }

    private static void EndADrive(HeadlessHost game, string pack, string mission)
    {
        GameplaySettings.Choose(pack, mission);
        LevelLoader.LoadLevel();
        game.Step(3);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } && Core.UI.DefinedWindows.LoadingWindow.IsHidden, limit: 60));
        HUDCommands.FinishGame(false);
        game.WaitForWindow(WindowKeys.EndScreen);
    }

    private static void Watch(HeadlessHost game, List<VideoPlaybackResult> results, float until)
    {
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        VideoForCurrency.Show(AdvertPlaces.FreeCoins, results.Add);
        var clip = Core.UI.GetWindow<ClipWindow>()!;
        Assert.True(game.StepUntil(() => clip.IsEnabled, limit: 5));
        game.StepSeconds(until);
        clip.Leave();
        Assert.True(game.StepUntil(() => clip.IsHidden, limit: 5));
        game.StepSeconds(1);
    }

    private static bool IsOffered() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins);

    private static HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, limit: 60));
        OwnPromotionTests.PassErrands(3);
        return game;
    }
}
