using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>
/// A sign over a thing of the road, among others: <see cref="SignOrder"/> says how far it rises. Close to the camera it would cover the road, so it
/// fades on the way there. Add it after what places the sign.
/// </summary>
public sealed class RoadSign : Element
{
    /// <summary>Metres from the camera: nearer there is nothing of it, farther all.</summary>
    private const float near = 5, far = 10;

    /// <summary>Real seconds in which it comes, goes, or rises by its own height.</summary>
    private const float time = 0.2f;

    private SignOrder? order;
    private float lift;
    private float share = 1;

    public TranslatePosition tag = null!;
    public ElementGroup group = null!;

    /// <summary>What is seen of it.</summary>
    public Area plate = null!;

    /// <summary>Metres to the camera.</summary>
    internal float Distance { get; private set; }

    /// <summary>Where it lies without others.</summary>
    internal Vector2 Low { get; private set; }

    internal Vector2 High { get; private set; }

    /// <summary>Pixels.</summary>
    internal float WantedLift { get; set; }

    /// <summary>Too many lie in front of it.</summary>
    internal bool IsLeftOut { get; set; }

    internal void Measure()
    {
        var (low, high) = BesideTable.Edges(plate);
        (Low, High) = (low - new Vector2(0, lift), high - new Vector2(0, lift));
    }

    protected override void Created()
    {
        order = Transform.Parent?.Object.GetOrAdd<SignOrder>();
        order?.Add(this);
    }

    protected override void Destroyed() => order?.Remove(this);

    protected override void LateFrame()
    {
        if (tag.worldCam.Alive() is not { } eye || tag.worldTarget.Alive() is not { } target)
            return;

        Distance = Vector3.Distance(eye.Transform.Position, target.Position + tag.targetOffsetOutsideCam);
        float step = Clock.RealDelta / time, most = step * (High.Y - Low.Y);
        lift += Math.Clamp(WantedLift - lift, -most, most);
        share = Math.Clamp(share + (IsLeftOut ? -step : step), 0, 1);
        Transform.Position += new Vector3(0, lift, 0);
        group.Opacity = share * Math.Clamp((Distance - near) / (far - near), 0, 1);
    }
}
