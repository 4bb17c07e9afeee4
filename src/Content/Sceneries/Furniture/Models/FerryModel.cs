using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>
/// A small car ferry at its quay. z leads from the ramp to the bow, y is 0 on the deck. The deck under the bays is part of the ground.
/// </summary>
/// <param name="half">Metres from the middle to the edge of the deck.</param>
/// <param name="deck">Length of the deck that is part of the ground.</param>
/// <param name="quay">Length of the rails on the quay.</param>
internal sealed class FerryModel(string name, float half, float deck, float quay)
{
    private const float Bulwark = 1.15f, Thickness = 0.45f, Keel = -3.5f, Beam = 5.2f;

    private static readonly Finish navy = Painted(0x1F3A5F), white = Painted(0xE9E7DF), boot = Painted(0x8E2F27), orange = Painted(0xD9672C),
        yellow = Painted(0xE0AC2B), dark = Painted(0x26282C), steel = Painted(0x8C9296), floor = Painted(0x6E4038),
        glass = new(Color.Hex(0x22303A)) { Gloss = 1, Glow = 0.35f, Channel = GlowChannel.AtNight };

    private readonly MeshBuilder mesh = new();

    /// <summary>Middle and size of what vehicles cannot drive through.</summary>
    public IEnumerable<(Vector3 Centre, Vector3 Size)> Solids
    {
        get
        {
            float wall = half + Thickness / 2, bow = deck + 4;
            foreach (int side in new[] { -1, 1 })
            {
                yield return (new(side * wall, Bulwark / 2, bow / 2), new(Thickness, Bulwark, bow));
                yield return (new(side * (half - 0.2f), 0.45f, -quay / 2), new(0.12f, 0.9f, quay));
                yield return (new(side * (half - 0.5f), 2.5f, House), new(0.7f, 5, 2.6f));
            }

            yield return (new(0, -0.25f, deck + 6), new(2 * half, 0.5f, 12));
            yield return (new(0, Bulwark, deck + 4.2f), new(2 * half, 2 * Bulwark, 0.4f));
        }
    }

    /// <summary>Of the wheelhouse, beyond the bays: whoever parks is seen from above.</summary>
    private float House => deck + 5.6f;

    public Mesh Make()
    {
        AddHull();
        AddBow();
        AddWheelhouse();
        AddRamp();
        AddRails();
        mesh.Tidy();
        return mesh.Build("Ferry");
    }

    private static Finish Painted(int color) => new(Color.Hex(color)) { Gloss = 0.35f };

    /// <summary>From the ramp along the right side, round the bow and back: the water is on the right.</summary>
    private Vector2[] Outline(float inset)
    {
        float side = half + Thickness - inset, end = deck + 12 - inset;
        return
        [
            new(side, 0), new(side, deck + 4), new(side - 1.6f, deck + 9), new(side - 4, end),
            new(4 - side, end), new(1.6f - side, deck + 9), new(-side, deck + 4), new(-side, 0)
        ];
    }

    private void AddHull()
    {
        Vector2[] outer = Outline(0), inner = Outline(Thickness);
        for (int i = 0; i + 1 < outer.Length; i++)
        {
            Wall(outer[i], outer[i + 1], Keel, -0.85f, boot);
            Wall(outer[i], outer[i + 1], -0.85f, -0.70f, white);
            Wall(outer[i], outer[i + 1], -0.70f, Bulwark, navy);
            Wall(inner[i + 1], inner[i], 0, Bulwark, white);
            mesh.Finish = white;
            mesh.Quad(At(inner[i], Bulwark), At(inner[i + 1], Bulwark), At(outer[i + 1], Bulwark), At(outer[i], Bulwark));
        }

        Wall(outer[^1], outer[0], Keel, -0.02f, navy);
        foreach (int side in new[] { -1, 1 })
        {
            // A fender along the water, and ends of the bulwarks that can be seen from the quay.
            mesh.Finish = dark;
            mesh.Box(new(side * (half + Thickness), -0.35f, deck / 2 + 2), new(0.22f, 0.26f, deck + 4), 0.08f);
            mesh.Finish = yellow;
            mesh.Box(new(side * (half + Thickness / 2), Bulwark / 2, -0.02f), new(Thickness + 0.02f, Bulwark + 0.02f, 0.06f));
        }
    }

    private void AddBow()
    {
        mesh.Finish = floor;
        var edge = Outline(Thickness);
        float from = deck, width = half;
        foreach (var point in edge[1..4])
        {
            mesh.Quad(new(-width, 0, from), new(-point.X, 0, point.Y), new(point.X, 0, point.Y), new(width, 0, from));
            (from, width) = (point.Y, point.X);
        }

        // A gate across, so that nobody drives on into the lake; behind it the crew has its things.
        float gate = deck + 4.2f;
        mesh.Finish = white;
        mesh.Box(new(0, 1.0f, gate), new(2 * half, 0.12f, 0.10f), 0.03f);
        mesh.Box(new(0, 0.55f, gate), new(2 * half, 0.10f, 0.08f), 0.03f);
        const int panels = 14;
        for (int i = 0; i < panels; i++)
        {
            mesh.Finish = i % 2 == 0 ? boot : white;
            mesh.Box(new((i + 0.5f - panels / 2f) * 2 * half / panels, 0.78f, gate), new(2 * half / panels, 0.30f, 0.05f));
        }

        mesh.Finish = orange;
        mesh.Box(new(-half + 2.4f, 0.4f, deck + 9), new(1.8f, 0.8f, 0.9f), 0.08f);
        mesh.Box(new(half - 2.4f, 0.4f, deck + 9), new(1.8f, 0.8f, 0.9f), 0.08f);
    }

    private void AddWheelhouse()
    {
        float z = House;
        mesh.Finish = white;
        foreach (int side in new[] { -1, 1 })
        {
            mesh.Box(new(side * (half - 0.5f), Beam / 2, z), new(0.7f, Beam, 2.6f), 0.10f);
            mesh.Finish = orange;
            mesh.Rod(new(side * (half - 1.1f), Beam, z + 1.0f), new(side * (half - 1.1f), Beam + 2.3f, z + 0.8f), 0.42f, 0.38f, 16);
            mesh.Finish = dark;
            mesh.Rod(new(side * (half - 1.1f), Beam + 2.3f, z + 0.8f), new(side * (half - 1.1f), Beam + 2.75f, z + 0.76f), 0.40f, 0.36f, 16);
            mesh.Finish = white;
        }

        mesh.Box(new(0, Beam + 0.2f, z), new(2 * half + 0.5f, 0.6f, 4.4f), 0.08f);
        mesh.Box(new(0, Beam + 1.8f, z), new(6.4f, 2.7f, 3.4f), 0.15f);
        mesh.Finish = glass;
        mesh.Box(new(0, Beam + 2.25f, z), new(6.46f, 0.95f, 3.46f), 0.10f);
        mesh.Finish = white;
        for (int i = -2; i <= 2; i++)
            mesh.Box(new(i * 1.28f, Beam + 2.25f, z), new(0.12f, 0.97f, 3.50f));

        mesh.Finish = navy;
        mesh.Box(new(0, Beam + 3.22f, z), new(7.0f, 0.18f, 4.0f), 0.05f);
        SolidLetters.Add(mesh, name, new(0, Beam + 0.2f, z - 2.22f), Vector3.UnitX, Vector3.UnitY, 0.42f);
        mesh.Finish = steel;
        mesh.Rod(new(0, Beam + 3.3f, z), new(0, Beam + 6.4f, z), 0.08f, 0.05f, 8);
        mesh.Box(new(0, Beam + 4.6f, z), new(1.8f, 0.14f, 0.22f), 0.04f);
        mesh.Box(new(0, Beam + 5.5f, z), new(2.6f, 0.06f, 0.06f));
        foreach (int side in new[] { -1, 1 })
        {
            float end = half + 0.1f;
            foreach (float height in new[] { 0.55f, 1.0f })
                mesh.Rod(new(side * 3.3f, Beam + 0.5f + height, z - 2.1f), new(side * end, Beam + 0.5f + height, z - 2.1f), 0.03f, 0.03f, 6);

            for (float x = 3.3f; x <= end; x += 1.2f)
                mesh.Rod(new(side * x, Beam + 0.5f, z - 2.1f), new(side * x, Beam + 1.5f, z - 2.1f), 0.03f, 0.03f, 6);
        }
    }

    /// <summary>A flap of steel that lies on the quay, held by two arms.</summary>
    private void AddRamp()
    {
        const float length = 4, height = 0.025f, stripe = 0.5f;
        float width = half - 0.7f;
        mesh.Finish = steel;
        mesh.Quad(new(-width, height, -length), new(-width, height, 0.2f), new(width, height, 0.2f), new(width, height, -length));
        for (float x = -width; x < width - stripe; x += 2 * stripe)
        {
            mesh.Finish = yellow;
            mesh.Quad(new(x, height + 0.006f, -length), new(x + stripe, height + 0.006f, -length + stripe),
                new(x + 2 * stripe, height + 0.006f, -length + stripe), new(x + stripe, height + 0.006f, -length));
        }

        foreach (int side in new[] { -1, 1 })
        {
            mesh.Finish = yellow;
            mesh.Box(new(side * (half + 0.1f), 1.5f, 0.4f), new(0.36f, 3, 0.5f), 0.05f);
            mesh.Finish = dark;
            mesh.Rod(new(side * (half + 0.05f), 2.9f, 0.3f), new(side * (width + 0.2f), 0.05f, -length + 0.4f), 0.05f, 0.05f, 8);
        }
    }

    private void AddRails()
    {
        const float step = 2.5f;
        foreach (int side in new[] { -1, 1 })
        {
            float x = side * (half - 0.2f);
            mesh.Finish = white;
            foreach (float height in new[] { 0.5f, 0.95f })
                mesh.Rod(new(x, height, -quay), new(x, height, -0.2f), 0.045f, 0.045f, 8);

            for (float z = -quay; z < 0; z += step)
                mesh.Rod(new(x, 0, z), new(x, 1, z), 0.05f, 0.05f, 8);
        }
    }

    /// <summary>Shows its front to the right of somebody who walks along it.</summary>
    private void Wall(Vector2 from, Vector2 to, float low, float high, Finish finish)
    {
        mesh.Finish = finish;
        mesh.Quad(At(from, low), At(from, high), At(to, high), At(to, low));
    }

    private static Vector3 At(Vector2 place, float height) => new(place.X, height, place.Y);
}
