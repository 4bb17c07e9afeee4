namespace Kerbline.Engine.Drawing;

/// <summary>
/// Makes a mesh for greater distances from a finer one. Points move onto their neighbours as long as surface, outline and the borders
/// between colours stay within a tolerance; things smaller than that vanish. Choose it below a pixel, and nobody sees the change.
/// </summary>
public sealed class SimplerMesh
{
    /// <summary>Borders between colours catch the eye more than a dent does.</summary>
    private const double BorderWeight = 1.5, GlowingBorderWeight = 6;

    /// <summary>Cosine of the angle by which a triangle may turn.</summary>
    private const float LargestTurn = 0.3f;

    private const int Passes = 40;

    private readonly List<Vertex> vertices;
    private readonly List<int> pointOf;
    private readonly List<Vector3> points = [];

    /// <summary>Three vertices for each triangle; the first is -1 when it is gone.</summary>
    private readonly int[] corners;

    private readonly int[] looks;
    private readonly Func<Finish, float>? care;
    private readonly PlaneSum[] sums;
    private readonly int[] starts, around;
    private readonly bool[] isDirty, isTouched, isHeld;
    private readonly int[] targets, ready;
    private readonly double[] costs, order;
    private readonly double largest;

    private SimplerMesh(Mesh mesh, float tolerance, Func<Finish, float>? care)
    {
        this.care = care;
        largest = tolerance * tolerance;
        vertices = [.. mesh.Vertices];
        pointOf = new List<int>(vertices.Count);
        var known = new Dictionary<Vector3, int>(vertices.Count);
        foreach (var vertex in vertices)
        {
            if (!known.TryGetValue(vertex.Position, out int point))
            {
                known[vertex.Position] = point = points.Count;
                points.Add(vertex.Position);
            }

            pointOf.Add(point);
        }

        corners = mesh.Indices.ToArray();
        looks = FindLooks(mesh.Made);
        (starts, around) = (new int[points.Count + 1], new int[corners.Length]);
        (isDirty, isTouched, isHeld) = (new bool[points.Count], new bool[points.Count], new bool[points.Count]);
        (targets, costs, sums) = (new int[points.Count], new double[points.Count], new PlaneSum[points.Count]);
        (ready, order) = (new int[points.Count], new double[points.Count]);
        Array.Fill(isDirty, true);
        Measure();
        Hold();
    }

    /// <param name="tolerance">Metres. A pixel of a picture 1080 high is a thousandth of the distance wide.</param>
    /// <param name="care">
    /// For each surface: 1 is usual, 0.5 lets it change twice as much, say behind glass. At infinity it keeps all its corners, as writing
    /// must. Null: 1 for all. Letters always keep theirs.
    /// </param>
    public static Mesh Of(Mesh mesh, float tolerance, Func<Finish, float>? care = null)
    {
        var simpler = new SimplerMesh(mesh, tolerance, care);
        for (int pass = 0; pass < Passes && simpler.Shrink(); pass++)
        {
        }

        return simpler.Build(mesh);
    }

    /// <summary>Only the shape counts: for shadows.</summary>
    public static Mesh OutlineOf(Mesh mesh, float tolerance)
    {
        var shape = new MeshBuilder();
        foreach (var vertex in mesh.Vertices)
            shape.Vertex(new Vertex(vertex.Position, Vector3.UnitY, new Finish(Color.White)));
        for (int i = 0; i < mesh.Indices.Length; i += 3)
            shape.Triangle(mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);

        return Of(shape.Build(mesh.Name), tolerance);
    }

    /// <summary>A number for each triangle: those of one look share a colour and a part.</summary>
    private int[] FindLooks(TriangleMesh mesh)
    {
        var found = new int[corners.Length / 3];
        var known = new Dictionary<(Finish, int), int>();
        for (int part = 0; part <= mesh.PartCount; part++)
        {
            var (start, count) = part < mesh.PartCount ? mesh.Part(part) : mesh.Letters;
            for (int i = start / 3; i < (start + count) / 3; i++)
            {
                var key = (vertices[corners[3 * i + 2]].Finish, part);
                if (!known.TryGetValue(key, out found[i])) known[key] = found[i] = known.Count;
            }
        }

        return found;
    }

    /// <summary>The planes of all triangles, and those that stand upright on the borders.</summary>
    private void Measure()
    {
        for (int i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (pointOf[corners[i]], pointOf[corners[i + 1]], pointOf[corners[i + 2]]);
            if (a == b || b == c || c == a)
            {
                corners[i] = -1;
                continue;
            }

            var cross = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            float area = cross.Length();
            if (area > 0)
            {
                var plane = PlaneSum.Of(cross / area * CareFor(i), points[a], area / 2);
                sums[a] += plane;
                sums[b] += plane;
                sums[c] += plane;
            }
        }

        ListTriangles();
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (corners[i] < 0) continue;
            for (int k = 0; k < 3; k++)
            {
                int from = pointOf[corners[i + k]], to = pointOf[corners[i + (k + 1) % 3]];
                if (HasNeighbour(i / 3, from, to)) continue;

                Vector3 way = points[to] - points[from], inwards = points[pointOf[corners[i + (k + 2) % 3]]] - points[from];
                var normal = inwards - way * (Vector3.Dot(inwards, way) / way.LengthSquared());
                if (normal.LengthSquared() < 1e-14f) continue;
                double weight = vertices[corners[i]].Finish.Glow > 0 ? GlowingBorderWeight : BorderWeight;
                var border = PlaneSum.Of(Vector3.Normalize(normal) * CareFor(i), points[from], way.LengthSquared() * weight);
                sums[from] += border;
                sums[to] += border;
            }
        }
    }

    /// <summary>Whether the surface goes on in the same colour beyond an edge.</summary>
    private bool HasNeighbour(int triangle, int from, int to)
    {
        foreach (int other in Around(from))
        {
            if (other == triangle || looks[other] != looks[triangle]) continue;
            int a = 3 * other;
            if (pointOf[corners[a]] == to || pointOf[corners[a + 1]] == to || pointOf[corners[a + 2]] == to) return true;
        }

        return false;
    }

    /// <summary>Moves as many points as can go without minding each other. False when none could.</summary>
    private bool Shrink()
    {
        int count = 0;
        for (int point = 0; point < points.Count; point++)
        {
            if (starts[point + 1] == starts[point]) continue;
            if (isDirty[point]) FindTarget(point);
            isDirty[point] = false;
            if (targets[point] < 0) continue;
            (order[count], ready[count]) = (costs[point], point);
            count++;
        }

        Array.Sort(order, ready, 0, count);
        Array.Clear(isTouched);
        int moved = 0;
        foreach (int point in ready.AsSpan(0, count))
        {
            if (isTouched[point] || isTouched[targets[point]]) continue;
            Move(point, targets[point]);
            moved++;
        }

        ListTriangles();
        return moved > points.Count / 500;
    }

    private void ListTriangles()
    {
        Array.Clear(starts);
        for (int i = 0; i < corners.Length; i++)
        {
            if (corners[i - i % 3] >= 0) starts[pointOf[corners[i]] + 1]++;
        }

        for (int i = 1; i < starts.Length; i++) starts[i] += starts[i - 1];
        var next = starts.AsSpan(0, points.Count).ToArray();
        for (int i = 0; i < corners.Length; i++)
        {
            if (corners[i - i % 3] >= 0) around[next[pointOf[corners[i]]]++] = i / 3;
        }
    }

    /// <summary>A plane that is longer than 1 counts distances as so many times larger.</summary>
    private float CareFor(int triangle)
    {
        float wanted = care?.Invoke(vertices[corners[triangle + 2]].Finish) ?? 1;
        return float.IsPositiveInfinity(wanted) ? 1 : wanted;
    }

    private void Hold()
    {
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (corners[i] < 0) continue;
            var finish = vertices[corners[i + 2]].Finish;
            if (!finish.Letter && (care == null || !float.IsPositiveInfinity(care(finish)))) continue;
            for (int k = 0; k < 3; k++) isHeld[pointOf[corners[i + k]]] = true;
        }
    }

    private ReadOnlySpan<int> Around(int point) => around.AsSpan(starts[point], starts[point + 1] - starts[point]);

    private void FindTarget(int point)
    {
        (targets[point], costs[point]) = (-1, largest);
        if (isHeld[point]) return;
        foreach (int triangle in Around(point))
        {
            for (int k = 0; k < 3; k++)
            {
                int other = pointOf[corners[3 * triangle + k]];
                if (other == point || other == targets[point]) continue;
                double cost = sums[point].Distance(points[other]);
                if (cost < costs[point] && !TurnsOver(point, other)) (targets[point], costs[point]) = (other, cost);
            }
        }
    }

    private bool TurnsOver(int point, int target)
    {
        foreach (int triangle in Around(point))
        {
            int a = pointOf[corners[3 * triangle]], b = pointOf[corners[3 * triangle + 1]], c = pointOf[corners[3 * triangle + 2]];
            if (a == target || b == target || c == target) continue;
            var before = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            (a, b, c) = (a == point ? target : a, b == point ? target : b, c == point ? target : c);
            var after = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            if (Vector3.Dot(before, after) < LargestTurn * before.Length() * after.Length()) return true;
        }

        return false;
    }

    private void Move(int point, int target)
    {
        foreach (int triangle in Around(point))
        {
            bool isGone = false;
            for (int k = 0; k < 3; k++)
            {
                int other = pointOf[corners[3 * triangle + k]];
                isTouched[other] = isDirty[other] = true;
                isGone |= other == target;
            }

            if (isGone)
            {
                corners[3 * triangle] = -1;
                continue;
            }

            for (int k = 0; k < 3; k++)
            {
                ref int corner = ref corners[3 * triangle + k];
                if (pointOf[corner] == point) corner = VertexAt(target, corner, looks[triangle]);
            }
        }

        foreach (int triangle in Around(target))
        {
            if (corners[3 * triangle] < 0) continue;
            for (int k = 0; k < 3; k++)
            {
                int other = pointOf[corners[3 * triangle + k]];
                isTouched[other] = isDirty[other] = true;
            }
        }

        sums[target] += sums[point];
        isTouched[target] = isDirty[target] = true;
    }

    /// <summary>The vertex there that continues the old shading best.</summary>
    private int VertexAt(int target, int old, int look)
    {
        int best = -1;
        float nearest = 0.5f;
        foreach (int triangle in Around(target))
        {
            if (corners[3 * triangle] < 0 || looks[triangle] != look) continue;
            for (int k = 0; k < 3; k++)
            {
                int corner = corners[3 * triangle + k];
                if (pointOf[corner] != target) continue;
                float alike = Vector3.Dot(vertices[corner].Normal, vertices[old].Normal);
                if (alike > nearest) (best, nearest) = (corner, alike);
            }
        }

        if (best >= 0) return best;
        vertices.Add(vertices[old] with { Position = points[target] });
        pointOf.Add(target);
        return vertices.Count - 1;
    }

    private Mesh Build(Mesh mesh)
    {
        var builder = new MeshBuilder();
        var written = new Dictionary<int, int>();
        var made = mesh.Made;
        for (int part = 0; part <= made.PartCount; part++)
        {
            if (part > 0 && part < made.PartCount) builder.NextPart();
            var (start, count) = part < made.PartCount ? made.Part(part) : made.Letters;
            for (int i = start; i < start + count; i += 3)
            {
                if (corners[i] >= 0) builder.Triangle(Write(corners[i]), Write(corners[i + 1]), Write(corners[i + 2]));
            }
        }

        builder.Tidy();
        return builder.Build(mesh.Name);

        int Write(int vertex)
        {
            if (!written.TryGetValue(vertex, out int index)) written[vertex] = index = builder.Vertex(vertices[vertex]);
            return index;
        }
    }
}
