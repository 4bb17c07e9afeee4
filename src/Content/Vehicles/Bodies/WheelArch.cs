using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>The opening for a wheel: a hole in the flank, a moulding round it and a dark tub behind.</summary>
internal sealed record WheelArch(double Z, double Y, double Radius)
{
    public Finish Moulding { get; init; } = Finishes.Paint;

    /// <summary>Width of the moulding; 0: none.</summary>
    public double Lip { get; init; } = 0.045;

    /// <summary>How far the moulding stands out.</summary>
    public double Out { get; init; } = 0.012;

    /// <summary>Lower end of the moulding.</summary>
    public double From { get; init; } = 0.245;

    /// <summary>Of the tub, from the flank inwards.</summary>
    public double Depth { get; init; } = 0.42;

    public void AddTo(Bodywork body, Loft loft, int level)
    {
        int parts = level == 0 ? 16 : 8;
        body.Cut(View.Side, Opening(parts), facet => facet.Zone == Zone.Tub && facet.Middle.X > 0.3f, null);
        AddRim(body, loft, level, parts);
    }

    private Outline Opening(int parts)
    {
        var points = new List<double> { Z + Radius, -0.3 };
        for (int i = 0; i <= parts; i++)
        {
            double angle = Math.PI * i / parts;
            points.AddRange([Z + Radius * Math.Cos(angle), Y + Radius * Math.Sin(angle)]);
        }

        points.AddRange([Z - Radius, -0.3]);
        return Outline.Of([.. points]);
    }

    private void AddRim(Bodywork body, Loft loft, int level, int parts)
    {
        float radius = (float)Radius, lip = (float)Lip, outwards = (float)Out;
        var centre = new Vector3(0, (float)Y, (float)Z);
        float bottom = MathF.Max(loft.Lower[centre.Z] + 0.005f, (float)From) - centre.Y;
        float back = loft.SideAt(centre.Z, centre.Y + radius) - (float)Depth;
        var path = new List<(Vector3 Place, Vector3 Way)> { (new(0, bottom, radius), Vector3.UnitZ) };
        for (int i = 0; i <= parts; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / parts);
            var way = new Vector3(0, sin, cos);
            path.Add((way * radius, way));
        }

        path.Add((new(0, bottom, -radius), -Vector3.UnitZ));
        var outside = Vector3.UnitX;
        for (int i = 0; i + 1 < path.Count; i++)
        {
            Vector3 a = path[i].Way, b = path[i + 1].Way;
            if (level == 0 && lip > 0)
            {
                Band(Moulding, Edge(i, 0, -0.05f), -a, -b, Edge(i, 0, outwards), outside - a, outside - b);
                Band(Moulding, Edge(i, 0, outwards), outside - a * 0.3f, outside - b * 0.3f, Edge(i, lip * 0.55f, outwards),
                    outside + a * 0.1f, outside + b * 0.1f);
                Band(Moulding, Edge(i, lip * 0.55f, outwards), outside + a * 0.1f, outside + b * 0.1f, Edge(i, lip, -0.004f),
                    outside + a * 0.6f, outside + b * 0.6f);
            }

            Band(Finishes.Well, Edge(i, 0.002f, level == 0 && lip > 0 ? -0.03f : 0), -a, -b, Back(i), -a, -b);
            Corner middle = new(centre with { X = back }, outside);
            var (from, to) = Back(i);
            body.Add(middle, new(from, outside), new(to, outside), Finishes.Well, Zone.Trim);
        }

        // Two neighbouring points at a distance from the opening's edge.
        (Vector3, Vector3) Edge(int i, float beyond, float x) => (Place(i, beyond, x), Place(i + 1, beyond, x));

        (Vector3, Vector3) Back(int i) => (centre + path[i].Place with { X = back }, centre + path[i + 1].Place with { X = back });

        Vector3 Place(int i, float beyond, float x)
        {
            var place = centre + path[i].Place + path[i].Way * beyond;
            return place with { X = loft.SideAt(place.Z, place.Y) + x };
        }

        void Band(Finish finish, (Vector3 A, Vector3 B) from, Vector3 fromA, Vector3 fromB, (Vector3 A, Vector3 B) to, Vector3 toA,
            Vector3 toB)
        {
            Corner a = Make(from.A, fromA), b = Make(to.A, toA), c = Make(to.B, toB), d = Make(from.B, fromB);
            body.Add(a, b, c, finish, Zone.Trim);
            body.Add(a, c, d, finish, Zone.Trim);
        }
    }

    private static Corner Make(Vector3 place, Vector3 normal) => new(place, Vector3.Normalize(normal));
}
