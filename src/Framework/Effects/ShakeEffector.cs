using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

/// <summary>Jolts its object about its rest pose, less and less.</summary>
public class ShakeEffector : TransformEffector
{
    private int currentOctave;
    private Vector3 lastPositionOnSphere;
    private Vector3 lastRotationSigns;
    private Vector3 positionOriginPoint;
    private Vector3 positionTargetPoint;
    private Quaternion rotationOrigin = Quaternion.Identity;
    private Quaternion rotationTarget = Quaternion.Identity;

    public ShakeEffectorData Data => Record<ShakeEffectorData>();

    public override void ProcessPlayForward(float t, bool transition)
    {
        UpdateShake(t, reverse: false);
        if (t >= 1)
            Finish();
    }

    public override void ProcessPlayReversed(float t, bool transition)
    {
        UpdateShake(1 - t, reverse: true);
        if (t >= 1)
            Finish();
    }

    public override void Reset()
    {
        Rest();
        positionOriginPoint = Vector3.Zero;
        rotationOrigin = Quaternion.Identity;
    }

    private void UpdateShake(float progress, bool reverse)
    {
        int octaves = Math.Max(1, Data.OctaveCount);
        float share = progress * octaves - (reverse ? octaves - currentOctave : currentOctave);
        if (reverse ? share <= 0 : share >= 1)
        {
            RecalculateShake(progress);
            share = reverse ? 1 : 0;
        }

        share = Math.Clamp(share, 0, 1);
        EffectorTransform.UpdatePosition(TransformationId, Vector3.Lerp(positionOriginPoint, positionTargetPoint, share));
        EffectorTransform.UpdateRotation(TransformationId, Quaternion.Lerp(rotationOrigin, rotationTarget, share));
    }

    /// <summary>Chooses where the next jolt goes.</summary>
    private void RecalculateShake(float progress)
    {
        currentOctave = progress <= 0 ? 0 : currentOctave + 1;
        var place = lastPositionOnSphere;
        lastPositionOnSphere = new Vector3(Wander(place.X), Wander(place.Y), Wander(place.Z));

        float strength = 1 - Math.Clamp(progress, 0, 1);
        positionOriginPoint = positionTargetPoint;
        positionTargetPoint = lastPositionOnSphere * Data.PositionAmplitude * strength;

        var angles = lastRotationSigns * Data.RotationAmplitude * strength;
        lastRotationSigns = new Vector3(OtherSign(angles.X), OtherSign(angles.Y), OtherSign(angles.Z));
        rotationOrigin = rotationTarget;
        rotationTarget = Maths.FromAngles(angles);
    }

    /// <summary>At rest, with the first jolt of the next play ready.</summary>
    private void Finish()
    {
        Rest();
        RecalculateShake(0);
    }

    private void Rest()
    {
        EffectorTransform.UpdatePosition(TransformationId, Vector3.Zero);
        EffectorTransform.UpdateRotation(TransformationId, Quaternion.Identity);
        currentOctave = 0;
    }

    private static float Wander(float place) => Wrap(place + Chance.Looks.Range(0.3f, 0.8f) * GetRandomSign(), -1, 1);

    private static int OtherSign(float angle) => angle >= 0 ? -1 : 1;

    private static int GetRandomSign() => Chance.Looks.Range(0, 100) < 50 ? -1 : 1;

    private static float Wrap(float value, float min, float max)
    {
        while (value < min)
            value += max - min;

        while (value > max)
            value -= max - min;

        return value;
    }
}
