using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>
/// A traffic light: pole, arm over the road, two heads. The lamps themselves are things of their own, switched by the crossing.
/// </summary>
internal static class SignalModel
{
    /// <summary>Distance between lamps of a head, and their size: larger than life, to be read from 60 m.</summary>
    public const float LampStep = 0.4f, LampRadius = 0.165f;

    private const float UpperHeight = 5.45f, LowerHeight = 3.05f;

    /// <summary>Middles of both heads, on their front.</summary>
    public static Vector3[] Heads(float arm) => [new(0, LowerHeight, 0.36f), new(arm, UpperHeight, 0.29f)];

    /// <summary>It looks at the drivers; the arm reaches to its own right.</summary>
    public static Mesh Make(float arm)
    {
        var mesh = new MeshBuilder { Finish = Colors.Iron };
        mesh.Rod(Vector3.Zero, new Vector3(0, 5.7f, 0), 0.09f, 0.07f, 8);
        mesh.Rod(new Vector3(0, 5.4f, 0), new Vector3(arm + 0.2f, 5.7f, 0), 0.06f, 0.045f, 6);
        foreach (var head in Heads(arm))
        {
            var middle = head - new Vector3(0, 0, 0.14f);
            mesh.Finish = Colors.Make(0x24272A);
            mesh.Box(middle, new Vector3(0.44f, 1.28f, 0.26f), 0.04f);
            mesh.Box(middle - new Vector3(0, 0, 0.12f), new Vector3(0.74f, 1.58f, 0.03f));
            for (int i = -1; i <= 1; i++)
            {
                mesh.Box(head + new Vector3(0, i * LampStep + LampRadius + 0.01f, 0.07f), new Vector3(0.36f, 0.02f, 0.18f));
                mesh.Finish = Colors.Make(i == 1 ? 0x46100C : i == 0 ? 0x4A3208 : 0x0F3A1C);
                mesh.Rod(head + new Vector3(0, i * LampStep, -0.02f), head + new Vector3(0, i * LampStep, -0.005f), LampRadius,
                    LampRadius, 12);
                mesh.Finish = Colors.Make(0x24272A);
            }
        }

        return mesh.Build("Traffic light");
    }

    public static Mesh MakeFar(float arm)
    {
        var mesh = new MeshBuilder { Finish = Colors.Iron };
        mesh.Rod(Vector3.Zero, new Vector3(0, 5.7f, 0), 0.09f, 0.07f, 3);
        mesh.Rod(new Vector3(0, 5.4f, 0), new Vector3(arm + 0.2f, 5.7f, 0), 0.06f, 0.045f, 3);
        mesh.Finish = Colors.Make(0x24272A);
        foreach (var head in Heads(arm))
            mesh.Box(head - new Vector3(0, 0, 0.14f), new Vector3(0.7f, 1.5f, 0.26f));

        return mesh.Build("Far traffic light");
    }

    /// <summary>
    /// A green arrow beside the red lamp over the road, and below the other head, where no tree hides it: to the right one may go on red.
    /// </summary>
    public static Mesh RightArrow(float arm)
    {
        const float size = 0.6f; // metres
        Vector3 beside = new(-0.72f, LampStep, -0.1f), below = new(0, -1.14f, -0.1f); // an observer's right is the model's left
        var mesh = new MeshBuilder();
        foreach (var middle in (ReadOnlySpan<Vector3>)[Heads(arm)[0] + below, Heads(arm)[1] + beside])
        {
            mesh.Finish = Colors.Make(0xE9ECEE);
            mesh.Box(middle, new Vector3(size + 0.06f, size + 0.06f, 0.03f));
            mesh.Finish = Colors.Make(0x14171A);
            mesh.Box(middle + new Vector3(0, 0, 0.01f), new Vector3(size, size, 0.03f));
            mesh.Finish = new Finish(Color.Hex(0x18D060)) { Glow = 0.3f, Channel = GlowChannel.Always };
            var front = middle + new Vector3(0, 0, 0.03f);
            mesh.Box(front + new Vector3(0.11f, 0, 0), new Vector3(0.26f, 0.13f, 0.01f));
            Vector3 tip = front + new Vector3(-0.25f, 0, 0.006f), top = front + new Vector3(0, 0.21f, 0.006f),
                bottom = front + new Vector3(0, -0.21f, 0.006f);
            mesh.Quad(tip, (tip + bottom) / 2, bottom, top);
        }

        return mesh.Build("Green arrow");
    }

    /// <summary>The same lamp of both heads: alone it would be too small to be drawn from far.</summary>
    /// <param name="place">1 on top, -1 below.</param>
    public static Mesh Lamp(float arm, int color, int place)
    {
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(color)) { Glow = 0.85f, Channel = GlowChannel.Always } };
        foreach (var head in Heads(arm))
        {
            var middle = head + new Vector3(0, place * LampStep, 0.01f);
            mesh.Rod(middle - new Vector3(0, 0, 0.01f), middle + new Vector3(0, 0, 0.01f), LampRadius, LampRadius, 12);
        }

        return mesh.Build("Lamp of a traffic light");
    }
}
