using Kerbline.Content.Levels;
using Kerbline.Content.Levels.Elements;
using VirovovIror.Cameras;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Missions;

/// <summary>
/// A mission as its author writes it: where the drive begins, through which gates it leads, where it ends, and what stands beside
/// the way. One sentence each, in order of driving.
/// </summary>
/// <param name="target">Seconds that a good driver needs; 0: there is no hurry.</param>
internal sealed class LevelPlan(int target)
{
    /// <summary>Metres between a gate and its cones.</summary>
    private const float coneDistance = 0.2f;

    /// <summary>Metres before a gate at which its hint comes, and the width of road that it covers.</summary>
    private const float hintDistance = 8;
    private const float hintWidth = 8;
    private const float streetWidth = 16; // both ways, from the middle of either lane

    private readonly LevelData level = new() { Settings = { TargetTime = target == 0 ? -1 : target } };
    private readonly List<Place> way = [];
    private int gates;
    private Place? end;

    public LevelPlan Start(Place at)
    {
        way.Add(at);
        return Put("Player/Car", at);
    }

    /// <summary>The next gate.</summary>
    /// <param name="at">Its middle, looking the way one drives through.</param>
    /// <param name="width">Metres, between cones; 0: without cones, over the whole lane.</param>
    /// <param name="look">Only seen where no arrows on the road stand for it.</param>
    /// <param name="length">Metres along the way in which it counts, for whoever stops there. Its light stands in the middle.</param>
    public LevelPlan Gate(Place at, float width = 4.5f, WaypointVisualType look = WaypointVisualType.Default, float length = 1)
    {
        bool hasCones = width > 0;
        PutGate(at, hasCones ? width : Gates.Size.X, look, length);
        return hasCones ? Cones(at.Beside(-width / 2 - coneDistance), at.Beside(width / 2 + coneDistance)) : this;
    }

    /// <summary>A gate without cones over the whole entry of a car park or yard: long vehicles come in where they have swung out to.</summary>
    public LevelPlan Enter(Town town, string lot) => PutGate(town.Into(lot), town.EntryWidth(lot));

    /// <summary>The same anywhere in a yard, or where the plan of the town has only a gap in the fence.</summary>
    /// <param name="at">Its middle, looking the way one drives through.</param>
    /// <param name="width">Metres.</param>
    public LevelPlan Enter(Place at, float width) => PutGate(at, width);

    /// <summary>A gate with words over it.</summary>
    /// <param name="text">Key.</param>
    /// <param name="at">See <see cref="Gate"/>.</param>
    public LevelPlan NamedGate(string text, Place at)
    {
        way.Add(at);
        return Put("Waypoint/Named", at, ("index", gates++), ("message", text)).Cones(at.Beside(-3.2f), at.Beside(3.2f));
    }

    /// <summary>A gate of two buoys, for quays and ramps.</summary>
    public LevelPlan Buoys(Place at) => Put("Waypoint/Buoys", at, ("index", gates++));

    /// <summary>Gates may be skipped: reaching the next one is enough.</summary>
    public LevelPlan MayPassGates() => Put("Waypoint/Group", new Place(0, 0), ("visitMode", VisitMode.OrderedAllowSkipping), ("showWaypointsAhead", 2));

    /// <summary>The arrows lead to a place of its own: from the start until a gate is done, or once all gates are.</summary>
    /// <param name="at">On a road, or beside it.</param>
    public LevelPlan LeadTo(Place at, bool afterGates = false) => Put(afterGates ? "Guide/AfterGates" : "Guide/FromStart", at);

    /// <summary>For long vehicles: where they have to swing out over the solid middle of a road on the shortest way, it costs nothing.</summary>
    /// <param name="town">Where they drive.</param>
    /// <param name="spots">See <see cref="Town.Way"/>.</param>
    public LevelPlan Swing(Town town, params string[] spots)
    {
        foreach (var line in town.LinesAtTurns(spots))
            Put("Rules/OpenLines", line, new Vector3(1, 1, 16));

        return this;
    }

    /// <summary>Gates without cones, one after the other.</summary>
    public LevelPlan Through(IEnumerable<Place> places)
    {
        foreach (var place in places)
            Gate(place, width: 0);

        return this;
    }

    /// <summary>A place on the way in which the vehicle has to stand for a while.</summary>
    /// <param name="at">Looking the way the vehicle has to look.</param>
    /// <param name="seconds">How long.</param>
    /// <param name="kind">"Halt" at a kerb, "Bay" for one that must be met.</param>
    public LevelPlan Hold(Place at, float seconds, string kind = "Halt") => Put(
        "Waypoint/" + kind, at,
        ("index", gates++), ("checkpointTime", seconds), ("requiredPrecision", kind == "Halt" ? 0.9f : 0.6f));

    /// <summary>A stop at which a bus opens its doors.</summary>
    /// <param name="at">Looking the way the bus has to look.</param>
    /// <param name="time">Seconds from the stop before.</param>
    public LevelPlan BusStop(Place at, float time) => Put("Waypoint/BusStop", at, ("index", gates++), ("time", time));

    /// <summary>Who comes aboard during the last hold or stop.</summary>
    /// <param name="who">"Children", "Passengers" or "Cake".</param>
    /// <param name="at">Looking at the vehicle, 1.3 m from it.</param>
    public LevelPlan Boarding(string who, Place at) => Put("People/" + who, at, ("stop", gates - 1));

    public LevelPlan Cones(params ReadOnlySpan<Place> places) => PutAll("Obstacles/Cone", places);

    /// <summary>The middle of each body stands at its place.</summary>
    public LevelPlan ParkedCars(params ReadOnlySpan<Place> places) => PutAll("Obstacles/ParkedCar", places);

    /// <summary>A hint that comes shortly before a place is reached.</summary>
    /// <param name="text">Key.</param>
    /// <param name="before">The place.</param>
    /// <param name="keepsLeft">Only for those who drive on that side; null: for all.</param>
    /// <param name="width">Metres that it covers; more in a yard, where nobody keeps to a lane.</param>
    public LevelPlan Hint(string text, Place before, bool? keepsLeft = null, float width = hintWidth) => Put(
        "Hints/Info", before.Beside(0, -hintDistance), new Vector3(width, 1, 1),
        ("info", text), ("showOnLeftHandTraffic", keepsLeft != false), ("showOnRightHandTraffic", keepsLeft != true));

    /// <summary>Tells the lesson of the level that the player comes here, see <see cref="LessonGraphs"/>.</summary>
    /// <param name="trigger">What it waits for.</param>
    /// <param name="before">The place.</param>
    public LevelPlan Tells(string trigger, Place before) => Put(
        "Lessons/Trigger", before.Beside(0, -hintDistance), new Vector3(hintWidth, 1, 1), ("triggerName", trigger));

    /// <summary>Children play here: a sign of 20 km/h for the player, and the others keep to it, too.</summary>
    /// <param name="from">On a straight lane; the sign stands here.</param>
    /// <param name="to">Farther along it.</param>
    public LevelPlan SlowStreet(Place from, Place to)
    {
        const int limit = 20; // km/h, as the traffic drives there
        float length = Vector3.Distance(from.Position, to.Position);
        var (middle, size) = (from.Beside(0, length / 2), new Vector3(streetWidth, 1, length));
        return Put("Signs/Speed", from, ("speed", limit))
            .Put("Rules/SpeedLimit", middle, size, ("speed", limit))
            .Put("Traffic/Slow", middle, size);
    }

    /// <summary>The place to park in, looking the way the vehicle has to look. The drive ends when it has stood there for two seconds.</summary>
    public LevelPlan Finish(Place at, string kind = "Parking")
    {
        end = at;
        return at.IsBackwards ? Put("Finish/" + kind, at, ("isBackwards", true)) : Put("Finish/" + kind, at);
    }

    /// <summary>In place of a finish to park in: a field that one only has to reach. The last drift ends there, and ice, poles and guests mark the whole way.</summary>
    public LevelPlan End(Place at) => Put("Drift/Course", new Place(0, 0, Height: at.Height), ("way", DriftCourse.Write([.. way, at])))
        .Put("Drift/End", at, new Vector3(9, 1, 9)).Finish(at, "Zone");

    /// <summary>At the beginning the view turns to the place to park in. For places that are seen from the start.</summary>
    public LevelPlan ShowPlace() => end is { } place ? Put("Hints/Look", place) : this;

    /// <summary>Fireworks for whoever arrives. Levels that are the last of their pack get them by themselves.</summary>
    public LevelPlan Celebrate() => end is { } place ? Put("Effects/Fireworks", place, ("posX", 0f), ("posY", 0f), ("posZ", 0f)) : this;

    /// <summary>Slides are scored. For packs whose <see cref="Missions.PackPlan.Scoring"/> says so.</summary>
    public LevelPlan Drifts() => Put("Rules/Drift", new Place(0, 0));

    /// <summary>Three lamps hold the car at the start.</summary>
    public LevelPlan Countdown() => Put("Rules/StartLights", new Place(0, 0));

    /// <summary>A field in which slides count twice.</summary>
    /// <param name="at">Its middle.</param>
    /// <param name="width">Metres.</param>
    /// <param name="length">Metres.</param>
    public LevelPlan Boost(Place at, float width, float length) =>
        Put("Drift/Boost", at, new Vector3(width, 1, length), ("additionalMultiplierValue", 2f));

    /// <summary>Boards with arrows that fall over when they are touched.</summary>
    public LevelPlan Signs(params ReadOnlySpan<Place> places) => PutAll("Obstacles/Sign", places);

    /// <summary>A bay that is being repaired.</summary>
    /// <param name="bay">Its middle, looking away from those who come in.</param>
    /// <param name="width">Metres between the boards at its sides.</param>
    public LevelPlan Works(Place bay, float width = 1.9f)
    {
        const float reach = 1.3f;
        TransformValue[] boards =
        [
            new(new Vector3(0, 0, -reach), Vector3.Zero, new Vector3(width / 2, 1, 1)),
            new(new Vector3(-width / 2, 0, 0), new Vector3(0, 90, 0), Vector3.One), new(new Vector3(width / 2, 0, 0), new Vector3(0, 90, 0), Vector3.One)
        ];
        return Put("Obstacles/Works", bay, ("childrenTransforms", boards));
    }

    /// <summary>A roof over three bays.</summary>
    /// <param name="bay">The middle one, looking out of it.</param>
    public LevelPlan Roof(Place bay) => Put("Obstacles/CarRoof", bay.Beside(0, -2.9f));

    /// <summary>A crane over a bay for lorries.</summary>
    /// <param name="at">Middle of the bay.</param>
    /// <param name="containers">Two that wait for their turn.</param>
    public LevelPlan Crane(Place at, params ReadOnlySpan<Place> containers)
    {
        var parameters = new (string, object)[containers.Length];
        for (int i = 0; i < parameters.Length; i++)
            parameters[i] = ($"childTransform{i + 1}", new TransformValue(containers[i].Position, new Vector3(0, containers[i].Yaw, 0), Vector3.One));

        return Put("Obstacles/Crane", at, parameters);
    }

    /// <summary>From the first place to the second one a camera beside the track watches, for some seconds.</summary>
    /// <param name="spots">Where it may stand, with its height in metres.</param>
    public LevelPlan Watch(Place from, Place to, float width, params ReadOnlySpan<(Place Spot, float Height)> spots)
    {
        float[][] places = new float[spots.Length][];
        for (int i = 0; i < places.Length; i++)
        {
            var place = spots[i].Spot.Position;
            places[i] = [place.X, place.Y + spots[i].Height, place.Z];
        }

        return Put("Cameras/" + ActionCameraTriggerController.InName, from, new Vector3(width, 1, 6), ("vectorFloats", places), ("cameraAmount", places.Length))
            .Put("Cameras/" + ActionCameraTriggerController.OutName, to, new Vector3(width, 1, 6));
    }

    /// <summary>From here uphill the view leans with the vehicle, so that one sees the road and not the sky.</summary>
    public LevelPlan Steep(Place from, float width, float length) => Put("Cameras/Turning", from.Beside(0, length / 2), new Vector3(width, 5, length));

    /// <summary>Words that stand over the road while the vehicle is near.</summary>
    /// <param name="text">Key.</param>
    /// <param name="at">Below them.</param>
    /// <param name="height">Metres.</param>
    public LevelPlan Words(string text, Place at, float height)
    {
        var place = new TransformValue(at.Position + new Vector3(0, height, 0), new Vector3(0, at.Yaw, 0), Vector3.One);
        var zone = new TransformValue(at.Beside(0, -18).Position, new Vector3(0, at.Yaw, 0), new Vector3(14, 1, 36));
        return Put("Hints/Words", at, ("text", text), ("fontTransform", place), ("triggerTransform", zone));
    }

    /// <summary>Points go again and again, and more of them the longer it takes.</summary>
    /// <param name="length">Seconds until it costs most.</param>
    /// <param name="percent">Of that time, between two steps.</param>
    public LevelPlan Thaw(int length, int percent) => Put(
        "Rules/Thaw", new Place(0, 0), ("levelLength", length), ("percentIntervalBetweenReduce", percent), ("minimalPunishment", 20),
        ("curveTime", new float[] { 0, 1 }), ("curveValue", new float[] { 0.02f, 0.2f }));

    /// <summary>
    /// In place of a finish: somebody shows the way, and the level is won by staying behind him, neither nearer than 5 m nor too far, until he arrives. His drive
    /// is recorded by the tool Measure.
    /// </summary>
    /// <param name="from">Where he stands at first, some metres before the start.</param>
    /// <param name="to">Where he parks.</param>
    /// <param name="farthest">Metres; more where one drives fast.</param>
    /// <param name="alarm">He sets off when the player gets here, or when he is tired of waiting; null: at once.</param>
    public LevelPlan Follow(Place from, Place to, float farthest = 50, Place? alarm = null)
    {
        const float lane = -3.4f, behind = -12, patience = 15;
        if (alarm is { } spot)
            Put("Ghost/Start", spot, new Vector3(hintWidth, 1, 1));

        end = to.Beside(lane, behind); // where the follower is by then
        return Put("Ghost/Drive", from, ("delayStart", alarm == null ? 0 : patience)).Put(
            "Finish/Follow", to,
            ("trafficGroupID", 0), ("minDistance", 5f), ("minDistanceWarning", 7f), ("maxDistanceWarning", 0.8f * farthest), ("maxDistance", farthest),
            ("lostVisibilityTimer", 10f), ("warningZoneTimer", 10f));
    }

    /// <summary>Somebody stands on the road and sets off as soon as the player does. One in a mission.</summary>
    /// <param name="kind">What he drives.</param>
    /// <param name="route">From where he stands.</param>
    /// <param name="start">The player's.</param>
    public LevelPlan Ahead(TrafficVehicleType kind, TrafficRoute route, Place start)
    {
        const float firstMetres = 4;
        route.Triggered = true;
        foreach (var place in route.SpawnPoints)
            (place.PreferedVehicle, place.VehicleType) = (PreferedVehicle.Defined, kind);

        return Put("Traffic/Routes", new Place(0, 0), ("route", new List<TrafficRoute> { route }))
            .Put("Traffic/Start", start.Beside(0, firstMetres), new Vector3(hintWidth, 1, 1), ("trafficGroupId", 0));
    }

    /// <summary>Whoever is late loses points every ten seconds; the time begins with the engine.</summary>
    /// <param name="mission">Says how long there is.</param>
    /// <param name="cost">Points of each step.</param>
    /// <param name="isLong">It takes a bus, a lorry or a trailer.</param>
    public LevelPlan Clock(MissionPlan mission, int cost = 10, bool isLong = false) => Put(
        "Rules/Clock", new Place(0, 0),
        ("levelLength", mission.BeginnersTime(isLong)), ("pointPercent", 0), ("minimalPunishment", cost));

    /// <summary>The mission is lost after so many times its target time; the clock counts down.</summary>
    public LevelPlan Deadline(float times)
    {
        level.Settings.LevelParameters[LevelSettingsParameters.Deadline] = times;
        return this;
    }

    /// <summary>Ten coins that each player can take once.</summary>
    /// <param name="id">Different for each coin of the mission; saved with the player, so never change it.</param>
    /// <param name="at">Where.</param>
    public LevelPlan Coin(string id, Place at) => Put("Pickups/Coin", at, ("GUID", id));

    /// <summary>Anything else that levels may hold.</summary>
    /// <param name="element">Path of its template, see <see cref="ElementTemplates"/>.</param>
    /// <param name="at">Where.</param>
    /// <param name="parameters">What the element wants to know.</param>
    public LevelPlan Put(string element, Place at, params ReadOnlySpan<(string Key, object Value)> parameters) =>
        Put(element, at, Vector3.One, parameters);

    /// <param name="element">Path of its template.</param>
    /// <param name="at">Where.</param>
    /// <param name="scale">Across, up and along; zones are 1 m wide and long.</param>
    /// <param name="parameters">What the element wants to know.</param>
    public LevelPlan Put(string element, Place at, Vector3 scale, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        var place = new TransformValue(at.Position, at.Angles, scale);
        var record = new LevelElementSerializable { TransformValue = place };
        foreach (var (key, value) in parameters)
            record.ElementParameters![key] = value;

        if (!level.Elements.TryGetValue(element, out var records))
            level.Elements[element] = records = [];

        records.Add(record);
        return this;
    }

    /// <summary>The level as the game loads it.</summary>
    public LevelData Make(string name)
    {
        level.Settings.LevelName = name;
        return level;
    }

    private LevelPlan PutGate(Place at, float width, WaypointVisualType look = WaypointVisualType.Default, float length = 1)
    {
        way.Add(at);
        return Put("Waypoint/Gate", at, new Vector3(width / Gates.Size.X, 1, length / Gates.Size.Z), ("index", gates++), ("visualType", (int)look));
    }

    private LevelPlan PutAll(string element, ReadOnlySpan<Place> places)
    {
        foreach (var place in places)
            Put(element, place);

        return this;
    }
}
