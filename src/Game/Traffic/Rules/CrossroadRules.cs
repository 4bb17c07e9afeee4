using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// Watches the player at crossings. What he does there is judged when he leaves, by the light at his stop line and the signals with which
/// he came.
/// </summary>
internal sealed class CrossroadRules(GPSPlayerCar owner)
{
    /// <summary>How far the car must have turned to count as more than reversed, as a sine.</summary>
    private const float leastTurn = 0.2f;

    /// <summary>m/s along its own axis; below that it reverses.</summary>
    private const float backwards = -0.1f;

    /// <summary>m/s; below that he waits.</summary>
    private const float standing = 0.5f;

    /// <summary>What he saw as he drove over the last stop line. Whoever is slow has another light by the time he is on the crossing.</summary>
    private (TrafficCrossing? Crossing, CrossroadSide Side, LightState Light) line;

    /// <summary>Volumes that the car touches, once for each part of it.</summary>
    private readonly List<Collider> touched = [];

    /// <summary>Those that the car came into and has not been judged for, the first one first.</summary>
    public List<CrossroadEnterData> Entries { get; } = [];

    /// <summary>Whoever winds back into a crossing is in it as he was, and judged when he leaves it again.</summary>
    public void KeepIn(SettingsRecorder memory) => memory.Remember(
        () => (Entry: Entries.FirstOrDefault(), HasSignalZone: Entries.FirstOrDefault() is { HasSignalZone: true }, Line: line),
        then =>
        {
            line = then.Line;
            Entries.Clear();
            if (then.Entry is not { } entry)
                return;

            entry.HasSignalZone = then.HasSignalZone;
            Entries.Add(entry);
        });

    /// <param name="trigger">Its volume.</param>
    /// <param name="car">Null: nobody signals.</param>
    /// <param name="hasDriven">False: he was put there.</param>
    public void Enter(Collider trigger, Car? car, bool hasDriven)
    {
        touched.Add(trigger);
        if (!hasDriven || Find(trigger) != null)
            return;

        var crossing = trigger.Object.GetInParents<TrafficCrossing>();
        if (IsPassedOver(crossing))
            return;

        var entry = new CrossroadEnterData { crossing = crossing, collider = trigger };
        (entry.leftBlinker, entry.rightBlinker) = (car?.LeftBlinkers.Value == true, car?.RightBlinkers.Value == true);
        (entry.enterPlace, entry.enterForward) = (owner.Transform.Position, owner.Transform.Forward);
        entry.CameBackwards = car is { DrivingDirection: < backwards };
        entry.enterSide = CrossroadSides.GetEnterSide(trigger.Transform, entry.CameBackwards ? -entry.enterForward : entry.enterForward);
        var lane = TrafficGPS.Instance?.StartGroup;
        entry.customCrossing = crossing == null || lane == null;
        if (!entry.customCrossing)
        {
            if (lane!.crossing == crossing && !entry.CameBackwards)
                entry.enterSide = lane.incomingSide;

            if (!crossing!.allwaysGreen)
                entry.enteredOnRed = LightFor(entry, crossing) == LightState.Red ? 1 : 0;
        }

        Entries.Add(entry);
    }

    /// <summary>
    /// Each frame: the light counts that he sees until his front is over the line. Whoever stops behind it and waits has kept to the light.
    /// </summary>
    public void WatchLine(Car car)
    {
        if (TrafficGPS.Instance?.StartGroup is not { crossing: { allwaysGreen: false } crossing, points: [.., var end] } lane
            || TrafficMoment.Now.PlayerOutlines is not [var outline, ..])
        {
            return;
        }

        var light = crossing.lightsStates[(int)lane.incomingSide];
        var way = new Vector2(end.cachedGlobalPosition.X, end.cachedGlobalPosition.Z) - outline.Middle;
        bool isBefore = Vector2.Dot(way, outline.Ahead) - outline.Length / 2 > crossing.stopLine;
        if (isBefore || light != LightState.Red && MathF.Abs(car.DrivingDirection) < standing)
            line = (crossing, lane.incomingSide, light);
    }

    /// <summary>A part of the car has left it.</summary>
    public void Leave(Collider trigger) => touched.Remove(trigger);

    /// <summary>Each crossing that no part of the car is in any more, or that is followed by the next one.</summary>
    public void JudgeThoseBehind(Car? car)
    {
        while (Entries.Count > 1)
            ExitCrossroad(Entries[0].collider!, autoRemove: Entries[1].crossing is not { checkForBlinkers: false }, car);

        if (Entries.Count > 0 && !touched.Contains(Entries[0].collider!))
            ExitCrossroad(Entries[0].collider!, autoRemove: false, car);
    }

    /// <param name="trigger">Its volume.</param>
    /// <param name="autoRemove">The next crossing has begun already.</param>
    /// <param name="car">Null: nobody signals.</param>
    public void ExitCrossroad(Collider trigger, bool autoRemove, Car? car)
    {
        if (Find(trigger) is not { } entry)
            return;

        Entries.Remove(entry);
        if (ComfortPoints.Instance is not { } points)
            return;

        CrossroadSide exitSide = SideOf(trigger), exitSide2 = CrossroadSides.GetExitSide(trigger.Transform, owner.Transform.Forward);
        if (entry.CameBackwards && exitSide == entry.enterSide)
            return; // he had left it before, and only reversed a little

        JudgeLight(points, entry, exitSide);
        if (car != null && entry.crossing is not { checkForBlinkers: false } && !entry.HasSignalZone)
            JudgeSignals(points, entry, exitSide, exitSide2, autoRemove, car);
    }

    /// <summary>While a zone of the level watches the signals, nobody else does.</summary>
    public void NoteSignalZone()
    {
        foreach (var entry in Entries)
            entry.HasSignalZone = true;
    }

    /// <summary>Came in forwards on red and is still on the side from which he came: he pays unless he backs out or turns right.</summary>
    public bool IsInOnRed(Car car) => Entries is [.., { enteredOnRed: 1, CameBackwards: false } entry] && SideOf(entry.collider!) == entry.enterSide
        && (!car.RightBlinkers.Value || PropertyKeys.InvertCamera.Value);

    /// <summary>Without a verdict.</summary>
    public void Forget()
    {
        Entries.Clear();
        line = default;
    }

    /// <summary>Where the car is now, seen from the middle.</summary>
    private CrossroadSide SideOf(Collider trigger) =>
        CrossroadSides.GetExitSide(trigger.Transform, Vector3.Normalize(owner.Transform.Position - trigger.Transform.Position));

    private LightState LightFor(CrossroadEnterData entry, TrafficCrossing crossing) =>
        !entry.CameBackwards && (line.Crossing, line.Side) == (crossing, entry.enterSide) ? line.Light
            : crossing.lightsStates[(int)entry.enterSide];

    private bool IsPassedOver(TrafficCrossing? crossing)
    {
        if (crossing is { checkForBlinkers: false, allwaysGreen: true })
            return true;

        if (Entries.Count == 0)
            return false;

        var first = Entries[0].crossing;
        return crossing == null ? first is { skipWithCustom: true } : first == null && crossing.skipWithCustom;
    }

    private static void JudgeLight(ComfortPoints points, CrossroadEnterData entry, CrossroadSide exitSide)
    {
        if (entry.crossing is not { allwaysGreen: false } || exitSide == entry.enterSide || entry.enteredOnRed < 0)
            return;

        // In the mirrored view a right turn is the one across the oncoming traffic.
        bool isRightTurn = exitSide == entry.enterSide.Turned(1) && !PropertyKeys.InvertCamera.Value;
        if (entry.enteredOnRed == 0)
            points.IncreasePoints(ComfortPointsType.Crossroad);
        else if (isRightTurn)
            points.IncreasePoints(ComfortPointsType.Crossroad, variant: 2);
        else
            points.DecreasePointsAt(entry.enterPlace, ComfortPointsType.Crossroad); // the light is far behind by now
    }

    private static void JudgeSignals(
        ComfortPoints points, CrossroadEnterData entry, CrossroadSide exitSide, CrossroadSide exitSide2, bool autoRemove, Car car)
    {
        bool left = car.LeftBlinkers.Value, right = car.RightBlinkers.Value;
        var (leftBefore, rightBefore) = (entry.leftBlinker, entry.rightBlinker);
        bool hasChanged = false;
        if (PlayerInput.Instance.ReverseSteering.Value)
            (left, right, leftBefore, rightBefore) = (right, left, rightBefore, leftBefore);

        if (exitSide == entry.enterSide && exitSide2 == entry.enterSide)
        {
            float turned = Vector3.Cross(entry.enterForward, car.Transform.Forward).Y;
            int quarters = turned > leastTurn ? 1 : turned < -leastTurn ? 3 : 0;
            exitSide = exitSide2 = exitSide.Turned(quarters);
        }

        var verdict = CrossroadSides.DoubleCheckBlinkers(entry.enterSide, exitSide, exitSide2, left, right);
        if (verdict >= SignalVerdict.Missing)
        {
            verdict = CrossroadSides.DoubleCheckBlinkers(entry.enterSide, exitSide, exitSide2, leftBefore, rightBefore);
            hasChanged = (left, right) != (leftBefore, rightBefore);
        }

        if (verdict == SignalVerdict.Good)
            points.IncreasePoints(ComfortPointsType.Blinkers);
        else if (verdict >= SignalVerdict.Missing)
            points.DecreasePoints(ComfortPointsType.Blinkers, variation: (int)verdict);

        if (!hasChanged && !autoRemove && exitSide != entry.enterSide.Turned(2))
            car.LeftBlinkers.Value = car.RightBlinkers.Value = false;
    }

    private CrossroadEnterData? Find(Collider trigger)
    {
        foreach (var entry in Entries)
        {
            if (entry.collider == trigger)
                return entry;
        }

        return null;
    }
}
