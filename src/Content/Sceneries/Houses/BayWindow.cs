using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Three windows of a living room that stand out of the front, below a roof of their own.</summary>
internal static class BayWindow
{
    private const float Half = 1.05f, HalfFront = 0.72f, Depth = 0.6f, Height = 2.6f, Eaves = 0.14f, Rise = 0.55f;

    public static SolidHouse Add(Wall wall, HouseMesh mesh, HouseLook look, Finish tiles, float middle, float foot)
    {
        var finish = look.Finish(FacadeLayer.Villa, look.Tint);
        float top = foot + Height;
        Vector2 left = On(-Half, 0), frontLeft = On(-HalfFront, Depth), frontRight = On(HalfFront, Depth), right = On(Half, 0);
        // The whole window in front, one of its panes at each side.
        Pane(left, frontLeft, 1.2f, 0.6f);
        Pane(frontLeft, frontRight, 0.5f, 2);
        Pane(frontRight, right, 1.2f, 0.6f);

        float low = top - 0.05f, high = top + Rise;
        Vector3 a = At(-Half - Eaves, 0, low), b = At(-HalfFront - Eaves / 2, Depth + Eaves, low), c = At(HalfFront + Eaves / 2, Depth + Eaves, low),
            d = At(Half + Eaves, 0, low), peak = At(-HalfFront, 0, high), end = At(HalfFront, 0, high);
        Roofs.Slope(mesh.Plain, tiles, a, peak, peak, b);
        Roofs.Slope(mesh.Plain, tiles, b, peak, end, c);
        Roofs.Slope(mesh.Plain, tiles, c, end, end, d);
        return new SolidHouse([On(-HalfFront, Depth), On(HalfFront, Depth), On(HalfFront, 0), On(-HalfFront, 0)], foot, top);

        void Pane(Vector2 from, Vector2 to, float x, float width) =>
            new Wall(from, to).Add(mesh.Plain, finish, foot, top, new Rect(x / FacadeCanvas.Width, 0, width / FacadeCanvas.Width,
                Height / FacadeCanvas.Height), 0.65f);

        Vector2 On(float along, float before)
        {
            var at = At(along, before, 0);
            return new Vector2(at.X, at.Z);
        }

        Vector3 At(float along, float before, float height) => wall.At(middle + along, height, before);
    }
}
