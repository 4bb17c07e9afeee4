using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic.Signs;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// The stop sign ahead, beside the speed limit and in time to brake: from behind a lorry the post is a dot. Gone once he has stood there,
/// and never there for a junction that his way does not reach.
/// </summary>
public sealed class StopAhead : Element
{
    /// <summary>Metres: time to brake from 50 km/h without haste.</summary>
    private const float farthest = 60;

    /// <summary>Metres from the middle of the lane, and the cosine up to which a bend leads there.</summary>
    private const float aside = 5, along = 0.8f;

    private SignStop[] signs = [];
    private GameManager? level;

    public SceneObject plate = null!;

    /// <summary>The driver comes up to one.</summary>
    public bool IsNear { get; private set; }

    internal static StopAhead Add(Area corner)
    {
        const float size = 84;
        var place = corner.Add<StopAhead>("Stop").At(1552 - size / 2, 694 - size / 2, size, size);
        place.Object.Add<OffsetOnCameraType>(sign => sign.offset = SpeedCluster.WithoutDial);
        var plate = place.Area.Add<Area>("Plate").Covering();
        plate.Icon(Icons.StopSign, Color.White, lineWidth: 0).Covering(new Margins(-12));
        plate.Icon(Icons.StopSign, Palette.Stop, lineWidth: 0).Covering(new Margins(-7));
        plate.Text(Caption.Plain("STOP"), TextStyles.Strong(28), Color.White).Centred(size / 2, size / 2, size);
        place.plate = plate.Object;
        plate.Object.Active = false;
        return place;
    }

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.LevelLoaded += FindSigns;
        FindSigns();
    }

    protected override void Destroyed() => level.Alive()?.LevelLoaded -= FindSigns;

    protected override void Frame() => plate.Active = IsNear = level is { IsGameStarted: true } && IsAhead();

    /// <summary>A level brings signs of its own.</summary>
    private void FindSigns() => signs = [.. World.FindAll<SignStop>()];

    private bool IsAhead()
    {
        if (level!.Vehicle.Alive() is not { } vehicle)
            return false;

        var (place, forward) = (vehicle.Transform.Position, vehicle.Transform.Forward);
        float nose = level.VehicleSize.cabBounds.Max.Z; // over the line the sign is done with
        foreach (var sign in signs)
        {
            if (!sign.IsAlive || sign.IsServed)
                continue;

            var way = sign.Transform.Position - place;
            float ahead = Vector3.Dot(way, sign.Transform.Forward);
            if (ahead > nose && ahead < farthest && MathF.Abs(Vector3.Dot(way, sign.Transform.Right)) < aside
                && Vector3.Dot(forward, sign.Transform.Forward) > along && IsOnWay(sign.Transform.Position, place))
                return true;
        }

        return false;
    }

    /// <summary>Without a way over the streets he may go anywhere, unless he is about to park.</summary>
    private bool IsOnWay(Vector3 sign, Vector3 place)
    {
        if (TrafficGPS.Instance is not { Line: { IsEmpty: false } line, Progress: var driven })
            return level!.FinishMonitor.Alive()?.IsNear(place) != true;

        return Vector3.Distance(line.At(line.Nearest(sign, driven, driven + farthest)), sign) < aside;
    }
}
