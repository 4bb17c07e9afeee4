/*
 * Checks what lasts from one run of the game to the next by starting it several times on the same
 * user folder. Open starts a run and returns it with the main menu standing, and disposing of it
 * ends that run. The using blocks therefore set the order: a run must be over before the next
 * begins, since they share the folder and statics such as Core and PropertyKeys. Some tests also
 * damage, replace or block the saved files between runs or before the first.
 */
using Kerbline.Content.Screens;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Settings;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using OBRIN;
using TarvoStore;
using Velmorin.Data.Bindings;
using Velmorin.Data.Preferences;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

public sealed class WhatIsSaved : IDisposable
{
    /// <summary>
    /// A new folder for each test, so no run finds what another test has saved. The games are
    /// disposed of when the test method ends, before Dispose deletes the folder under them.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-saved-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void SettingsAreOnDiskAsSoonAsTheyClose()
    {
        string file = Path.Combine(folder, "settings.json");
        using var game = Open();
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.StepSeconds(1);
        // Writes out whatever is still waiting to be saved, so that the difference found below
        // comes from the changed setting and not from something older.
        Core.Data.SaveAll();
        string before = File.ReadAllText(file);

        PropertyKeys.MphSpeedUnit.Value = !PropertyKeys.MphSpeedUnit.Value;
        Core.UI.HideWindow(WindowKeys.Settings);
        game.StepSeconds(1);
        Assert.NotEqual(before, File.ReadAllText(file));
    }

    [Fact]
    public void TheWayToSteerWithFingersStays()
    {
        using (Open())
            SteeringOptionsManager.SavedType = SteeringOptionsManager.RimType;

        using var next = Open();
        Core.UI.ShowWindow(WindowKeys.Settings);
        next.StepSeconds(1);
        var settings = Core.UI.GetWindow<SettingsWindow>()!.Object;
        var way = settings.GetInChildren<TouchWay>(inactiveToo: true)!;
        settings.Get<Pages>()!.Turn(1);
        // The choice of steering lies on a page that is hidden at first, hence the search through
        // inactive objects. The toggle turned on is that of the one page that contains it; Single
        // throws if there is not exactly one.
        settings.GetAllInChildren<ShownWhileOn>(inactiveToo: true).Single(page => way.Transform.IsBelow(page.target.Transform)).Object.Get<Toggle>()!.isOn = true;
        next.Step(3);
        // Ways and choices run in parallel, so the index of the choice that is on gives the way it
        // stands for.
        Assert.Equal(SteeringOptionsManager.RimType, way.ways[Array.FindIndex(way.choices, choice => choice.isOn)]);
    }

    /// <summary>Older versions had a switch for it, under two names.</summary>
    [Theory]
    [InlineData("viewLooksBack")]
    [InlineData("viewFromAbove")]
    public void WhoeverWantedNoOtherViewInReverseHasNoneAfterAnUpdate(string key)
    {
        using (Open())
        {
            // Makes the data look like that of an older version: the present key is gone and the
            // old switch is off. The second run must turn this into FromBehind. The third must
            // keep the later choice, although the old switch may still be there.
            Core.Data.RemoveProperty(PropertyKeys.ReverseView.Key);
            Core.Data.SetPropertyValue(key, false, Persistence.LocalName);
        }

        using (Open())
        {
            Assert.Equal((int)ReverseView.FromBehind, PropertyKeys.ReverseView.Value);
            PropertyKeys.ReverseView.Value = (int)ReverseView.FromAbove;
        }

        using (Open())
            Assert.Equal((int)ReverseView.FromAbove, PropertyKeys.ReverseView.Value);
    }

    [Fact]
    public void TheViewInReverseStays()
    {
        using (var game = Open())
        {
            // The choices stand in the order of the ReverseView values, so a value serves as the
            // index of its button.
            Assert.True(game.Input.Click(ShowViews(game).choices[(int)ReverseView.FromFront].Object));
            game.Step(3);
            Assert.Equal((int)ReverseView.FromFront, PropertyKeys.ReverseView.Value);
        }

        using var next = Open();
        Assert.True(ShowViews(next).choices[(int)ReverseView.FromFront].isOn);

        static ChoiceGroup ShowViews(HeadlessHost game)
        {
            Core.UI.ShowWindow(WindowKeys.Settings);
            game.WaitForWindow(WindowKeys.Settings);
            return Core.UI.GetWindow<SettingsWindow>()!.Object.GetInChildren<IntPropertyValueBinding>()!.Object.Get<ChoiceGroup>()!;
        }
    }

    [Fact]
    public void WhoQuitsWhileHisWinIsStillShownHasWon()
    {
        using (var game = Open())
        {
            GameplaySettings.Choose("DrivingLicense", "level01");
            LevelLoader.LoadLevel();
            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            HalveskCommands.EndGame();
            // Disposed of inside the block, so that errors which arise on quitting are caught by
            // the check after it. The using then disposes of it a second time.
            game.Dispose();
            Assert.Empty(game.Errors);
        }

        using var next = Open();
        Assert.InRange(LevelScoreDataManager.Instance.LoadScoresForMissionPack("DrivingLicense", Difficulty.Normal)[0].StarCount, 1, 3);
        // Compares the pair as a whole: coins or experience alone are enough to pass, and only a
        // win that brought neither fails.
        Assert.NotEqual((0, 0), (Core.Store.GetCurrencyCount(), PropertyKeys.Experience.Value));
    }

    /// <summary>He closed the window while his points were counted, and the next day another vehicle stood in the menu without a word.</summary>
    [Fact]
    public void AVehicleThatCameWithARankIsPresentedAtTheNextStart()
    {
        using (Open())
        {
            // One rank below the price of the vehicle; the experience added next is just enough
            // for one more rank. The vehicle thus comes with that rank, and the run ends before it
            // can be presented.
            Core.Store.SetCurrencyCount(StoreKeys.Rank, Core.Store.GetItemCurrencyCost("vehicle02", StoreKeys.Rank) - 1);
            var experience = Core.GetModule<ExperienceModule>()!;
            experience.AddExperience(experience.GetExperienceForNextLevel());
        }

        using (var next = Open())
            Assert.True(next.StepUntil(() => Core.UI.GetWindow<NewCarModal>() is { IsVisible: true }, limit: 5));

        using var last = Open();
        last.StepSeconds(2);
        Assert.True(Core.UI.GetWindow<NewCarModal>() is { IsHidden: true }); // once
    }

    [Fact]
    public void TheFaceOfWhoClosesTheGameWhileHeChoosesIsHis()
    {
        VanityItem wanted;
        using (var game = Open())
        using (new LocalService())
        {
            LocalService.Announce();
            Assert.True(game.StepUntil(() => Core.UI.GetWindow<PersonalizationWindowControl>() != null, limit: 10));
            var page = Core.UI.GetWindow<PersonalizationWindowControl>()!;
            page.Show();
            game.StepSeconds(1);
            // A face that may be chosen and is not the present one, as otherwise the check would
            // pass without anything being saved.
            wanted = Betting.config.avatarsGroup.items.First(face => face.isAvailable && face.id != page.avatarsScroller.chosenVanityItem!.id);
            // The face is only brought into view and nothing confirms it. Closing the game here
            // has to be enough to keep it.
            page.avatarsScroller.ShowSelectedItem(wanted);
            game.Dispose();
            Assert.Empty(game.Errors);
        }

        using var next = Open();
        Assert.Equal(wanted.id, VanityItemsManager.GetCurrentlySavedPlayerAvatarVanityItem()!.id);
    }

    /// <summary>He was called away while an opponent was looked for.</summary>
    [Fact]
    public void AClipThatHasPaidADuelCountsAtTheNextStart()
    {
        // Leaves a stake marked as paid when the run ends. The next run must still be able to pay
        // that stake, which can be had for a clip.
        using (Open())
            BettingManager.paidStake = Betting.config.stakeLevels.Find(stake => stake.isAvailableByVideoAd)!.levelId;

        using var next = Open();
        Assert.True(BettingManager.CanPay(Betting.config.stakeLevels.Find(stake => stake.isAvailableByVideoAd)!));
    }

    [Fact]
    public void WhoeverLosesPowerBeforeHisLicenceIsToldReadsOfItAtTheNextStart()
    {
        using (Open())
        {
            var experience = Core.GetModule<ExperienceModule>()!;
            experience.AddExperience(experience.GetExperienceForNextLevel());
        }

        using (var next = Open())
        {
            Assert.True(next.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 5));
            // The message is left on the screen for a second and never answered. Having been shown
            // is enough, so the last run must not repeat it.
            next.StepSeconds(1);
        }

        using var last = Open();
        last.StepSeconds(3);
        Assert.False(Core.UI.DefinedWindows.MessageDialog.IsVisible); // once
    }

    /// <summary>All towns were his before, and his first rank came from a match.</summary>
    [Fact]
    public void WhoeverHasBoughtAllTownsIsToldOfNoLicence()
    {
        using var game = Open();
        // The towns have to be there before the rank: the licence counts as new or not at the
        // moment the first rank is reached.
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        var experience = Core.GetModule<ExperienceModule>()!;
        experience.AddExperience(experience.GetExperienceForNextLevel());
        Assert.Equal((1, false), (experience.GetCurrentLevel(), ExperienceModule.IsLicenceNew.Value));
    }

    /// <summary>The program may die right after the payment.</summary>
    [Fact]
    public void AMissionIsOpenAsSoonAsItIsPaid()
    {
        // Counted from one, as in the menu; Stored takes one off for the list, so mission 6 is at
        // index 5.
        const int mission = 6;
        string file = Path.Combine(folder, "settings.json");
        byte[] saved;
        using (var game = Open())
        {
            Core.Store.SetCurrencyCount(5000);
            GameplaySettings.Choose("Halvesk_Car", "level01");
            var results = LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", ItemsGroup<Difficulty>.DefaultID!);
            // Stores the results under a vehicle that does not exist, which must not keep the
            // unlocked mission from being saved and found again.
            LevelScoreDataManager.Instance.SaveModeScores(results, "Halvesk_Car", ItemsGroup<Difficulty>.DefaultID!, "a vehicle that is gone");
            UnlockLevel.Instance!.OpenMenu(mission, autoLoadAfterUnlock: false);
            game.StepSeconds(1);
            Assert.Equal(LevelState.Locked, Stored(mission).LevelState);
            UnlockLevel.Instance.UnlockWithCoins();
            UnlockLevel.Instance.UnlockWithCoins(); // a double click
            // Taken right after the payment, before closing the game can write anything more. Put
            // back below, it gives the next run just what a sudden end would have left.
            saved = Files.Read("settings.json")!;
        }

        File.WriteAllBytes(file, saved);
        using var next = Open();
        // One price is gone and not two, although the payment was asked for twice.
        Assert.Equal(5000 - Core.Store.GetItemCurrencyCost(StoreKeys.SkipLevel), Core.Store.GetCurrencyCount());
        Assert.Equal(LevelState.Unlocked, Stored(mission).LevelState);

        static LevelScoreData Stored(int mission) =>
            LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", ItemsGroup<Difficulty>.DefaultID!)[mission - 1];
    }

    /// <summary>Folders are where the files should be: nothing can be written, as on a full disk.</summary>
    [Fact]
    public void WhoCannotSaveIsToldAndStillHasAWayBack()
    {
        Directory.CreateDirectory(Path.Combine(folder, "settings.json"));
        Directory.CreateDirectory(Path.Combine(folder, "stations.m3u"));
        using var game = Open();
        Assert.True(game.StepUntil(() => Prefs.CannotSave));

        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => Core.UI.GetWindow(WindowKeys.Quit)?.IsVisible == true, limit: 5));
        Assert.Equal(Core.Locale.GetString("quitUnsaved"), QuitText());

        // The way to the settings file is free again, and the game has to notice it by itself
        // within the limit. The text of the question must then change while its window is still
        // open.
        Directory.Delete(Path.Combine(folder, "settings.json"));
        Assert.True(game.StepUntil(() => !Prefs.CannotSave, limit: 20));
        game.Step(2);
        Assert.Equal(Core.Locale.GetString("quitText"), QuitText());
    }

    [Theory]
    [InlineData("lossLastPlay", "settings.json")]
    [InlineData("lossEverything", "settings.json", "settings.good.json")]
    public void WhoHasLostSomethingIsTold(string text, params string[] damaged)
    {
        // A first run leaves intact files behind to be damaged. With settings.json alone broken,
        // settings.good.json still stands and only the last play is lost; with both broken,
        // everything is.
        Open().Dispose();
        foreach (string file in damaged)
            File.WriteAllText(Path.Combine(folder, file), "{");

        using var game = Open();
        Assert.True(game.StepUntil(() => Core.UI.GetWindows<MessageWindow>().Any(window => window.IsVisible), limit: 5));
        Assert.Equal(Core.Locale.GetString(text), Core.UI.GetWindows<MessageWindow>().Single(window => window.IsVisible).message.Text);
        game.StepSeconds(1);
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(2);
        Assert.Equal(WindowKeys.MainMenu, Core.UI.GetCurrentFocusedWindow()?.Key); // once
    }

    private static string QuitText() => World.Find<SavedText>()!.Object.Get<Label>()!.Text;

    /// <summary>
    /// Starts a run on the folder of the test and waits until the main menu is visible, so callers
    /// can use the game at once. The caller owns the host and must dispose of it before opening the
    /// next.
    /// </summary>
    private HeadlessHost Open()
    {
        var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.UI.GetWindow(WindowKeys.MainMenu)?.IsVisible == true));
        return game;
    }
}
