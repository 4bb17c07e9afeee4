using Kerbline.Content.Levels.Elements;
using TarvoGhost;
using VirovovIror.Cameras;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Tutorial;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels;

/// <summary>What a level can be made of, by the path that its records name. A new thing is a line here.</summary>
internal static class ElementTemplates
{
    /// <summary>Seconds after which a late driver loses points again.</summary>
    private const int LateStep = 10;

    public static IReadOnlyDictionary<string, Action<SceneObject>> All => new Dictionary<string, Action<SceneObject>>
    {
        ["Waypoint/Gate"] = Gates.Gate,
        ["Waypoint/Halt"] = ParkingPlaces.Halt,
        ["Waypoint/Bay"] = ParkingPlaces.Bay,
        ["Waypoint/BusStop"] = ParkingPlaces.BusStop,
        ["Finish/ParkingEasy"] = ParkingPlaces.EasyFinish,
        ["Finish/Parking"] = ParkingPlaces.Finish,
        ["Finish/LastStop"] = ParkingPlaces.LastStop,
        ["Finish/ParkingTrain"] = ParkingPlaces.TrainFinish,
        ["Finish/ParkingExact"] = ParkingPlaces.ExactFinish,
        ["Waypoint/Buoys"] = Buoys.Gate,
        ["Waypoint/Named"] = WorldWords.Gate,
        ["Waypoint/Group"] = root => root.Add<WaypointGroup>(),
        ["Finish/Zone"] = FinishZones.Build,
        ["Finish/Follow"] = root => root.Add<FollowVehicleFinish>(),
        ["Ghost/Drive"] = root => root.Add<GhostLevelElement>(),
        ["Ghost/Start"] = Zones.GhostStart,
        ["Obstacles/Cone"] = Cones.Counted,
        ["Obstacles/LooseCone"] = Cones.Loose,
        ["Obstacles/Fence"] = Barriers.Fence,
        ["Obstacles/Block"] = Barriers.Block,
        ["Obstacles/Sign"] = FallingSigns.Build,
        ["Obstacles/Barrier"] = EntryBarrier.Build,
        ["Obstacles/CarRoof"] = CarRoof.Build,
        ["Obstacles/Works"] = RoadWorks.Build,
        ["Obstacles/Crane"] = YardCrane.Build,
        ["Obstacles/ParkedCar"] = root => root.Add<ParkedCar>(),
        ["Rules/NoPenalties"] = Zones.NoPenalties,
        ["Rules/Blinkers"] = Zones.Blinkers,
        ["Rules/SpeedLimit"] = Zones.SpeedLimit,
        ["Rules/OpenLines"] = Zones.OpenLines,
        ["Rules/Clock"] = root => root.Add<ReducePointsInIntervalsV2>(clock => clock.reducePointsInterval = LateStep),
        ["Rules/Yard"] = Zones.Yard,
        ["Rules/Thaw"] = root => root.Add<ReducePointsInIntervals>(),
        ["Rules/Drift"] = DriftZones.Judge,
        ["Rules/StartLights"] = StartSequence.Build,
        ["Ground/Snow"] = SnowField.Build,
        ["Drift/Course"] = root => root.Add<DriftCourse>(),
        ["Drift/Boost"] = DriftZones.Boost,
        ["Drift/End"] = DriftZones.End,
        ["Cameras/" + ActionCameraTriggerController.InName] = CameraZones.Action,
        ["Cameras/" + ActionCameraTriggerController.OutName] = CameraZones.Action,
        ["Cameras/Turning"] = CameraZones.Turning,
        ["Effects/Fireworks"] = Fireworks.Build,
        ["Traffic/Routes"] = Streets.Routes,
        ["Traffic/Start"] = Streets.Start,
        ["Traffic/Slow"] = Zones.SlowTraffic,
        ["Signs/Speed"] = LevelSigns.Speed,
        ["Signs/Stop"] = LevelSigns.Stop,
        ["Signs/NoEntry"] = LevelSigns.NoEntry,
        ["Guide/FromStart"] = Zones.Guided<SetTargetOnVehicleLoaded>,
        ["Guide/AfterGates"] = Zones.Guided<SetTargetOnWaypointsFinish>,
        ["Lessons/Words"] = root => root.Add<ShowTutorialPopup>(),
        ["Lessons/Page"] = LessonParts.Page,
        ["Lessons/Reminder"] = LessonParts.Reminder,
        ["Lessons/Trigger"] = LessonParts.Trigger,
        ["Lessons/Speed"] = LessonParts.Speed,
        ["Lessons/Light"] = LessonParts.Light,
        ["Hints/Info"] = Zones.Hint,
        ["Hints/Look"] = root => root.Add<FirstLook>(),
        ["Hints/Words"] = WorldWords.InZone,
        ["People/Children"] = Figures.Children,
        ["People/Cake"] = Figures.Cake,
        ["People/Friend"] = Figures.Friend,
        ["People/Passengers"] = Figures.Passengers,
        ["Pickups/Coin"] = Coins.Coin
    }.AsReadOnly();

    /// <summary>What those things show, by full path.</summary>
    private static IReadOnlyDictionary<string, Action<SceneObject>> Signs => new Dictionary<string, Action<SceneObject>>
    {
        [Gates.Visual] = LitGate.Build,
        [GateSigns.Ring] = LitRing.Build,
        [GateSigns.Letter] = GateSigns.BuildLetter,
        [GateSigns.Column] = GateSigns.BuildColumn,
        [Buoys.Side] = Buoys.BuildSide,
        [Buoys.Frame] = Buoys.BuildFrame,
        [Buoys.Visual] = Buoys.BuildVisual,
        [FinishZones.Field] = FinishZones.BuildField,
        [ParkingPlaces.Area] = LitPlace.Build,
        [ParkingPlaces.Corner] = ParkingPlaces.BuildCorner,
        [ParkingPlaces.Frame] = ParkingPlaces.BuildFrame,
        [ParkingPlaces.Cone] = PointingCone.Build,
        [ParkingPlaces.Seconds] = HoldSign.Build
    }.AsReadOnly();

    public static void Register()
    {
        foreach (var (path, build) in All)
            Assets.RegisterTemplate(LevelDataManager.elementsResourcePath + path, build);

        foreach (var (path, build) in Signs.Concat(GateSigns.ArrowTemplates))
            Assets.RegisterTemplate(path, build);

        LessonGraphs.Register();
    }
}
