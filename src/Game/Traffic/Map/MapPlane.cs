using VirovovIror.Controls;

namespace VirovovIror.Traffic;

/// <summary>The world as maps show it, in metres: y is the north, and x the east, or the west while the player's view is mirrored.</summary>
public static class MapPlane
{
    public static Vector2 Of(Vector3 world) => new(Side * world.X, world.Z);

    /// <summary>At height 0.</summary>
    public static Vector3 ToWorld(Vector2 place) => new(Side * place.X, 0, place.Y);

    private static float Side => PlayerInput.Instance.ReverseSteering.Value ? -1 : 1;
}
