using Kerbline.Engine.Physics;
using TarvoGhost;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Volumes of 1 x 1 m on the ground that only the player's vehicle feels; a level stretches them.</summary>
internal static class Zones
{
    private const float Height = 4;

    public static void Hint(SceneObject root)
    {
        AddVolume(root);
        root.Add<InfoPopupTrigger>(zone => zone.triggerLayer = Layers.Of(LayerNames.Vehicle));
    }

    public static void NoPenalties(SceneObject root)
    {
        AddVolume(root);
        root.Add<DisablePenaltiesTrigger>(zone => zone.triggerLayer = Layers.Of(LayerNames.Vehicle));
    }

    public static void Blinkers(SceneObject root)
    {
        AddVolume(root);
        root.Add<RequireBlinkers>(zone => zone.triggerLayer = Layers.Of(LayerNames.Vehicle));
    }

    public static void SpeedLimit(SceneObject root)
    {
        AddVolume(root);
        root.Add<SetCurrentMaxSpeedTrigger>();
    }

    /// <summary>The other cars crawl through it.</summary>
    public static void SlowTraffic(SceneObject root)
    {
        AddVolume(root);
        root.Layer = Layers.Number(LayerNames.Traffic);
        root.Add<LevelElement>();
    }

    /// <summary>Whoever drives ahead waits until the player comes here.</summary>
    public static void GhostStart(SceneObject root)
    {
        AddVolume(root);
        root.Add<GhostTrigger>();
    }

    /// <summary>For lessons that are all about parking: dry, and nobody looks at the speed.</summary>
    public static void Yard(SceneObject root)
    {
        root.Add<LevelElement>();
        root.Add<SwitchMenuObjects>();
    }

    /// <summary>Solid lines in it may be crossed.</summary>
    public static void OpenLines(SceneObject root)
    {
        AddVolume(root);
        root.Add<LevelElement>();
        root.Add<RemoveSolidLinesColliders>();
    }

    /// <summary>A place of its own that the guide leads to.</summary>
    public static void Guided<TTarget>(SceneObject root) where TTarget : Behaviour, new()
    {
        root.Add<LevelElement>();
        root.Add<TTarget>();
    }

    public static void AddVolume(SceneObject root)
    {
        root.Layer = Layers.Number(LayerNames.Waypoints);
        root.Add<BoxShape>(box =>
            (box.IsVolume, box.Size, box.Centre) = (true, new Vector3(1, Height, 1), new Vector3(0, Height / 2, 0)));
    }
}
