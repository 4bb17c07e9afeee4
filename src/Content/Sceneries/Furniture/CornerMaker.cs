using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>
/// Fills the wide corners of pavements at crossings. People cut them: they walk straight from one crosswalk to the next, 5 m or more
/// from the middle of the bend, so the room between them and the kerb is free.
/// </summary>
internal static class CornerMaker
{
    /// <summary>Metres from the kerb in the middle of the bend.</summary>
    private const float Lamp = 0.9f, Middle = 2.9f;

    /// <summary>Long trailers cut the corners of a harbour, and tractors swing out over the others: only a lamp stands there, far back.</summary>
    private const float HarbourLamp = 4;

    public static IEnumerable<Thing> Round(Block block, bool isHarbour, Chance chance)
    {
        if (block.IsOutside || block.Zone is Zone.Country or Zone.Yard)
            yield break;

        foreach (var side in block.Sides)
        {
            var next = block.Next(side);
            if (side.End.Crossing < 0 || side.Depth <= 0 || next.Depth <= 0 || IsFlat(side, next))
                continue;

            yield return Place(ThingKind.StreetLamp, isHarbour ? HarbourLamp : Lamp);
            if (isHarbour)
                continue;

            yield return Place(chance.Range(0, 5) switch
            {
                0 => ThingKind.Pillar,
                1 => ThingKind.Bicycles,
                _ => ThingKind.FlowerBed
            }, Middle);

            Thing Place(ThingKind kind, float fromKerb)
            {
                Vector2 at = Corner.At(side, next, fromKerb, fromKerb, 0.5f, isCut: false),
                    kerb = Corner.At(side, next, 0, 0, 0.5f, isCut: false);
                return new Thing(kind, new Vector3(at.X, side.End.Height + Kerb.Height, at.Y), Bearings.Of(kerb - at));
            }
        }
    }

    private static bool IsFlat(BlockSide side, BlockSide next) => Vector2.Dot(side.Ahead(side.Length), next.Ahead(0)) > 0.6f;
}
