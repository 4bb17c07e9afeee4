using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Tutorial;

namespace Kerbline.Content.Levels.Elements;

/// <summary>What a level tells its lesson, see <see cref="LessonGraphs"/>.</summary>
internal static class LessonParts
{
    private const float arm = 3; // metres from the pole to the lamps over the road
    private const float seenFrom = 13, line = 1.5f; // metres before the light

    private static LayerSet Player => Layers.Of(LayerNames.Vehicle);

    public static void Trigger(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<SetTriggerOnTriggerEnter>(zone => (zone.triggerLayer, zone.triggerOnce) = (Player, true));
    }

    /// <summary>A numbered page that the player reads here; not again when he tries once more.</summary>
    public static void Page(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<TutorialTrigger>();
    }

    /// <summary>The same in town, for whoever has left out that lesson. Stands on the way to the place.</summary>
    public static void Reminder(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<LessonReminder>();
    }

    public static void Speed(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<TutorialCheckForSpeed>(zone => (zone.triggerLayer, zone.triggerOnce) = (Player, true));
    }

    /// <summary>Stands right of the lane and looks at those who come.</summary>
    public static void Light(SceneObject root)
    {
        var material = new Material(Shading.Solid);
        root.Add<Model>(pole => (pole.Mesh, pole.Material) = (SignalModel.Make(arm), material));
        root.Add<BoxShape>(pole => (pole.Size, pole.Centre) = (new Vector3(0.18f, 5.6f, 0.18f), new Vector3(0, 2.8f, 0)));
        root.Add<Model>(paint => (paint.Mesh, paint.Material, paint.CastsShadow) = (StopLine(), material, false));
        root.Add<TutorialTrafficLight>(light =>
        {
            light.redLights = AddLamps(root, material, 0xFF0C08, 1);
            light.yellowLights = AddLamps(root, material, 0xFF5A06, 0);
            light.greenLights = AddLamps(root, material, 0x08F036, -1);
            AddPlace(root, seenFrom).Add<TutorialTrafficLightTrigger>(place =>
                (place.trafficLight, place.triggerLayer, place.start) = (light, Player, true));
            AddPlace(root, line).Add<TutorialTrafficLightTrigger>(place =>
                (place.trafficLight, place.triggerLayer, place.check) = (light, Player, true));
        });
    }

    private static Mesh StopLine()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xE8E8E4) };
        mesh.Box(new Vector3(arm, 0.01f, line), new Vector3(2 * arm, 0.02f, 0.4f));
        return mesh.Build("Stop line");
    }

    private static SceneObject AddLamps(SceneObject root, Material material, int color, int place)
    {
        const float shine = 0.55f;
        var lamps = new SceneObject("Lamps", root.Transform);
        lamps.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (SignalModel.Lamp(arm, color, place), material, false));
        foreach (var middle in SignalModel.Heads(arm))
        {
            var spot = new SceneObject("Shine", lamps.Transform);
            spot.Transform.LocalPosition = middle + new Vector3(0, place * SignalModel.LampStep, 0.05f);
            spot.Add<GlowSpot>(glow => (glow.Color, glow.Radius) = (Color.Hex(color), shine));
        }

        return lamps;
    }

    private static SceneObject AddPlace(SceneObject root, float ahead)
    {
        var place = new SceneObject("Place", root.Transform);
        place.Transform.LocalPosition = new Vector3(arm, 0, ahead);
        Zones.AddVolume(place);
        place.Transform.LocalScale = new Vector3(2 * arm, 1, 1);
        return place;
    }
}
