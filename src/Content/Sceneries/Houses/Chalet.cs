using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A timber house of the hills: plaster below, dark boards above, a balcony under the gable, and half a metre of snow on the roof.</summary>
internal static class Chalet
{
    private const float Floor = 2.9f, Eaves = 1.5f, Snow = 0.42f;

    private static readonly int[] timber = [0x8A5632, 0x74472A, 0x9C6A40, 0x6A4430, 0xA87A4C];

    public static SolidHouse Add(Plot plot, HouseMesh mesh)
    {
        var home = Home.On(plot);
        var chance = new Chance(plot.Seed + 1);
        float foot = plot.Height, middle = foot + Floor, top = middle + Floor * (chance.Happens(0.5f) ? 2 : 1);
        float width = home.Width + 1.5f;
        Vector2[] corners = [home.At(home.Left, Home.SetBack), home.At(home.Left + width, Home.SetBack),
            home.At(home.Left + width, Home.SetBack + home.Depth + 1), home.At(home.Left, Home.SetBack + home.Depth + 1)];
        var wood = Color.Hex(chance.Pick<int>(timber));
        float windows = chance.Range(60, 250) / 255f;
        var plaster = HouseLook.Make(FacadeLayer.Cottage, Color.Hex(0xF1EADB), windows);
        var upper = HouseLook.Make(FacadeLayer.Cottage, wood, windows);
        for (int i = 0; i < 4; i++)
        {
            var wall = new Wall(corners[i], corners[(i + 1) % 4]);
            float bays = wall.Count(3) / 2f;
            wall.Add(mesh.Plain, plaster, foot, middle, new Rect(0, 0, bays, 0.5f), 0.65f);
            wall.Add(mesh.Plain, upper, middle, top, new Rect(0, 0, bays, (top - middle) / Floor / 2), 0.8f);
        }

        var front = new Wall(corners[0], corners[1]);
        for (float height = middle; height < top - 1; height += Floor)
            AddBalcony(front, mesh, height, wood);
        if (plot.Name is "Inn" or "Hut")
            AddName(front, mesh, plot.Name == "Inn" ? "LAKE INN" : "LAKE HUT", middle);
        AddRoof(corners, top, mesh, wood);
        return new SolidHouse(corners, foot, top);
    }

    private static void AddBalcony(Wall wall, HouseMesh mesh, float height, Color wood)
    {
        const float depth = 1.25f;
        var boards = HouseLook.Make(FacadeLayer.Boards, wood);
        wall.Beam(mesh.Plain, HouseLook.Plain(0x5A3A26), 0, wall.Length, height - 0.16f, height, depth);
        wall.Add(mesh.Plain, boards, 0, wall.Length, height, height + 0.85f, depth, new Rect(0, 0, wall.Length / 6, 0.13f));
        wall.Beam(mesh.Details, HouseLook.Plain(0xF3F6FA), -0.05f, wall.Length + 0.05f, height + 0.85f, height + 0.98f, depth + 0.06f, depth - 0.12f);
        // Red flowers in summer, fir twigs in winter.
        wall.Beam(mesh.Details, HouseLook.Plain(0x3E5A3A), 0.6f, wall.Length - 0.6f, height + 0.5f, height + 0.72f, depth + 0.22f, depth);
    }

    /// <summary>Hangs before the lowest balcony.</summary>
    private static void AddName(Wall wall, HouseMesh mesh, string name, float height)
    {
        const float size = 0.75f, out_ = 1.35f;
        float half = SolidLetters.Width(name, size) / 2 + 0.3f, middle = wall.Length / 2;
        wall.Beam(mesh.Plain, HouseLook.Plain(0x23402F), middle - half, middle + half, height - 0.15f, height + 0.95f, out_ + 0.06f, out_ - 0.05f);
        mesh.Plain.Finish = new Finish(Color.Hex(0xF6E3C0)) { Glow = 0.4f, Channel = GlowChannel.AtNight };
        SolidLetters.Add(mesh.Plain, name, wall.At(middle, height + 0.4f, out_ + 0.08f), new(wall.Along.X, 0, wall.Along.Y), Vector3.UnitY, size);
    }

    /// <summary>The gable looks to the street.</summary>
    private static void AddRoof(Vector2[] corners, float top, HouseMesh mesh, Color wood)
    {
        var across = Vector2.Normalize(corners[1] - corners[0]);
        var inwards = new Vector2(-across.Y, across.X);
        float half = Vector2.Distance(corners[0], corners[1]) / 2, depth = Vector2.Distance(corners[1], corners[2]), rise = half * 0.52f, drop = rise * Eaves / half;
        var boards = HouseLook.Plain(0x6E4A30);
        var snow = HouseLook.Plain(0xF4F7FC);
        Vector3 ridgeFront = At(half, -Eaves, rise), ridgeBack = At(half, depth + 0.6f, rise);
        foreach (int side in new[] { 0, 1 })
        {
            float x = side == 0 ? -Eaves : 2 * half + Eaves;
            Vector3 front = At(x, -Eaves, -drop), back = At(x, depth + 0.6f, -drop), up = new(0, Snow, 0);
            if (side == 0)
            {
                Roofs.Slope(mesh.Plain, snow, back + up, ridgeBack + up, ridgeFront + up, front + up);
                Roofs.Slope(mesh.Plain, boards, front, ridgeFront, ridgeBack, back);
                mesh.Plain.Finish = snow;
                mesh.Plain.Quad(back, back + up, front + up, front);
                mesh.Plain.Quad(front, front + up, ridgeFront + up, ridgeFront);
            }
            else
            {
                Roofs.Slope(mesh.Plain, snow, front + up, ridgeFront + up, ridgeBack + up, back + up);
                Roofs.Slope(mesh.Plain, boards, back, ridgeBack, ridgeFront, front);
                mesh.Plain.Finish = snow;
                mesh.Plain.Quad(front, front + up, back + up, back);
                mesh.Plain.Quad(ridgeFront, ridgeFront + up, front + up, front);
            }
        }

        var gable = HouseLook.Make(FacadeLayer.Boards, wood);
        Triangle(At(0, 0, 0), At(half, 0, rise), At(2 * half, 0, 0));
        Triangle(At(2 * half, depth, 0), At(half, depth, rise), At(0, depth, 0));
        mesh.Plain.Finish = HouseLook.Plain(0xB9B0A4);
        mesh.Plain.Box(At(half * 1.5f, depth * 0.6f, rise * 0.5f + 1), new Vector3(0.9f, 2.4f, 0.9f));
        mesh.Plain.Finish = snow;
        mesh.Plain.Box(At(half * 1.5f, depth * 0.6f, rise * 0.5f + 2.3f), new Vector3(1.1f, 0.3f, 1.1f));

        Vector3 At(float x, float y, float height)
        {
            var place = corners[0] + across * x + inwards * y;
            return new Vector3(place.X, top + height, place.Y);
        }

        void Triangle(Vector3 p, Vector3 q, Vector3 r)
        {
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            int first = mesh.Plain.Vertex(new Vertex(p, normal, gable) { Place = new(0, 0) });
            mesh.Plain.Vertex(new Vertex(q, normal, gable) { Place = new(1, 0.5f) });
            mesh.Plain.Vertex(new Vertex(r, normal, gable) { Place = new(2, 0) });
            mesh.Plain.Triangle(first, first + 1, first + 2);
        }
    }
}
