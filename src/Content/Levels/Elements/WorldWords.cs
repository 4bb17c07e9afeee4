using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Words that stand in the world: over a gate, or over the road while the vehicle is in their zone.</summary>
internal static class WorldWords
{
    /// <summary>Hundredths of a metre.</summary>
    private static readonly Vector2 size = new(1100, 130);

    public static void Gate(SceneObject root)
    {
        Gates.AddBox(root, Gates.Size);
        var label = AddLabel(root, height: 3.4f);
        label.Object.Add<SmartRotateToCamera>();
        root.Add<LabeledWaypoint>(gate => gate.label = label);
        root.Add<GameStateRecording.WaypointStateRecorder>();
        root.Add<Screens.Map.GateMark>().sign = Screens.Map.MapSignKind.Gate;
    }

    public static void InZone(SceneObject root)
    {
        var zone = new SceneObject("Zone", root.Transform);
        Zones.AddVolume(zone);
        var forwarder = zone.Add<TriggerObject>();
        var label = AddLabel(root, height: 0);
        label.Object.Add<Billboard>(turned => turned.cameraTag = TagNames.CarCamera);
        label.Object.Add<ElementGroup>();
        label.Object.Add<Effect>(effect =>
        {
            effect.durationTime = 0.4f;
            effect.data = new EffectData { effectorData = [new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 }], behaviour = [new BehaviourData()] };
        });
        root.Add<TextTrigger>(words => (words.label, words.trigger) = (label, forwarder));
    }

    private static Label AddLabel(SceneObject root, float height)
    {
        var place = new SceneObject("Place", root.Transform);
        place.Transform.LocalPosition = new Vector3(0, height, 0);
        place.Add<MirrorScaleOnEvent>(words => (words.scale, words.useRotation) = (new Vector3(-1, 1, 1), false));
        var plate = new SceneObject("Words", place.Transform);
        plate.Add<Sheet>(sheet => (sheet.InWorld, sheet.TakesPointers, sheet.Order) = (true, false, -1)); // below all screens
        plate.GetOrAdd<Area>().Size = size;
        return plate.Add<Label>(label =>
        {
            (label.Style, label.Align, label.VerticalAlign) =
                (TextStyles.Strong(96) with { Edge = Palette.DeepInk, EdgeWidth = 8 }, TextAlign.Centre, VerticalAlign.Middle);
            label.Color = Palette.Text;
        });
    }
}
