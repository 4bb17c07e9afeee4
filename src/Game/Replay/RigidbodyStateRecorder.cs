using Kerbline.Engine.Physics;

namespace GameStateRecording;

/// <summary>Remembers a thing that can be pushed away, such as a cone, and where it is on what carries it. Sits beside its body.</summary>
public class RigidbodyStateRecorder : IntervalFrameRecorder<RigidbodyStateRecord>
{
    private RigidbodyState rigidbodyState = new(0);
    private Body? rigBody;

    public override IObjectState? ObjectState => rigidbodyState;

    protected override RigidbodyStateRecord[] Records => rigidbodyState.records;

    public override void InitObject(float bufferLengthSeconds)
    {
        base.InitObject(bufferLengthSeconds);
        rigidbodyState = new RigidbodyState((int)MathF.Ceiling(BufferLengthSeconds / recordInterval));
    }

    protected override void Created()
    {
        rigBody = Object.Get<Body>();
        if (rigBody != null)
            base.Created();
    }

    protected override void SetRecordValue(float time, ref RigidbodyStateRecord record)
    {
        record.FrameTime = time;
        (record.bodyPosition, record.bodyRotation) = (Transform.LocalPosition, Transform.LocalRotation);
        (record.velocity, record.angularVelocity) = (rigBody!.Velocity, rigBody.AngularVelocity);
    }

    /// <summary>Most things have not moved: they are left asleep.</summary>
    protected override void SetObjectState(RigidbodyStateRecord record, RigidbodyStateRecord? recordNext, float interpolationProgress)
    {
        var next = recordNext ?? record;
        float share = Math.Clamp(interpolationProgress, 0, 1);
        var position = Vector3.Lerp(record.bodyPosition, next.bodyPosition, share);
        var rotation = Quaternion.Slerp(record.bodyRotation, next.bodyRotation, share);
        if (position == Transform.LocalPosition && rotation == Transform.LocalRotation && rigBody!.IsAsleep)
            return;

        (Transform.LocalPosition, Transform.LocalRotation) = (position, rotation);
        (rigBody!.Velocity, rigBody.AngularVelocity) = (record.velocity, record.angularVelocity);
        rigBody.Wake();
    }
}
