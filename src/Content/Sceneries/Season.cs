using Kerbline.Content.Sceneries.Furniture;

namespace Kerbline.Content.Sceneries;

/// <summary>What all things of a scenery wear.</summary>
/// <param name="IsWinter">Snow lies on everything.</param>
/// <param name="IsPort">White walls, roofs of copper: a town at the sea.</param>
public readonly record struct Season(bool IsWinter, bool IsPort)
{
    /// <summary>Broad-leaved trees are bare and hardly seen: firs stand in their place.</summary>
    public Thing Dressed(Thing thing) => !IsWinter ? thing : thing.Kind switch
    {
        ThingKind.StreetTree => thing with { Kind = ThingKind.Fir, Size = thing.Size * 0.62f },
        ThingKind.Tree => thing with { Kind = ThingKind.Fir },
        _ => thing
    };

    /// <summary>Sheep are in the barn, grass lies under the snow.</summary>
    public bool Stands(ThingKind kind) => !IsWinter || kind is not (ThingKind.Sheep or ThingKind.Bale or ThingKind.Tuft or ThingKind.Bush or ThingKind.GardenPiece);
}
