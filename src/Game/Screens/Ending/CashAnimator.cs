using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>A coin that flies over the screen, from one place to another, and is gone there. It rests while the game is paused.</summary>
public class CashAnimator : Element
{
    private float time;

    /// <summary>Way and cover over the flight.</summary>
    public Curve speedCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));
    public Curve alphaCurve = new(new CurveKey(0, 0), new CurveKey(0.5f, 1), new CurveKey(1, 0));

    // In the world.
    public Vector3 startPosition;
    public Vector3 finishPosition;
    public Vector2 startSize;
    public Vector2 finishSize;

    /// <summary>Seconds.</summary>
    public float timeAnim = 1;
    public Area? movedRect;
    public Widget? image;
    public bool animateSize;

    /// <summary>The picture's colour as it is now.</summary>
    [Copied(false)] public Color color { get; private set; }

    /// <summary>Prepares one flight.</summary>
    /// <param name="start">Where it begins.</param>
    /// <param name="finish">Where it ends.</param>
    /// <param name="time">Seconds.</param>
    /// <param name="random">Not looked at.</param>
    public void Init(Area start, Area finish, float time, int random)
    {
        (startPosition, finishPosition) = (start.Transform.Position, finish.Transform.Position);
        if (animateSize)
            (startSize, finishSize) = (start.Size, finish.Size);

        Show(0);
        timeAnim = time;
    }

    protected override void Switched(bool on)
    {
        if (!on)
            image?.Enabled = false;
    }

    protected override void Frame()
    {
        Show(time / timeAnim);
        time += Clock.Delta;
        if (time > timeAnim)
            World.Destroy(Object);
    }

    private void Show(float progress)
    {
        float way = Math.Clamp(speedCurve.At(progress), 0, 1);
        if (movedRect != null)
        {
            movedRect.Transform.Position = Vector3.Lerp(startPosition, finishPosition, way);
            if (animateSize)
                movedRect.Size = Vector2.Lerp(startSize, finishSize, way);
        }

        image?.Color = color = image.Color.WithAlpha(alphaCurve.At(progress));
    }
}
