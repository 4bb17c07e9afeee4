using VirovovIror.Traffic;

namespace GameStateRecording;

/// <summary>Remembers somebody on a pavement, with what he did there.</summary>
internal sealed class PedestrianStateRecorder : StreetRecorder<PedestrianStateRecord, PedestrianState>
{
    /// <summary>Metres between two samples that nobody walks: he was put elsewhere.</summary>
    private const float jump = 3;

    private PedestrianBehaviour person = null!;

    protected override bool IsOut => person.Initialized && Object.Active;

    protected override PedestrianState Present => person.State;

    protected override void Created()
    {
        person = Object.Get<PedestrianBehaviour>()!;
        base.Created();
    }

    protected override void SetRecordValue(float time, ref PedestrianStateRecord record)
    {
        record.FrameTime = time;
        (record.Position, record.Rotation) = (Transform.Position, Transform.Rotation);
        (record.AnimatorState, record.AnimationTime) = (person.Controller?.State ?? 0, person.Controller?.StateTime ?? 0);
    }

    protected override void SetObjectState(PedestrianStateRecord record, PedestrianStateRecord? recordNext, float interpolationProgress)
    {
        if (!Object.Active)
            return;

        bool isOneWalk = recordNext != null && Vector3.DistanceSquared(record.Position, recordNext.Position) < jump * jump;
        var next = isOneWalk ? recordNext! : record;
        float share = Math.Clamp(interpolationProgress, 0, 1);
        Transform.Place(Vector3.Lerp(record.Position, next.Position, share), Quaternion.Slerp(record.Rotation, next.Rotation, share));

        if (record.AnimatorState == 0)
            return; // his figure was not awake yet

        bool isOneDeed = next.AnimatorState == record.AnimatorState && next.AnimationTime > record.AnimationTime;
        person.Controller?.Play(record.AnimatorState,
            isOneDeed ? Maths.Lerp(record.AnimationTime, next.AnimationTime, share) : record.AnimationTime);
    }

    protected override void Show(in PedestrianState state) =>
        person.Controller?.Set(PedestrianBehaviour.MoveId, state.Velocity > PedestrianBehaviour.Walking);

    protected override void Resume(in PedestrianState state)
    {
        bool isOut = state.Initialized;
        if (isOut)
            person.State = state;
        else
            person.DisablePedestrian();

        Object.Active = isOut;
        PedestrianManager.Instance?.UpdatePedestrianStatus(person, isOut);
        if (isOut)
            person.InitAfterTimeRewind();
    }
}
