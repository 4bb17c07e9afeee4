using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Pickups;
using VirovovIror.Pickups.Coins;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Coins to find on the road: large enough to be seen from afar, and easy to drive through.</summary>
internal static class Coins
{
    public const int Value = 10;

    /// <summary>Metres.</summary>
    private const float Radius = 0.46f;
    private const float Thickness = 0.11f;
    private const float Height = 0.95f;

    // Seconds.
    private const float Turn = 2.6f;
    private const float Flight = 0.45f;

    private static readonly Finish gold = new(Color.Hex(0xF08C0E)) { Gloss = 0.8f, Glow = 0.05f };
    private static readonly Finish light = new(Color.Hex(0xFFBE38)) { Gloss = 0.9f, Glow = 0.06f };

    private static readonly PerRun<Mesh> mesh = new(Make);

    public static void Coin(SceneObject root)
    {
        Gates.AddBox(root, new Vector3(1.6f, 2, 1.6f));
        root.Add<PersistentCoin>(coin => coin.value = Value);
        root.Add<CoinRing>();
        root.Add<MapMark>(mark => (mark.sign, mark.alwaysShowOnRadar) = (MapSignKind.Coin, false)); // the search is half the fun

        var disc = new SceneObject("Disc", root.Transform);
        disc.Transform.LocalPosition = new Vector3(0, Height, 0);
        disc.Add<Model>(model => (model.Mesh, model.Material) = (mesh.Value, Plastic.Material));
        disc.Add<MotionPlayer>(player => player.Motions.AddRange([Waiting, Leaving]));
        disc.Add<PickupAnimationController>(motion => (motion.idleClipName, motion.pickupClipName) = (Waiting.Name, Leaving.Name));
    }

    private static Motion Waiting => new()
    {
        Name = "waiting",
        Length = Turn,
        Loop = true,
        Tracks =
        [
            new Track("", TrackKind.Yaw, Curve.Straight(new(0, 0), new(Turn, 360))),
            new Track("", TrackKind.PositionY, new Curve(
                new CurveKey(0, Height), new CurveKey(Turn / 2, Height + 0.12f), new CurveKey(Turn, Height))),
            .. Scale(Curve.Straight(new Vector2(0, 1)))
        ]
    };

    /// <summary>Jumps up, spins and shrinks.</summary>
    private static Motion Leaving => new()
    {
        Name = "leaving",
        Length = Flight,
        Tracks =
        [
            new Track("", TrackKind.Yaw, Curve.Straight(new(0, 0), new(Flight, 900))),
            new Track("", TrackKind.PositionY, new Curve(new CurveKey(0, Height, 0, 9), new CurveKey(Flight, Height + 1.7f))),
            .. Scale(Curve.Straight(new(0, 1.15f), new(Flight * 0.6f, 1), new(Flight, 0.01f)))
        ]
    };

    private static IEnumerable<Track> Scale(Curve curve) =>
        new[] { TrackKind.ScaleX, TrackKind.ScaleY, TrackKind.ScaleZ }.Select(axis => new Track("", axis, curve));

    /// <summary>Stands upright; the slanted blocks of a kerb are struck on both sides.</summary>
    private static Mesh Make()
    {
        const float half = Thickness / 2, field = half * 0.55f, rim = Radius * 0.82f, bevel = 0.015f;
        var upright = Matrix4x4.CreateRotationX(MathF.PI / 2);
        var builder = new MeshBuilder { Finish = gold, Place = upright };
        builder.Lathe([new(0, -field), new(rim, -field)], sides: 32);
        builder.Lathe([new(rim, field), new(0, field)], sides: 32);
        builder.Finish = light;
        builder.Lathe(
        [
            new(rim, -field), new(rim + bevel, -half), new(Radius - bevel, -half), new(Radius, -half + bevel),
            new(Radius, half - bevel), new(Radius - bevel, half), new(rim + bevel, half), new(rim, field)
        ],
        sides: 32);

        var slant = new Matrix4x4(1, 0, 0, 0, 0.35f, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);
        builder.Place = slant;
        foreach (float side in (ReadOnlySpan<float>)[-0.13f, 0.13f])
            builder.Box(new Vector3(side, 0, 0), new Vector3(0.15f, 0.34f, Thickness * 0.9f));

        return builder.Build("Coin");
    }
}
