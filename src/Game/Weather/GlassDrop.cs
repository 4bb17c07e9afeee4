namespace VirovovIror.Weather;

/// <summary>A drop on the windscreen. The wind of the drive pushes it up and to the sides.</summary>
public sealed class GlassDrop : ScreenDrop
{
    /// <summary>Drops hang down a little; seen along a sloping pane they look round then.</summary>
    private const float length = 1.5f;

    /// <summary>Of the glass below it; length 1.</summary>
    public Vector3 Outwards { get; private set; }

    public override void Spawn(Vector3 position, Vector3 outwards)
    {
        base.Spawn(position, outwards);
        Outwards = outwards;
        Transform.LocalScale *= new Vector3(1, length, 1);
        Transform.LocalRotation = Maths.LookAlong(-outwards);
        var wind = new Vector3(position.X, 0.4f, 0);
        Direction = Maths.Normalized(wind - outwards * Vector3.Dot(wind, outwards));
    }

    protected override float LifeTime => Rain.glassDropLifeTime;

    protected override (float Least, float Most) Scales => (Rain.glassDropMinScale, Rain.glassDropMaxScale);

    protected override void SlipDrop(float way)
    {
        if (way > 0)
            Transform.LocalPosition += Direction * (Rain.glassDropSlip * way);
    }
}
