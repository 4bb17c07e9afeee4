namespace Kerbline.Content.Sceneries.Streets;

/// <summary>Directions as degrees, rounded so that every machine finds the same ones.</summary>
public static class Bearings
{
    public static float Of(Vector2 way) => MathF.Round(MathF.Atan2(way.X, way.Y) * 180 / MathF.PI, 2);

    public static float Of(Vector3 way) => Of(new Vector2(way.X, way.Z));

    /// <summary>To -180..180.</summary>
    public static float Wrap(float degrees) => degrees - 360 * MathF.Round(degrees / 360);
}
