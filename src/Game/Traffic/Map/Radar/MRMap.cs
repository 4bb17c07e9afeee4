using Velmorin.Hosting;

namespace VirovovIror.Traffic;

/// <summary>
/// A plane over the town with a pointer above each thing that maps show. Whoever draws a map paints them, so a new thing on all
/// maps is one <see cref="MRObjectDetectedOnRadar"/>.
/// </summary>
public class MRMap : Behaviour
{
    private readonly List<MRRadarPointer> onMapPointers = [];
    private readonly List<MRObjectDetectedOnRadar> objectsToDetect = [];

    /// <summary>Null, and a warning, when the scene has none.</summary>
    public static MRMap? Instance
    {
        get
        {
            var map = World.Single<MRMap>();
            if (map == null)
                Log.Warning("[MRMap] : Can't find Map instance!");

            return map;
        }
    }

    /// <summary>Pointers hang 1 m above it.</summary>
    public Transform mapPlane = null!;

    /// <summary>What pointers are made from. The first of a kind counts.</summary>
    public List<MapHelperClass> pointerTemplates = [];

    /// <summary>The later lie on top.</summary>
    public IReadOnlyList<MRRadarPointer> OnMapPointers => onMapPointers;

    /// <summary>A known one changes nothing.</summary>
    public void RegisterObject(MRObjectDetectedOnRadar thing)
    {
        if (objectsToDetect.Contains(thing))
            return;

        objectsToDetect.Add(thing);
        if (thing.objectType is not (Radar3DObjectType.ENEMY or Radar3DObjectType.TARGET))
            return;

        if (pointerTemplates.Find(template => template.objectType == thing.objectType) is not { } template)
        {
            Log.WarningFormat("\"{0}\" is not on the map: there is no pointer for {1}.", thing.Name, thing.objectType);
            return;
        }

        var place = thing.Transform.Position with { Y = mapPlane.Position.Y + 1 };
        var pointer = World.Copy(template.pointer, place, Quaternion.Identity, mapPlane);
        pointer.ObjectPointed = thing;
        onMapPointers.Add(pointer);
    }

    public void UnregisterObject(MRObjectDetectedOnRadar thing)
    {
        objectsToDetect.Remove(thing);
        MRRadar.Take(onMapPointers, thing);
    }

    /// <summary>The look of one kind of things.</summary>
    public class MapHelperClass
    {
        public Radar3DObjectType objectType;
        public required MRRadarPointer pointer;
    }
}
