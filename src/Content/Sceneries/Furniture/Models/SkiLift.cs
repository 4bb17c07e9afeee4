using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Posts, two cables that hang between them, and cabins of four colours: a line up the hill that the eye follows.</summary>
internal static class SkiLift
{
    private const float PostStep = 62, PostHeight = 13, Gauge = 2.6f, CabinStep = 38, Sag = 2.2f;

    private static readonly int[] cabins = [0xD8432F, 0xF2C230, 0x2F7F93, 0xF1EFE8];

    /// <summary>Where its posts stand, from one station to the other.</summary>
    public static IEnumerable<Vector2> Posts(Vector2 from, Vector2 to)
    {
        int spans = Spans(from, to);
        return Enumerable.Range(1, spans - 1).Select(i => Vector2.Lerp(from, to, (float)i / spans));
    }

    public static Mesh Make(Vector2 from, Vector2 to, Func<Vector2, float> heightAt)
    {
        var mesh = new MeshBuilder();
        float length = Vector2.Distance(from, to);
        var ahead = (to - from) / length;
        var aside = new Vector3(ahead.Y, 0, -ahead.X);
        int posts = Spans(from, to);
        var tops = new Vector3[posts + 1];
        for (int i = 0; i <= posts; i++)
        {
            var place = Vector2.Lerp(from, to, (float)i / posts);
            float ground = heightAt(place);
            tops[i] = new Vector3(place.X, ground + (i == 0 || i == posts ? 4.6f : PostHeight), place.Y);
            if (i == 0 || i == posts)
                continue;

            mesh.Finish = Colors.Make(0x5F7F8C);
            mesh.Rod(new Vector3(place.X, ground - 1, place.Y), tops[i], 0.5f, 0.32f, 8);
            mesh.Rod(tops[i] - aside * (Gauge + 0.5f), tops[i] + aside * (Gauge + 0.5f), 0.22f, 0.22f, 6);
        }

        float next = 12, gone = 0;
        int cabin = 0;
        for (int i = 0; i < posts; i++)
        {
            float span = Vector3.Distance(tops[i], tops[i + 1]);
            const int pieces = 6;
            foreach (float side in (ReadOnlySpan<float>)[-Gauge, Gauge])
            {
                mesh.Finish = Colors.Make(0x2E3338);
                for (int k = 0; k < pieces; k++)
                    mesh.Rod(On(i, (float)k / pieces, side), On(i, (k + 1f) / pieces, side), 0.045f, 0.045f, 4);
            }

            for (; next < gone + span; next += CabinStep)
            {
                foreach (float side in (ReadOnlySpan<float>)[-Gauge, Gauge])
                    AddCabin(mesh, On(i, (next - gone) / span, side), cabins[cabin++ % cabins.Length]);
            }

            gone += span;
        }

        mesh.Tidy();
        return mesh.Build("Lift");

        Vector3 On(int span, float share, float side) =>
            Vector3.Lerp(tops[span], tops[span + 1], share) + aside * side - new Vector3(0, 4 * Sag * share * (1 - share), 0);
    }

    private static int Spans(Vector2 from, Vector2 to) => (int)MathF.Ceiling(Vector2.Distance(from, to) / PostStep);

    private static void AddCabin(MeshBuilder mesh, Vector3 cable, int color)
    {
        mesh.Finish = Colors.Iron;
        mesh.Rod(cable, cable - new Vector3(0, 1.6f, 0), 0.05f, 0.05f, 5);
        mesh.Finish = new Finish(Color.Hex(color)) { Gloss = 0.5f };
        mesh.Box(cable - new Vector3(0, 3.35f, 0), new Vector3(1.7f, 0.9f, 1.9f));
        mesh.Box(cable - new Vector3(0, 1.7f, 0), new Vector3(1.7f, 0.25f, 1.9f));
        mesh.Finish = new Finish(Color.Hex(0x27343E)) { Gloss = 1, Glow = 0.5f, Channel = GlowChannel.AtNight };
        mesh.Box(cable - new Vector3(0, 2.35f, 0), new Vector3(1.62f, 1.1f, 1.82f));
    }
}
