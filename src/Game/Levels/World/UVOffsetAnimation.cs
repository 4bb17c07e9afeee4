using Kerbline.Engine.Drawing;

namespace Dravosk.Gaming.Engine;

/// <summary>Moves the picture of a material over its surface: smoothly, or in steps as on a strip of pictures.</summary>
public class UVOffsetAnimation : Behaviour
{
    public enum AnimationTypes
    {
        Step = 0,
        Smooth = 1,
    }

    /// <summary>Null: that of its own object, shared with all who use it.</summary>
    public Material? mat;
    public AnimationTypes AnimationType = AnimationTypes.Smooth;

    /// <summary>Comes in from outside the picture, against its direction.</summary>
    public bool IsStartFromBottam;

    // Pictures a second.
    public float SmoothVerticleUVSpeed;
    public float SmoothHorizontalUVSpeed;

    public float UVStepPerSecond = 1;

    // Widths of the steps, one after another.
    public List<float> VerticleUV = [];
    public List<float> HorizontalUV = [];

    private Vector2 offset;
    private Vector2 first;
    private int nextAcross;
    private int nextUp;
    private float sinceStep;

    protected override void Started()
    {
        mat ??= Object.Get<Drawable>()?.Material;
        if (IsStartFromBottam)
            first = -new Vector2(MathF.Sign(SmoothHorizontalUVSpeed), MathF.Sign(SmoothVerticleUVSpeed));

        offset = first;
        mat?.PictureOffset = offset;
    }

    protected override void Frame()
    {
        if (AnimationType == AnimationTypes.Smooth)
            Slide();
        else if ((sinceStep += Clock.SmoothDelta) >= 1 / UVStepPerSecond)
            Step();

        mat?.PictureOffset = offset;
    }

    private void Slide()
    {
        offset.X = Slide(offset.X, first.X, SmoothHorizontalUVSpeed);
        offset.Y = Slide(offset.Y, first.Y, SmoothVerticleUVSpeed);
    }

    private static float Slide(float place, float first, float speed) =>
        place is >= -1 and < 1 ? place + speed * Clock.Delta : first;

    private void Step()
    {
        sinceStep = 0;
        offset = new Vector2(Step(offset.X, HorizontalUV, ref nextAcross), Step(offset.Y, VerticleUV, ref nextUp));
    }

    private static float Step(float place, List<float> steps, ref int next)
    {
        if (steps.Count == 0)
            return place;

        float step = steps[next];
        next = (next + 1) % steps.Count;
        return place < 1 ? place + step : 0;
    }
}
