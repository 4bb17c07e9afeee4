using Kerbline.Content.Missions;
using Kerbline.Engine.Animation;
using VirovovIror;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.Tutorial.Behaviours;

namespace Kerbline.Content.Levels;

/// <summary>
/// Levels in which something happens when the player has done something. Each is a state graph: its states carry steps, and it goes on by
/// what the level, the rules and the controls tell it. A new one is a method and a line here.
/// </summary>
internal static class LessonGraphs
{
    private const string folder = "Lessons/";

    private static IReadOnlyDictionary<(string Pack, string Mission), Func<StateGraph>> All { get; } =
        new Dictionary<(string Pack, string Mission), Func<StateGraph>>
        {
            [("DrivingLicense", "level01")] = RollThenStop,
            [("DrivingLicense", "level02")] = LeftAndRight,
            [("DrivingLicense", "level05")] = () => Backing("lesson05Gate"),
            [("DrivingLicense", "level06")] = () => Backing("lesson06Gate"),
            [("DrivingLicense", "level08")] = TheTest,
            [("Halvesk_Trailer", "level04")] = () => Backing("trailer04Back"),
            [("Halvesk_Trailer", "level05")] = () => Backing("trailer05Back"),
            [("Halvesk_Night", "level02")] = FirstDrops,
            [("TavorenDocks_Truck", "level03")] = () => Backing("dock12Back")
        }.AsReadOnly();

    public static void Register()
    {
        foreach (var (level, make) in All)
            Assets.Register(PathOf(level), make);
    }

    public static TutorialConfigNode MakeSection() => new()
    {
        items = [.. All.Keys.Select(level => new TutorialEntry
        {
            id = PathOf(level), levelGroup = level.Pack, levelName = level.Mission, stateMachine = PathOf(level)
        })]
    };

    /// <summary>Somebody who sits in a car for the first time: only engine, pedals and wheel matter.</summary>
    private static StateGraph RollThenStop() => Make(
        State("Ready", () =>
        [
            new SetDisabledComforScoringTypes { speed = true, seatbelt = true, blinkers = true, engine = true },
            new DisableObjects { objectsToDisable = ["Speed switches"] },
            new SetResetCamera(),
            new ShowClickInfoEffect { gameObjectName = "Point Engine", objectIsDisabled = true, loop = true }
        ]),
        State("Rolling", () => [new SetResetCamera { enable = false }]),
        State("Gate", () => [new ShowInfoPopup { infoMessageKey = "lesson01Gate" }]),
        State("Too fast", () => [new ShowInfoPopup { infoMessageKey = "lesson01Fast" }]))
        .On("Ready", "Rolling", "Rolling").On("Rolling", "Gate", "Gate").On("Gate", "Fast", "Too fast");

    /// <summary>A light that has seen the driver becomes green; who does not wait hears of it.</summary>
    private static StateGraph LeftAndRight() => Make(
        State("Driving"),
        State("On red", () =>
        [
            new GiveComfortPoints { pointsType = ComfortPointsType.Crossroad, penalty = true },
            new ShowInfoPopup { infoMessageKey = "lesson02Red" }
        ]),
        State("On green", () => [new ShowInfoPopup { infoMessageKey = "lesson02Green" }]))
        .On("Driving", TutorialTriggers.TriggeredRed, "On red").On("Driving", TutorialTriggers.TriggeredGreen, "On green");

    /// <summary>Nobody shows the way.</summary>
    private static StateGraph TheTest() => Make(State("Driving", () => [new DisableGPSArrow()]));

    /// <summary>It begins to rain when the player is on his way, and stops before he parks.</summary>
    private static StateGraph FirstDrops() => Make(
        State("Dry", () => [new SetWeather { customStormSteering = true }]),
        State("Wet", () =>
        [
            new ConsumeTrigger { triggerName = TutorialTriggers.Wipers }, // he may have tried them on the dry road
            new SetWeather(),
            new StartRain { startRainTime = 0 },
            new ShowInfoPopup { infoMessageKey = "night02Way" },
            new ShowClickInfoEffect
            {
                gameObjectName = "Point Wipers", objectIsDisabled = true, loop = true, stopLoopAtExit = false,
                isInUse = () => PropertyKeys.Wipers.Value
            }
        ]),
        State("Wiping", () => [new HideClickInfoEffect { gameObjectName = "Point Wipers", objectIsDisabled = true }, new HideInfoPopup()]),
        State("Clear", () => [new FadeRain()]))
        .On("Dry", "OnTheWay", "Wet").On("Wet", TutorialTriggers.Wipers, "Wiping").On("", "NearlyThere", "Clear");

    /// <summary>How to back in stays written there until the vehicle stands in its place: whoever learns it needs the words meanwhile.</summary>
    private static StateGraph Backing(string words) => Make(
        State("On the way"),
        State("Backing", () => [new ShowInfoPopup { infoMessageKey = words, autoHide = false }]))
        .On("On the way", "Backing", "Backing");

    private static string PathOf((string Pack, string Mission) level) => $"{folder}{level.Pack}/{level.Mission}";

    private static GraphState State(string name, Func<IReadOnlyList<StateBehaviour>>? steps = null) => new(name) { Behaviours = steps };

    /// <summary>Rests until the run begins; the first state follows then.</summary>
    private static StateGraph Make(params GraphState[] states) => new()
    {
        States = [State("Waiting"), .. states],
        Transitions = [new("Waiting", states[0].Name, [new(TutorialTriggers.Reset, Comparison.Triggered)])]
    };

    /// <param name="graph">Gets one more way.</param>
    /// <param name="from">Empty: from any state.</param>
    /// <param name="trigger">What has to happen.</param>
    /// <param name="to">Name of a state.</param>
    private static StateGraph On(this StateGraph graph, string from, string trigger, string to) => new()
    {
        States = graph.States,
        Transitions = [.. graph.Transitions, new(from, to, [new(trigger, Comparison.Triggered)])]
    };
}
