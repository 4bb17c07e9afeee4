using DataManagement;
using Kerbline.Engine.Hosting;
using Velmorin.Serialization.Json;
using Velmorin.UI.DefinedWindows;
using Velmorin.Utility;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;

namespace Kerbline.Game.Tests.Levels;

/// <summary>The started game with two small sceneries, a box that stands for the vehicle, and levels made by the test.</summary>
internal sealed class LevelRun : IDisposable
{
    private const string config =
        """
        {
          'AudioNode': { 'audioData': [
            { 'key': 'MenuMusic', 'pathToAudioFile': 'music' },
            { 'key': 'gainComfortPoints', 'pathToAudioFile': 'music' },
            { 'key': 'loseComfortPoints', 'pathToAudioFile': 'music' },
            { 'key': 'seatbeltAlarm', 'pathToAudioFile': 'music' },
            { 'key': 'song', 'pathToAudioFile': 'music', 'type': 1, 'additionalData': { 'defaultPitch': 1 } } ] },
          'states': {
            'initialState': 'menu',
            'states': [
              { 'type': 'VirovovIror.States.MenuState', 'key': 'menu',
                'scenes': ['menu'], 'automaticallyHideLoadingWindow': false },
              { 'type': 'VirovovIror.States.GameplayState', 'key': 'gameplay',
                'scenes': ['game'], 'automaticallyHideLoadingWindow': false }
            ]
          },
          'virovovIror_difficulties': { 'items': [ { 'id': 'Normal' }, { 'id': 'Easy', 'parameters': { 'timeMultiplier': 1.5 } },
            { 'id': 'Hard', 'parameters': { 'timeMultiplier': 0.5 } } ] },
          'virovovIror_levelGroups': { 'items': [ { 'id': 'Yard_Car' } ] },
          'virovovIror_vehiclesInfo': { 'items': [ { 'id': 'Box', 'vehicleType': 1 } ] },
          'virovovIror_missions': { 'MissionPacks': [
            { 'PackName': 'Yard_Car', 'Missions': [
              { 'missionName': 'level01', 'sceneryName': 'Yard' },
              { 'missionName': 'level02', 'sceneryName': 'Yard' },
              { 'missionName': 'level03', 'sceneryName': 'Field' } ] },
            { 'PackName': 'Field_Car', 'Missions': [ { 'missionName': 'level01', 'sceneryName': 'Field' } ] }
          ] }
        }
        """;

    /// <param name="rules">Null: the clock counts up and ends nothing.</param>
    /// <param name="userFolder">Null: a fresh one.</param>
    public LevelRun(GameConfig? rules = null, string? userFolder = null)
    {
        Host = new HeadlessHost(new HostOptions { UserFolder = userFolder });
        if (rules != null)
            Assets.Register(GameConfigDataManager.pathBase, () => Serializer.Serialize(rules)!);

        LayerNames.Define();
        ReflectionUtility.Include(typeof(GameManager).Assembly);
        TestContent.Register();
        Core.Config = Json.GetContainerFromJson(config.Replace('\'', '"'), "test.json");
        Core.Initialize();
        Assert.True(Host.StepUntil(() => Core.States.Active.Key == "menu", limit: 5), "The menu never came.");
        ((DefinedWindows)Core.UI.DefinedWindows).MessageDialog = Dialog;
    }

    public HeadlessHost Host { get; }

    /// <summary>What the player was told.</summary>
    public TestDialog Dialog { get; } = new();

    public GameManager Level => GameManager.Instance!;

    public IReadOnlyList<JournalLine> Errors => Host.Errors;

    /// <summary>Chooses a mission of the configured packs, as a menu does.</summary>
    public static void Choose(string mission, string pack = "Yard_Car", string vehicle = "Box")
    {
        var chosen = Core.Config.GetDeserializedContainer<MissionPacksConfigNode>(MissionPacksConfigNode.configKey)
            .GetMissionPackByName(pack)!;
        GameplaySettings.MissionPack.Value = chosen;
        GameplaySettings.Mission.Value = chosen.Missions![chosen.GetMissionIndex(mission)];
        GameplaySettings.VehicleId.Value = vehicle;
        GameplaySettings.Difficulty.Value = "Normal";
    }

    /// <summary>From the menu, or from a running level, to the first frame of play.</summary>
    public void Play(string mission, string pack = "Yard_Car")
    {
        Choose(mission, pack);
        LevelLoader.LoadLevel();
        Host.Step(2); // a level that runs already is left first
        WaitFor(GameState.Playing);
    }

    public void WaitFor(GameState state) => Assert.True(
        Host.StepUntil(() => GameManager.Instance?.GameState == state, limit: 10),
        $"The level never came to {state}, it is {GameManager.Instance?.GameState}. {string.Join('\n', Errors)}");

    public void WaitForMenu() => Assert.True(
        Host.StepUntil(() => Core.States.Active.Key == "menu" && !Core.States.IsSwitchingState, limit: 10),
        "The game never came back to the menu.");

    public void Dispose() => Host.Dispose();
}
