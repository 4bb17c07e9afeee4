using VirovovIror.Traffic;

namespace GameStateRecording;

/// <summary>Remembers a traffic car: it drives on as if the time after had never been.</summary>
internal sealed class NewTrafficCarStateRecorder : StreetRecorder<NewTrafficCarStateRecord, NewTrafficCarState>
{
    /// <summary>Metres between two samples that no car drives: it was put elsewhere.</summary>
    private const float jump = 15;

    private readonly WayMemory way = new();
    private TrafficCarBehaviour car = null!;
    private TrafficCarVisualUpdate? visuals;
    private (Vector3 Velocity, Vector3 Turning)? motion;

    protected override bool IsOut => car.Initialized && Object.Active;

    protected override NewTrafficCarState Present =>
        new(car.Situation, Wrapper?.Place ?? default, way.Note(car.Route), visuals?.Lit ?? default);

    protected override void Created()
    {
        car = Object.Get<TrafficCarBehaviour>()!;
        visuals = Object.Get<TrafficCarVisualUpdate>();
        base.Created();
    }

    protected override void SetRecordValue(float time, ref NewTrafficCarStateRecord record)
    {
        var body = car.CarRigidbody!;
        record.FrameTime = time;
        (record.Position, record.Rotation) = (Transform.Position, Transform.Rotation);
        (record.Velocity, record.AngularVelocity) = (body.Velocity, body.AngularVelocity);
        (record.Steering, record.SignTime) = (car.CurrentSteeringAngle, car.SignTime);
    }

    protected override void SetObjectState(NewTrafficCarStateRecord record, NewTrafficCarStateRecord? recordNext,
        float interpolationProgress)
    {
        if (!Object.Active)
            return;

        bool isOneDrive = recordNext != null && Vector3.DistanceSquared(record.Position, recordNext.Position) < jump * jump;
        var next = isOneDrive ? recordNext! : record;
        float share = Math.Clamp(interpolationProgress, 0, 1);
        motion = (Vector3.Lerp(record.Velocity, next.Velocity, share), record.AngularVelocity);
        car.CurrentSteeringAngle = Maths.Lerp(record.Steering, next.Steering, share);
        car.SignTime = record.SignTime;

        var place = Vector3.Lerp(record.Position, next.Position, share);
        var moved = place - Transform.Position;
        Transform.Place(place, Quaternion.Slerp(record.Rotation, next.Rotation, share));
        visuals?.Roll(Vector3.Dot(moved, Transform.Forward));
    }

    protected override void Show(in NewTrafficCarState state) => visuals?.Lit = state.Lit;

    protected override void Resume(in NewTrafficCarState state)
    {
        bool isOut = state.Situation.Initialized;
        if (isOut)
        {
            way.Restore(state.Way, car.Route);
            Wrapper?.Place = state.Place;
            car.Situation = state.Situation;
        }
        else if (car.Initialized)
        {
            car.DisableCar();
        }

        Object.Active = isOut;
        TrafficManager.Instance?.UpdateVehicleStatus(car, isOut);
        if (!isOut)
            return;

        if (motion is { } shown)
            (car.CarRigidbody!.Velocity, car.CarRigidbody.AngularVelocity) = shown;

        motion = null;
        car.InitAfterTimeRewind();
    }

    protected override void Forget(in NewTrafficCarState oldest) => way.ForgetBefore(oldest.Way.From);

    private RouteWrapperTraffic_v2? Wrapper => car.RouteWrapper as RouteWrapperTraffic_v2;
}
