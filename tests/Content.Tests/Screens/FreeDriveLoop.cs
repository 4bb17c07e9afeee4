using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using Kerbline.Plugins.Social;
using PM;
using TarvoStore;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Pickups.Coins;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

/// <summary>A free drive as a player meets it: from the menu to its end, and back.</summary>
public sealed class FreeDriveLoop : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATownIsBoughtByItsNameAndDrivenWithTheNextPress()
    {
        GetLicence();
        Core.Store.AddCurrency(StoreKeys.Coins, 500);
        game.WaitForWindow(WindowKeys.MainMenu);
        Tap(Keys.Down, Keys.Down, Keys.Enter);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        Tap(Keys.Right);
        game.StepSeconds(1);
        Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is MessageDialogWindow { IsEnabled: true, IsInTransition: false }, limit: 5));
        Assert.Contains(((Window)Core.UI.GetCurrentFocusedWindow()!).Object.GetAllInChildren<Label>(),
            label => label.Text.Equals("Lake Side", StringComparison.OrdinalIgnoreCase));
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        Assert.Equal("LakeSide_FreeRoam", GameplaySettings.MissionPack.Value?.PackName);

        // Whoever has no rewind left at the edge of the map has failed in nothing.
        Core.UI.ShowWindow(WindowKeys.CrashedModal);
        Assert.Equal("endDrive", Core.UI.GetWindow<CrashedModal>()!.titleLabel.LocaleKey);
        Core.UI.HideWindow(WindowKeys.CrashedModal);
        HUDCommands.FinishGame(failed: true);
        game.WaitForWindow(WindowKeys.EndScreen);
        Assert.Equal("resultAgain", Core.UI.GetWindow<ResultWindow>()!.ways.again.caption!.LocaleKey);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void FoundCoinsArePaidOnceAndStayFound()
    {
        GetLicence();
        long owned = Core.Store.GetCurrencyCount();
        for (int drive = 1; drive <= 2; drive++)
        {
            game.WaitForWindow(WindowKeys.MainMenu);
            Tap(Keys.Down, Keys.Down, Keys.Enter);
            game.WaitForWindow(WindowKeys.ScenerySelect);
            game.StepSeconds(1);
            Tap(Keys.Enter);
            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            Assert.Equal("Halvesk_FreeRoam", GameplaySettings.MissionPack.Value?.PackName);

            Assert.Null(World.Find<GoldMark>()); // points lead to no stars here

            // The first coin is gone the second time, and cannot be taken again.
            Assert.Equal(drive - 1, CountFound());
            for (int coin = 0; coin < drive; coin++)
                DriveInto((PersistentCoin)PickupCoinManager.Instance.Coins[coin]);

            Assert.Equal(drive, CountFound());
            Tap(Keys.Escape);
            game.WaitForWindow(WindowKeys.Pause);
            Tap(Keys.Down, Keys.Down, Keys.Enter);
            game.WaitForWindow(WindowKeys.EndScreen);
            Assert.Equal(owned + drive * 10, Core.Store.GetCurrencyCount());
            game.StepSeconds(1);
            var buttons = ((Window)Core.UI.GetWindow(WindowKeys.EndScreen)!).Object.GetAllInChildren<ShortcutReader>().Select(way => way.shortcut.Pad).ToList();
            Assert.Equal(buttons.Distinct(), buttons); // each does one thing
            Tap(Keys.Escape);
            Core.Store.UnlockStoreItem("scenery02"); // the next drive begins where this one was, all the same
        }

        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.All(Trophies.All, trophy => Assert.Equal(0, trophy.Share)); // nobody passes a free drive
        Assert.Equal((0, 0), (ScoreBook.ScoreOf("stars", LeaderboardTimeScope.all), ScoreBook.ScoreOf("comfort", LeaderboardTimeScope.all)));
        Assert.Empty(game.Errors);
    }

    private void GetLicence()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.UI.HideWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);
        Core.UI.ShowWindow(WindowKeys.MainMenu);
    }

    private static int CountFound() => PickupCoinManager.Instance.Coins.Count(coin => coin is PersistentCoin { IsGone: true });

    private void DriveInto(PersistentCoin coin)
    {
        GameManager.Instance!.Vehicle!.Object.Get<Body>()!.Teleport(coin.Transform.Position + new Vector3(0, 0.4f, 0), Quaternion.Identity);
        game.StepSeconds(0.5f);
    }

    private void Tap(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            game.Input.Tap(key);
            game.Step(4);
        }
    }
}
