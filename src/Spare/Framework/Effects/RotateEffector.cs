using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

public class RotateEffector : TransformEffector
{
    private readonly List<Quaternion> controlPoints = [];

    public RotateEffectorData Data => Record<RotateEffectorData>();

    public override bool AssignData(EffectorData? data)
    {
        controlPoints.Clear();
        return base.AssignData(data);
    }

    public override void ProcessPlayForward(float t, bool transition)
    {
        if (controlPoints.Count == 0)
            FillPath();

        float way = t * (controlPoints.Count - 1);
        int from = Math.Clamp((int)MathF.Floor(way), 0, controlPoints.Count - 2);
        var rotation = Quaternion.Lerp(controlPoints[from], controlPoints[from + 1], Math.Clamp(way - from, 0, 1));
        EffectorTransform.UpdateRotation(TransformationId, rotation);
    }

    public override void ProcessPlayReversed(float t, bool transition) => ProcessPlayForward(1 - t, transition);

    /// <summary>After a change of the data.</summary>
    public override void Reset() => controlPoints.Clear();

    /// <summary>Between two rotations one turns the shorter way, so a long way needs points between.</summary>
    private void FillPath()
    {
        const float shortWay = 80; // a part of the path stays below twice this many degrees

        var (start, target) = (Data.StartRotation, Data.TargetRotation);
        var way = Vector3.Abs(target - start);
        int parts = Math.Max(1, (int)(MathF.Max(way.X, MathF.Max(way.Y, way.Z)) / shortWay));
        for (int i = 0; i <= parts; i++)
            controlPoints.Add(Maths.FromAngles(Vector3.Lerp(start, target, (float)i / parts)));
    }
}
