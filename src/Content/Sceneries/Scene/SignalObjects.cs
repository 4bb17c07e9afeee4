using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Puts up the traffic lights. Each crossing finds its lamps below one object a side, called "RED", "ORANGE" and "GREEN".
/// </summary>
internal static class SignalObjects
{
    private static readonly (string Name, int Color, int Place)[] lamps = [("RED", 0xFF0C08, 1), ("ORANGE", 0xFF5A06, 0),
        ("GREEN", 0x08F036, -1)];

    /// <summary>Metres of shine round a lamp.</summary>
    private const float ShineRadius = 0.55f;

    public static void Add(IReadOnlyList<TrafficLight> lights, IReadOnlyList<TrafficCrossing> crossings)
    {
        var root = new SceneObject("Traffic lights").Transform;
        var material = new Material(Shading.Solid);
        foreach (var arm in lights.GroupBy(light => MathF.Round(light.Arm)))
        {
            var poles = new SceneObject("Poles", root).Add<ManyModels>();
            var near = SignalModel.Make(arm.Key);
            (poles.Mesh, poles.Material) = (near, material);
            var far = SignalModel.MakeFar(arm.Key);
            var middle = new LateMesh(near, () => SimplerMesh.Of(near, 0.015f)) { Name = "Traffic light, middle" };
            (poles.Levels, poles.ShadowMesh) = ([new DetailLevel(16, middle), new DetailLevel(50, far), new DetailLevel(350, null)], far);
            (poles.Count, poles.GiveWay, poles.Arm) = (arm.Count(), true, new(arm.Key, 0, 0));
            var bulbs = lamps.Select(lamp => SignalModel.Lamp(arm.Key, lamp.Color, lamp.Place)).ToArray();
            int i = 0;
            foreach (var light in arm)
            {
                var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, light.Yaw * MathF.PI / 180);
                poles.Items[i++] = new ModelCopy(light.At, turn);
                AddHead(light, turn, crossings[light.Crossing], root, material, bulbs, near.Bounds.Max.Y);
            }

            poles.Changed();
            AddArrows([.. arm.Where(light => light.LeadsRight)], root, material);
        }
    }

    /// <summary>Where traffic keeps left, that turn crosses the others, and nobody may take it on red.</summary>
    private static void AddArrows(TrafficLight[] lights, Transform root, Material material)
    {
        if (lights.Length == 0)
            return;

        var arrows = new SceneObject("Green arrows", root).Add<ManyModels>(made =>
        {
            (made.Mesh, made.Material, made.CastsShadow) = (SignalModel.RightArrow(MathF.Round(lights[0].Arm)), material, false);
            (made.Levels, made.Count) = ([new DetailLevel(120, null)], lights.Length);
            (made.GiveWay, made.Arm) = (true, new(MathF.Round(lights[0].Arm), 0, 0));
        });
        for (int i = 0; i < lights.Length; i++)
            arrows.Items[i] = new ModelCopy(lights[i].At, Quaternion.CreateFromAxisAngle(Vector3.UnitY, lights[i].Yaw * MathF.PI / 180));

        arrows.Changed();
        arrows.Object.Add<GoneWhileMirrored>();
    }

    private static void AddHead(TrafficLight light, Quaternion turn, TrafficCrossing crossing, Transform root,
        Material material, Mesh[] bulbs, float height)
    {
        var head = new SceneObject($"Lights {(CrossroadSide)light.Side}", crossing.Transform);
        (head.Transform.Position, head.Transform.Rotation) = (light.At, turn);
        crossing.SetLights((CrossroadSide)light.Side, head.Transform);
        // Until the lights run, one road has green and the other one red.
        int lit = light.Side % 2 == 0 ? 0 : 2;
        var post = (light.At, Vector3.Transform(new Vector3(MathF.Round(light.Arm), 0, 0), turn), light.At.Y + height);
        for (int i = 0; i < lamps.Length; i++)
        {
            var (name, color, place) = lamps[i];
            new SceneObject(name, head.Transform).Add<Model>(model =>
            {
                (model.Mesh, model.Material, model.CastsShadow, model.Post) = (bulbs[i], material, false, post);
                model.Levels = [new DetailLevel(250, null)];
            }).Enabled = i == lit;
            foreach (var middle in SignalModel.Heads(light.Arm))
            {
                var shine = new SceneObject(name, head.Transform);
                shine.Transform.LocalPosition = middle + new Vector3(0, place * SignalModel.LampStep, 0.05f);
                shine.Add<GlowSpot>(spot => (spot.Color, spot.Radius, spot.Post) = (Color.Hex(color), ShineRadius, post)).Enabled = i == lit;
            }
        }

        var pole = new SceneObject("Solid pole", root) { Fixed = true };
        pole.Transform.LocalPosition = light.At + new Vector3(0, 2.8f, 0);
        pole.Add<BoxShape>(box => box.Size = new Vector3(0.18f, 5.6f, 0.18f));
    }
}
