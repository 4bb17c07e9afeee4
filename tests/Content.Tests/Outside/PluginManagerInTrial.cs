using Kerbline.Content.Tests.Adverts;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>What the trial tells by itself: a newer version, an advert on return, the page of the game in the shop.</summary>
public sealed class PluginManagerInTrial : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private HeadlessHost game;

    public PluginManagerInTrial() => game = Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachNewerVersionIsToldOnce()
    {
        foreach (string version in new[] { "99.0", "100.0" })
        {
            Offer(version);
            Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 10), version);
            Core.UI.DefinedWindows.MessageDialog.Hide();
            game.StepSeconds(2);
            Offer(version);
            Assert.False(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5), $"{version} again");
        }
    }

    [Fact]
    public void AnAdvertComesOnReturnAfterAWhile()
    {
        int shows = 0;
        PluginManager.InterstitialWillShowEvent += () => shows++;
        game.StepSeconds(40);
        Minimise(true);
        game.StepSeconds(60);
        Minimise(false);
        game.StepSeconds(10);
        Assert.Equal(1, shows);
    }

    /// <summary>Whoever has driven a little; the first start spares everybody.</summary>
    [Fact]
    public void AnAdvertComesAtTheSecondStartAndOnEachWayBack()
    {
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        OwnPromotionTests.PassErrands(3);
        game.Dispose();
        game = Start();
        Assert.True(game.StepUntil(PluginManager.IsAdVisible, limit: 20), "At the start nothing comes.");
        Close();
        foreach (bool leadsToGarage in new[] { false, true })
        {
            GameplaySettings.Choose("Halvesk_Car", "level01");
            Core.States.SwitchState(StateKeys.Gameplay);
            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            HalveskCommands.EndGame();
            Assert.True(game.StepUntil(() => GameManager.Instance!.GameState == GameState.EndGameScreen, limit: 10));
            if (game.StepUntil(PluginManager.IsAdVisible, limit: 5))
                Close(); // one after the drive

            game.StepSeconds(5);
            MenuState.showGarage = leadsToGarage;
            Core.States.SwitchState(StateKeys.Menu);
            Assert.True(game.StepUntil(PluginManager.IsAdVisible, limit: 20), $"On the way back nothing comes. To the garage: {leadsToGarage}");
            Close();
        }

        Assert.Empty(game.Errors.Select(line => line.Text));
    }

    [Fact]
    public void TheGameHasAPageInTheShop()
    {
        string? page = null;
        PlatformPluginManager.instance!.StoreFailToOpenEvent += address => page = address; // nobody sits here who has a browser
        PluginManager.DisplayAppReviewPage(PlatformPluginManager.AppId);
        game.StepSeconds(1);
        Assert.Equal("https://example.com/", page);
    }

    private HeadlessHost Start()
    {
        var started = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(started.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, limit: 60));
        return started;
    }

    private void Close()
    {
        game.StepSeconds(8); // networks let nobody go at once
        if (PluginManager.IsAdVisible())
            game.Input.Tap(Keys.Escape);

        Assert.True(game.StepUntil(() => !PluginManager.IsAdVisible(), limit: 10));
    }

    private static void Offer(string version)
    {
        var manager = PlatformPluginManager.instance!;
        manager.RefreshConfig(new Dictionary<string, string>(manager.RemoteParameters)
        {
            ["ACTUAL_VERSION_ON_APPSTORE"] = version,
            ["UPDATE_POPUP_ON"] = "TRUE",
            ["UPDATE_DESCRIPTION"] = "News"
        });
    }

    private static void Minimise(bool on)
    {
        const System.Reflection.BindingFlags any = System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic
            | System.Reflection.BindingFlags.Static | System.Reflection.BindingFlags.Instance;
        object presence = typeof(Application).GetProperty("Presence", any)!.GetValue(null)!;
        presence.GetType().GetProperty("HasFocus", any)!.SetValue(presence, !on);
        presence.GetType().GetProperty("IsMinimized", any)!.SetValue(presence, on);
    }
}
