using System.Globalization;
using Kerbline.Content.Missions;
using Kerbline.Content.People;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// What one slides round on a frozen lake: dark ice where everybody drives, coloured poles on both sides, and round the bends tyres, banks of
/// snow and those who watch.
/// </summary>
internal sealed class DriftCourse : LevelElement
{
    /// <summary>Metres. The poles bend, so a car may run over them.</summary>
    private const float Step = 4, IceWidth = 3.4f, PoleAside = 5.6f, TyresAside = 10.5f, BankAside = 14.5f, GuestAside = 17.5f, BankHeight = 0.6f;

    /// <summary>Above the field of snow and its traces.</summary>
    private const float Lift = 0.062f;

    /// <summary>Degrees by which the way turns on a few metres where it counts as a bend.</summary>
    private const float Bend = 5;

    private static readonly string[] guests = ["Somebody in a coat", "Man in a jacket", "Student"];

    private static readonly int[] flags = [0xE8662A, 0x2F6FB5, 0xF2B12E];

    private Vector3[] line = [];

    /// <summary>As a level gives it: east and north of each place on the way.</summary>
    public static string Write(IEnumerable<Place> way) =>
        string.Join(';', way.Select(at => string.Create(CultureInfo.InvariantCulture, $"{at.East:0.#},{at.North:0.#}")));

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        Vector3[] way = [.. elementParameters.Require<string>("way").Split(';').Select(place => place.Split(','))
            .Select(at => new Vector3(Number(at[0]), 0, Number(at[1])))];
        line = [.. Through(way)];
        var mesh = new MeshBuilder();
        AddIce(mesh);
        AddPoles(mesh);
        AddBends(mesh);
        Object.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (mesh.Build("Drift course"), Plastic.Material, true));

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <summary>Smoothly through all places.</summary>
    private static IEnumerable<Vector3> Through(Vector3[] way)
    {
        for (int i = 0; i + 1 < way.Length; i++)
        {
            Vector3 before = way[Math.Max(i - 1, 0)], from = way[i], to = way[i + 1], after = way[Math.Min(i + 2, way.Length - 1)];
            int pieces = Math.Max(1, (int)(Vector3.Distance(from, to) / Step));
            for (int piece = 0; piece < pieces; piece++)
            {
                float t = (float)piece / pieces, t2 = t * t, t3 = t2 * t;
                yield return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t2 + (3 * from - before - 3 * to + after) * t3);
            }
        }

        yield return way[^1];
    }

    private void AddIce(MeshBuilder mesh)
    {
        const int runOut = 5; // pieces before the start and behind the end, where it narrows below the snow
        Vector3 back = line[0] - line[1], on = line[^1] - line[^2];
        Vector3[] way =
        [
            .. Enumerable.Range(1, runOut).Reverse().Select(i => line[0] + back * i),
            .. line,
            .. Enumerable.Range(1, runOut).Select(i => line[^1] + on * i)
        ];
        AddBand(new Finish(Color.Hex(0xC3D3E0)) { Gloss = 0.3f }, IceWidth + 1.6f, Lift);
        AddBand(new Finish(Color.Hex(0x86A9C0)) { Gloss = 0.6f }, IceWidth, Lift + 0.008f);

        void AddBand(Finish finish, float width, float lift)
        {
            mesh.Finish = finish;
            for (int i = 0; i + 1 < way.Length; i++)
                mesh.Quad(Edge(i, -width), Edge(i + 1, -width), Edge(i + 1, width), Edge(i, width));

            Vector3 Edge(int i, float width)
            {
                var ahead = Vector3.Normalize(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]);
                float share = Math.Min(1, (float)Math.Min(i, way.Length - 1 - i) / runOut);
                return way[i] + new Vector3(ahead.Z, 0, -ahead.X) * (width / 2 * MathF.Sqrt(share)) + new Vector3(0, lift, 0);
            }
        }
    }

    private void AddPoles(MeshBuilder mesh)
    {
        const int every = 3;
        const float height = 1.5f;
        for (int i = every; i + every < line.Length; i += every)
        {
            foreach (float side in (ReadOnlySpan<float>)[-PoleAside, PoleAside])
            {
                var foot = Beside(i, side);
                if (!IsFree(foot, PoleAside - 0.8f))
                    continue;

                mesh.Finish = new Finish(Color.Hex(side < 0 ? flags[0] : flags[1])) { Gloss = 0.3f };
                mesh.Rod(foot, foot + new Vector3(0, height, 0), 0.045f, 0.035f, 5);
                mesh.Finish = Colors.Make(0xF6F3EA);
                mesh.Rod(foot + new Vector3(0, height * 0.6f, 0), foot + new Vector3(0, height * 0.78f, 0), 0.047f, 0.045f, 5);
            }
        }
    }

    /// <summary>On the outer side, where cars would slide to.</summary>
    private void AddBends(MeshBuilder mesh)
    {
        int length = 0;
        for (int i = 1; i + 1 < line.Length; i++)
        {
            float turn = Turn(i), outwards = -MathF.Sign(turn);
            var middle = Beside(i, outwards * BankAside);
            if (MathF.Abs(turn) < Bend || !IsFree(middle, BankAside - 2))
            {
                length = 0;
                continue;
            }

            var yaw = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(Ahead(i).X, Ahead(i).Z));
            AddBank(mesh, middle, yaw, new Vector3(1.3f, BankHeight, Step * (1 + BankAside * MathF.Abs(turn) * MathF.PI / 180 / Step) + 0.3f));
            length++;
            if (length % 5 == 3)
                AddTyres(mesh, Beside(i, outwards * TyresAside), yaw * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
            if (length % 8 == 4)
                AddGuests(mesh, i, outwards);
        }
    }

    /// <summary>Loose, as beside the roads: wheels sink into it and climb over its core, which slows a car down and does not stop it like a wall.</summary>
    private void AddBank(MeshBuilder mesh, Vector3 at, Quaternion turn, Vector3 size)
    {
        mesh.Finish = Colors.Make(0xF3F7FB);
        mesh.Place = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(at + new Vector3(0, size.Y / 2, 0));
        mesh.Box(Vector3.Zero, size, 0.22f);
        mesh.Place = Matrix4x4.Identity;
        var core = new SceneObject("Snow bank", Transform) { Tag = TagNames.Movable };
        (core.Transform.LocalPosition, core.Transform.LocalRotation) = (at, turn);
        core.Add<HullShape>(hull => (hull.Mesh, hull.Surface) = (MakeCore(size.Z), RoadSurfaces.DeepSnow));
    }

    private static Mesh MakeCore(float length)
    {
        const float foot = 1.7f, top = 0.5f, height = 0.24f; // metres; the first two across
        var mesh = new MeshBuilder();
        foreach (var (width, y) in (ReadOnlySpan<(float, float)>)[(foot, 0), (top, height)])
            mesh.Quad(new(-width / 2, y, -length / 2), new(-width / 2, y, length / 2), new(width / 2, y, length / 2), new(width / 2, y, -length / 2));
        return mesh.Build("Snow bank");
    }

    private void AddTyres(MeshBuilder mesh, Vector3 at, Quaternion turn)
    {
        if (!IsFree(at, TyresAside - 2))
            return;

        var tyres = SchoolThings.Tyres;
        mesh.Place = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(at);
        mesh.Add(tyres.Near);
        mesh.Place = Matrix4x4.Identity;
        var solid = new SceneObject(nameof(ThingKind.Tyres), Transform);
        var size = tyres.Solid!.Value;
        (solid.Transform.LocalPosition, solid.Transform.LocalRotation) = (at + new Vector3(0, size.Y / 2, 0), turn);
        solid.Add<BoxShape>(box => box.Size = size);
    }

    private void AddGuests(MeshBuilder mesh, int index, float outwards)
    {
        for (int i = 0; i < guests.Length; i++)
        {
            var at = Beside(index, outwards * (GuestAside + i % 2 * 0.5f)) + Ahead(index) * (i * 1.3f - 1.3f);
            var guest = new SceneObject(guests[i], Transform);
            guest.Transform.LocalPosition = at;
            guest.Transform.LookAt(Transform.PointToWorld(line[index]));
            PersonTemplates.AddFigure(guest, PeopleCast.NumberOf(guests[i]));

            var hand = at + Ahead(index) * 0.42f + new Vector3(0, 0.9f, 0);
            mesh.Finish = Colors.Steel;
            mesh.Rod(hand, hand + new Vector3(0, 1.5f, 0), 0.018f, 0.014f, 4);
            mesh.Finish = Colors.Make(flags[i]);
            mesh.Box(hand + new Vector3(0, 1.25f, 0) + Ahead(index) * 0.4f, new Vector3(0.03f, 0.5f, 0.03f) + Vector3.Abs(Ahead(index)) * 0.75f);
        }
    }

    private Vector3 Ahead(int index) => Vector3.Normalize(line[Math.Min(index + 1, line.Length - 1)] - line[Math.Max(index - 1, 0)]);

    /// <param name="right">Metres.</param>
    private Vector3 Beside(int index, float right)
    {
        var ahead = Ahead(index);
        return line[index] + new Vector3(ahead.Z, 0, -ahead.X) * right;
    }

    /// <summary>Degrees to the right.</summary>
    private float Turn(int index)
    {
        Vector3 before = line[index] - line[index - 1], after = line[index + 1] - line[index];
        return MathF.Atan2(before.Z * after.X - before.X * after.Z, Vector3.Dot(before, after)) * 180 / MathF.PI;
    }

    /// <summary>No other part of the way comes so near.</summary>
    private bool IsFree(Vector3 at, float distance) => Array.TrueForAll(line, place => Vector3.DistanceSquared(place, at) > distance * distance);
}
