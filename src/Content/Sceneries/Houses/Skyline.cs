using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Towers far outside, so that the town does not end where the roads do.</summary>
internal static class Skyline
{
    public static void Add(Vector2 middle, float distance, int count, Func<Vector2, float> groundAt, Chance chance,
        Func<Vector2, HouseMesh> meshAt)
    {
        for (int i = 0; i < count; i++)
        {
            // Towers stand in groups, as towns grow.
            float angle = MathF.Tau * (i / 6 * 6 / (float)count) + chance.Range(-0.22f, 0.22f);
            var (sin, cos) = MathF.SinCos(angle);
            var at = middle + new Vector2(sin, cos) * (distance + chance.Range(0, 150f));
            float width = chance.Range(18f, 34f), depth = chance.Range(16f, 28f), foot = groundAt(at) - 3;
            int floors = chance.Range(7, 26);
            if (foot < -900)
                continue;

            var house = meshAt(at);
            var look = HouseLook.Of(house.Season, chance, [FacadeLayer.Office, FacadeLayer.Glass, FacadeLayer.Plaster]);
            Vector2[] corners = [at, at + new Vector2(width, 0), at + new Vector2(width, depth), at + new Vector2(0, depth)];
            var mesh = house.Plain;
            for (int side = 0; side < 4; side++)
            {
                var wall = new Wall(corners[side], corners[(side + 1) % 4]);
                wall.Add(mesh, look.Walls, foot, foot + floors * 3.2f, new Rect(0, 0, wall.Count(3) / 2f, floors / 2f));
            }

            Roofs.Flat(mesh, corners, foot + floors * 3.2f, look.Finish(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C)));
        }
    }
}
