using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Performance;
using VirovovIror.Controls;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Puts trees, lamps, signs and all the rest into the scene: one drawable for each kind, however many there are.
/// </summary>
internal sealed class FurnitureObjects
{
    private readonly Transform root = new SceneObject("Furniture").Transform;
    private readonly Material[] materials = [new(Shading.Solid), new(Shading.Leaves)];
    private readonly Surroundings sky;

    private FurnitureObjects(Surroundings sky) => this.sky = sky;

    public static void Add(IReadOnlyList<Thing> things, Surroundings sky, FurnitureModels models)
    {
        var objects = new FurnitureObjects(sky);
        foreach (var kind in things.Where(FurnitureModels.Has).GroupBy(FurnitureModels.Key))
            objects.AddKind(models.Props[kind.Key], [.. kind], FurnitureModels.IsScaled(kind.First().Kind));
        objects.AddHedges(things.Where(thing => thing.Kind == ThingKind.Hedge), Color.Hex(models.Season.IsWinter ? 0xD9E2EA : 0x5A7439));
        objects.AddFences(things.Where(thing => thing.Kind == ThingKind.Fence), 1.25f, 0x8C959A, 0xD9DDDF);
        objects.AddFences(things.Where(thing => thing.Kind == ThingKind.GardenFence), 0.95f, 0xE9E5DA, 0xF0EDE4);
        objects.AddWires([.. things.Where(thing => thing.Kind == ThingKind.WirePole)]);
    }

    private void AddKind(Prop prop, Thing[] things, bool isScaled)
    {
        var kind = things[0].Kind;
        var home = new SceneObject(kind.ToString(), root);
        var models = home.Add<ManyModels>();
        (models.Mesh, models.Materials, models.ShadowMesh, models.Levels) = (prop.Near, materials, prop.Shadow ?? prop.Far, LevelsOf(prop));
        bool isPlant = kind is ThingKind.Bush or ThingKind.Tuft or ThingKind.Reeds;
        models.GiveWay = !isPlant;
        models.CastsShadow = !isPlant && kind is not (ThingKind.BayNumber or ThingKind.PracticeLane);
        models.Count = things.Length;
        var solids = new List<SceneObject>();
        for (int i = 0; i < things.Length; i++)
        {
            var thing = things[i];
            float scale = isScaled ? thing.Size : 1, light = 0.92f + 0.02f * (i * 7 % 9);
            models.Items[i] = new ModelCopy(thing.At, Turn(thing.Yaw), scale) { Tint = new Color(light, light, light) };
            foreach (var part in prop.Solids)
                solids.Add(AddSolid(thing, part.Size * scale, part.Centre * scale));
            if (prop.Hull != null)
                solids.Add(AddHull(thing, prop.Hull));
            foreach (var head in sky.TownLights > 0 ? Lamps.HeadsOf(kind) : [])
                AddLight(thing, head, thing.At.Y + prop.Near.Bounds.Max.Y * scale);
        }

        models.Changed();
        if (kind is ThingKind.MeadowFence or ThingKind.SpeedSign or ThingKind.StopSign or ThingKind.NoEntrySign or ThingKind.ParkingSign)
            home.Add<WeakThings>(weak => (weak.models, weak.solids) = (models, [.. solids]));

        if (isPlant && prop.Solid == null)
            home.Add<DestroyPropsFraction>();

        if (ReadableWriting.IsOn(prop.Near.Vertices))
            home.Add<ReadableWriting>();
    }

    private static List<DetailLevel> LevelsOf(Prop prop)
    {
        var levels = new List<DetailLevel>();
        if (prop.Middle is { } middle)
            levels.Add(middle);
        if (prop.FarFrom > 0)
            levels.Add(new DetailLevel(prop.FarFrom, prop.Far));
        if (prop.Last is { } last)
            levels.Add(last);
        if (prop.GoneFrom > 0)
            levels.Add(new DetailLevel(prop.GoneFrom, null));

        return levels;
    }

    private void AddSolid(Thing thing, Vector3 size) => AddSolid(thing, size, new Vector3(0, size.Y / 2, 0));

    private SceneObject AddSolid(Thing thing, Vector3 size, Vector3 centre)
    {
        var solid = new SceneObject(thing.Kind.ToString(), root) { Fixed = true };
        solid.Transform.LocalRotation = Turn(thing.Yaw);
        solid.Transform.LocalPosition = thing.At + Vector3.Transform(centre, solid.Transform.LocalRotation);
        solid.Add<BoxShape>(box => box.Size = size);
        return solid;
    }

    private SceneObject AddHull(Thing thing, Mesh hull)
    {
        var solid = new SceneObject(thing.Kind.ToString(), root) { Fixed = true };
        (solid.Transform.LocalPosition, solid.Transform.LocalRotation) = (thing.At, Turn(thing.Yaw));
        solid.Add<HullShape>(shape => shape.Mesh = hull);
        return solid;
    }

    /// <param name="top">Of its post, over the world's zero.</param>
    private void AddLight(Thing thing, LampHead head, float top)
    {
        var lamp = new SceneObject("Lamp", root) { Fixed = true };
        lamp.Transform.LocalPosition = thing.At + Vector3.Transform(head.Place, Turn(thing.Yaw));
        lamp.Add<Light>(light => (light.Color, light.Range, light.Brightness) = (new Color(1, 0.92f, 0.78f), head.Range, head.Brightness));
        lamp.Add<GlowSpot>(spot => (spot.Color, spot.Radius, spot.Directed, spot.Brightness, spot.Post) = (new Color(1, 0.9f, 0.72f),
            head.Shine, false, sky.TownLights, (thing.At, Vector3.Zero, top)));
    }

    private void AddHedges(IEnumerable<Thing> hedges, Color leaves)
    {
        const float height = 0.95f, width = 0.8f, piece = 15;
        var cells = new MeshCells(90);
        foreach (var hedge in hedges.Where(hedge => hedge.Size > 1))
        {
            var mesh = cells.At(new Vector2(hedge.At.X, hedge.At.Z)).Plain;
            var home = mesh.Place;
            mesh.Place = Matrix4x4.CreateFromQuaternion(Turn(hedge.Yaw)) * Matrix4x4.CreateTranslation(hedge.At) * home;
            mesh.Finish = new Finish(leaves);
            int count = Math.Max(1, (int)MathF.Round(hedge.Size / piece));
            for (int i = 0; i < count; i++)
            {
                float length = hedge.Size / count;
                AddHedge(mesh, (i + 0.5f) * length - hedge.Size / 2, new Vector3(length - 0.04f, height, width));
            }

            mesh.Place = home;
            AddSolid(hedge, new Vector3(hedge.Size, height, width));
        }

        foreach (var cell in cells.Build("Hedges"))
            cell.Show("Hedges", root, materials[1]);
    }

    /// <summary>Cut off above the ground, with rounded shoulders.</summary>
    private static void AddHedge(MeshBuilder mesh, float x, Vector3 size)
    {
        const float cut = 0.14f;
        float end = size.X / 2, side = size.Z / 2;
        Span<Vector2> profile = [new(side, 0), new(side, size.Y - cut), new(side - cut, size.Y), new(cut - side, size.Y), new(-side, size.Y - cut), new(-side, 0)];
        for (int i = 0; i + 1 < profile.Length; i++)
            mesh.Quad(At(-end, profile[i]), At(end, profile[i]), At(end, profile[i + 1]), At(-end, profile[i + 1]));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 a = At(way * end, profile[0]), b = At(way * end, profile[1]), c = At(way * (end - cut), profile[2]),
                d = At(way * (end - cut), profile[3]), e = At(way * end, profile[4]), f = At(way * end, profile[5]);
            if (way > 0)
                (a, b, c, d, e, f) = (f, e, d, c, b, a);
            mesh.Quad(a, b, e, f);
            mesh.Quad(b, c, d, e);
        }

        Vector3 At(float along, Vector2 point) => new(x + along, point.Y, point.X);
    }

    /// <summary>Rails between posts.</summary>
    private void AddFences(IEnumerable<Thing> fences, float height, int posts, int rails)
    {
        const float postDistance = 2.5f;
        var cells = new MeshCells(90);
        foreach (var fence in fences.Where(fence => fence.Size > 0.5f))
        {
            var mesh = cells.At(new Vector2(fence.At.X, fence.At.Z)).Plain;
            var home = mesh.Place;
            mesh.Place = Matrix4x4.CreateFromQuaternion(Turn(fence.Yaw)) * Matrix4x4.CreateTranslation(fence.At) * home;
            int count = Math.Max(1, (int)MathF.Round(fence.Size / postDistance));
            mesh.Finish = Colors.Make(posts);
            for (int i = 0; i <= count; i++)
                mesh.Box(new Vector3((float)i / count * fence.Size - fence.Size / 2, height / 2, 0),
                    new Vector3(0.08f, height, 0.08f));
            mesh.Finish = Colors.Make(rails);
            foreach (float rail in (ReadOnlySpan<float>)[0.28f, 0.6f, 0.92f])
                mesh.Box(new Vector3(0, rail * height, 0), new Vector3(fence.Size, 0.09f, 0.04f));
            mesh.Place = home;
            AddSolid(fence, new Vector3(fence.Size, height, 0.12f));
        }

        foreach (var cell in cells.Build("Fences"))
            cell.Show("Fences", root, materials[0]);
    }

    /// <summary>From each pole to the next one, unless a road or a wood lies between them. They are seen from near only.</summary>
    private void AddWires(Thing[] poles)
    {
        const float reach = 48, slack = 0.9f, thick = 0.016f;
        const int pieces = 5;
        var cells = new MeshCells(90);
        for (int i = 0; i + 1 < poles.Length; i++)
        {
            if (Vector3.Distance(poles[i].At, poles[i + 1].At) > reach)
                continue;

            var mesh = cells.At(new Vector2(poles[i].At.X, poles[i].At.Z)).Details;
            mesh.Finish = Colors.Make(0x2E3134);
            foreach (float side in (ReadOnlySpan<float>)[-CountryThings.WireAside, CountryThings.WireAside])
            {
                Vector3 from = End(poles[i], side), to = End(poles[i + 1], side);
                for (int piece = 0; piece < pieces; piece++)
                    mesh.Rod(At(from, to, piece), At(from, to, piece + 1), thick, thick, 3);
            }
        }

        foreach (var cell in cells.Build("Wires"))
            cell.Show("Wires", root, materials[0], castsShadow: false);

        static Vector3 End(Thing pole, float side) => pole.At + Vector3.Transform(new(side, CountryThings.WireHeight + 0.08f, 0), Turn(pole.Yaw));

        static Vector3 At(Vector3 from, Vector3 to, int piece)
        {
            float share = (float)piece / pieces;
            return Vector3.Lerp(from, to, share) - new Vector3(0, 4 * slack * share * (1 - share), 0);
        }
    }

    private static Quaternion Turn(float yaw) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * MathF.PI / 180);
}
