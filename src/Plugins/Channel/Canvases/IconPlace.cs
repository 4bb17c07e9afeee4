using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Channel;

/// <summary>Where the channel wants a small advert.</summary>
internal static class IconPlace
{
    /// <param name="area">Keeps its size.</param>
    /// <param name="place">The channel's wish; what leads out of the screen ends at its edge.</param>
    /// <param name="screen">In the same units.</param>
    public static void Put(Area area, WUMIconAd place, Vector2 screen)
    {
        var half = area.Size / 2;
        var (anchorX, x) = Along(place.horizontal switch { "left" => 0, "right" => 1, _ => 0.5f }, half.X, place.horizontal_num, screen.X);
        var (anchorY, y) = Along(place.vertical switch { "bottom" => 0, "top" => 1, _ => 0.5f }, half.Y, place.vertical_num, screen.Y);
        area.LowerAnchor = area.UpperAnchor = new Vector2(anchorX, anchorY);
        area.Position = new Vector2(x, y);
    }

    private static (float Anchor, float Position) Along(float anchor, float half, int distance, float length)
    {
        float wanted = anchor switch { 0 => half + distance, 1 => -(half + distance), _ => distance };
        float most = Math.Max(0, length - half);
        return (anchor, Math.Clamp(wanted, -most, most));
    }
}
