namespace VirovovIror.Controls;

/// <summary>Takes another size and turn while the view is mirrored, so that signs and plates still read from left to right.</summary>
public class MirrorScaleOnEvent : MirroredThing
{
    /// <summary>While mirrored; a 0 counts as 1.</summary>
    public Vector3 scale = Vector3.One;

    /// <summary>Degrees.</summary>
    public Vector3 rotate;
    public bool useRotation = true;

    /// <summary>The turn belongs to somebody else.</summary>
    public bool avoidRotationAtAll;

    private Vector3 originalScale;
    private Quaternion originalRotation;

    public override void Invert(bool mirrored)
    {
        Transform.LocalScale = mirrored ? scale : originalScale;
        if (mirrored && useRotation)
            Transform.LocalAngles = rotate;
        else if (!avoidRotationAtAll)
            Transform.LocalRotation = originalRotation;
    }

    protected override void Created()
    {
        scale = new Vector3(OneForNone(scale.X), OneForNone(scale.Y), OneForNone(scale.Z));
        (originalScale, originalRotation) = (Transform.LocalScale, Transform.LocalRotation);
        base.Created();
    }

    private static float OneForNone(float value) => value == 0 ? 1 : value;
}
