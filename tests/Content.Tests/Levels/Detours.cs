using GameStateRecording;
using Kerbline.Content.Matches;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Tests.Matches;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using OBRIN;
using TarvoStore;
using Velmorin.Networking.Rooms;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Whatever a player does before a mission, it begins, drives, crashes, rests and ends as if he had come directly.</summary>
public sealed class Detours : IDisposable
{
    private const string screens = "Core UI/Canvas main/SafeArea/";
    private const string display = $"{screens}Instruments/Content/Held #";

    /// <summary>Beginnings of what may differ, each with its reason.</summary>
    private static readonly string[] mayDiffer =
    [
        "LevelStartCause", "WhereIsButton", "HasLevelToContinue", "MatchesTotal", // told in reports
        "Experience", "RankDisplay", $"{screens}MiscHUD", // earned on the way
        $"{screens}EndScreenWindow/Held #.# #.#/Won/Rank", $"{screens}Pause/Held # # #/Stand/Mission/Pack stars", // the same
        "HasStoppedInReverse", "HasLookedAside", "HasBackedTrailer", "SignalledTurns", $"{display}.# # #/Row/Hint", // learned on the way
        "Radio ", $"{display}.# #/Car switches/Radio/Icon", $"{display} # #/Song", // songs go on
        $"{screens}Pause/Held # #/Row/Text", // the time of day
        $"{screens}LightState/Content/Near ElementGroup", $"{display}.# #.# #/Messages/Message", // empty
        "Pointing arrow Transform", "Pointing arrow/Arrow Transform", // too small to be seen until it is wanted
        "Velmorin.Audio.", // speakers take turns
        "Traffic/", "Map plane/Vehicle", "Birds ", // SameTraffic looks at the streets
        "PluginManagerStuff/", // comes some seconds after the game
    ];

    private readonly DuelRun duels = new();
    private readonly HeadlessHost game;
    private readonly DrivenLevel run;
    private string mission = "";

    public Detours()
    {
        (game, run) = (duels.Game, new DrivenLevel(duels.Game));
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
    }

    public void Dispose() => duels.Dispose();

    /// <summary>On a road, and beside the roads, where less begins anew by itself; or others that the variable MISSIONS names.</summary>
    public static TheoryData<string> Missions =>
        [.. (Environment.GetEnvironmentVariable("MISSIONS") ?? "Halvesk_Car/level03,DrivingLicense/level02").Split(',')];

    [Theory]
    [MemberData(nameof(Missions))]
    public void LeaveNothingBehind(string mission)
    {
        this.mission = mission;
        (string Name, Action Go)[] detours =
        [
            ("a lesson", () => Drive("DrivingLicense/level01")),
            ("a lesson that was left", () => Drive("DrivingLicense/level01", seconds: 1)),
            ("a bus", () => Drive("Halvesk_Bus/level01", seconds: 20)),
            ("a trailer", () => Drive("Halvesk_Trailer/level01", seconds: 20)),
            ("rain by night", () => Drive("Halvesk_Night/level02", seconds: 40)),
            ("snow", () => Drive("WinterHills_Drift/level01", seconds: 10)),
            ("a free drive", () => run.Change("Halvesk_FreeRoam/level01")),
            ("a rewind", Rewind),
            ("a defeat", Lose),
            ("each setting", SwitchAll),
            ("a minimised window", Minimise),
            ("the menu", ToMenu),
            ("the garage", VisitGarage),
            ("a match", Match),
            ("a duel", Duel),
        ];

        run.Change(mission);
        run.Drive(); // his best drive goes beside him from now on
        var direct = Look();
        var restless = new HashSet<string>(); // also between equal ways
        for (int again = 1; again <= 2; again++)
        {
            game.StepSeconds(again * 2.3f);
            restless.UnionWith(Differences(direct, Look()).Select(difference => difference.Name));
        }

        var found = new List<string>();
        foreach (var (name, go) in detours)
        {
            go();
            found.AddRange(Differences(direct, Look())
                .Where(one => !restless.Contains(one.Name) && !mayDiffer.Any(known => one.Name.StartsWith(known, StringComparison.Ordinal)))
                .Select(one => $"After {name} {one.Both}"));
        }

        Assert.True(found.Count == 0, string.Join('\n', found));
        Assert.Empty(game.Errors);
    }

    private static IEnumerable<(string Name, string Both)> Differences(Appearance[] direct, Appearance[] later) =>
        direct.Zip(later).SelectMany(pair => pair.First.Unlike(pair.Second)).DistinctBy(difference => difference.Name);

    /// <summary>The moments of one drive.</summary>
    private Appearance[] Look()
    {
        var moments = new List<Appearance>();
        run.Change(mission);
        Note(2);
        run.Drive(limit: 12);
        Note(0);
        GameManager.Instance!.CallCrashHandling(CrashHandling.CrashContext.CruelCrash);
        Note(2);
        GameStateRecorder.Instance!.SetTime(3);
        GameStateRecorder.Instance.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        Note(2);
        game.Input.Tap(Keys.Escape);
        Note(1.5f);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(5);
        PropertyKeys.Experience.Value = 0; // a new rank would be celebrated
        HalveskCommands.EndGame();
        Note(10);
        return [.. moments];

        void Note(float seconds)
        {
            game.StepSeconds(seconds);
            moments.Add(new Appearance());
        }
    }

    private void Drive(string other, float seconds = 360)
    {
        run.Change(other);
        run.Drive(limit: seconds);
    }

    private void Rewind()
    {
        Drive(mission, seconds: 10);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        game.Step(5);
        recorder.SetTime(5);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.BulletTime);
        game.StepSeconds(0.3f);
    }

    private void Lose()
    {
        Drive(mission, seconds: 4);
        ComfortPoints.Instance!.currentPoints = -100;
        ComfortPoints.Instance.DecreasePoints(ComfortPointsType.Crash);
        game.StepSeconds(6);
    }

    /// <summary>There and back.</summary>
    private void SwitchAll()
    {
        run.Change(mission);
        foreach (var field in typeof(PropertyKeys).GetFields())
        {
            object key = field.GetValue(null)!;
            var value = key.GetType().GetProperty("Value")!;
            object? old = value.GetValue(key);
            object? other = old switch { bool on => !on, int number => number + 1, float number => 0.1f + number / 2, _ => null };
            if (other == null)
                continue;

            value.SetValue(key, other);
            game.Step(10);
            value.SetValue(key, old);
            game.Step(10);
        }
    }

    private void Minimise()
    {
        Drive(mission, seconds: 5);
        game.Input.Minimize(true);
        game.StepSeconds(2);
        game.Input.Minimize(false);
        game.StepSeconds(2);
    }

    private void ToMenu()
    {
        CommonCommands.SwitchState(StateKeys.Menu);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);
    }

    private void VisitGarage()
    {
        ToMenu();
        Core.UI.GetWindow<NewMenuWindow>()!.OpenGarage();
        game.StepSeconds(3);
        game.Input.Tap(Keys.Right);
        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
    }

    private void Match()
    {
        ToMenu();
        StraightIntoMatch.Begin(new StartChoice { Match = true });
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted));
        game.StepSeconds(5);
        ToMenu();
        RoomSeats.Take = RoomSeats.AtService;
    }

    private void Duel()
    {
        ToMenu();
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(game.StepUntil(() => duels.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(duels.Found!);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Drive();
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        game.StepSeconds(3);
    }
}
