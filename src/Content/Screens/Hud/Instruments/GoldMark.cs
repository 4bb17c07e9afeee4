using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Stands on the bar above it where three stars begin.</summary>
public sealed class GoldMark : Element
{
    private GameManager? level;

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Place;
        Place();
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= Place;

    private void Place()
    {
        float share = ComfortPoints.Instance is { maxPoints: > 0 } points ? Math.Clamp(points.goldPoints / points.maxPoints, 0, 1) : 1;
        Area.LowerAnchor = Area.UpperAnchor = new Vector2(share, 0.5f);
        (Area.Pivot, Area.Position) = (new Vector2(0.5f), Vector2.Zero);
    }
}
