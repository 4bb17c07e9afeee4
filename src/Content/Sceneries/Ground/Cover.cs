using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>A kind of ground: how it looks and what it is for wheels.</summary>
internal sealed record Cover(Finish Finish, GroundKind Kind)
{
    public static readonly Cover
        Road = Make(0x494C50, GroundCover.Asphalt, GroundKind.Asphalt),
        Lot = Make(0x43464A, GroundCover.Asphalt, GroundKind.Asphalt),
        Yard = Make(0x575A5D, GroundCover.Asphalt, GroundKind.Asphalt),
        Kerb = Make(0xC6C3BA, GroundCover.Plain, GroundKind.Concrete),
        Slabs = Make(0x978F84, GroundCover.Slabs, GroundKind.Concrete),
        Setts = Make(0x716C66, GroundCover.Slabs, GroundKind.Concrete),
        Path = Make(0xCBB994, GroundCover.Asphalt, GroundKind.Gravel, 0.6f),
        Gravel = Make(0x938A79, GroundCover.Asphalt, GroundKind.Gravel),
        Lawn = Make(0x5E743C, GroundCover.Grass, GroundKind.Grass),
        Meadow = Make(0x57693A, GroundCover.Grass, GroundKind.Grass),
        Field = Make(0x8F8550, GroundCover.Grass, GroundKind.Grass),
        Clover = Make(0x4C6636, GroundCover.Grass, GroundKind.Grass),
        Stubble = Make(0x9C8F58, GroundCover.Grass, GroundKind.Grass),
        Soil = Make(0x6B5A41, GroundCover.Grass, GroundKind.Sand),
        Sand = Make(0xBFAE85, GroundCover.Asphalt, GroundKind.Sand, 0.5f),
        Paint = Make(0xE6E5DF, GroundCover.Asphalt, GroundKind.Asphalt, 0.25f),
        OldPaint = Make(0xB09A5A, GroundCover.Asphalt, GroundKind.Asphalt, 0.6f),
        Deck = Make(0x4F6660, GroundCover.Asphalt, GroundKind.Concrete, 0.35f),
        Repair = Make(0x3F4246, GroundCover.Asphalt, GroundKind.Asphalt),
        OldRepair = Make(0x575A5F, GroundCover.Asphalt, GroundKind.Asphalt),
        Stain = Make(0x47474A, GroundCover.Asphalt, GroundKind.Asphalt, 0.6f),
        Iron = Make(0x45474A, GroundCover.Asphalt, GroundKind.Asphalt, 0.3f);

    public static readonly Cover
        Snow = Make(0xE6EDF5, GroundCover.Asphalt, GroundKind.Grass, 0.16f),
        Packed = Make(0xC3CCD7, GroundCover.Asphalt, GroundKind.Asphalt, 0.45f),
        Cleared = Make(0x5A5E65, GroundCover.Asphalt, GroundKind.Asphalt),
        Trodden = Make(0xCDD3DA, GroundCover.Slabs, GroundKind.Concrete, 0.35f),
        Bank = Make(0xF0F4FA, GroundCover.Asphalt, GroundKind.Grass, 0.2f),
        Ice = Make(0x9ABED0, GroundCover.Asphalt, GroundKind.Ice, 0.35f),
        Slush = Make(0x878E99, GroundCover.Asphalt, GroundKind.Asphalt, 0.9f),
        ClearIce = Make(0x6D9AB2, GroundCover.Asphalt, GroundKind.Ice, 0.45f),
        Frost = Make(0xDCEAF1, GroundCover.Asphalt, GroundKind.Ice, 0.1f),
        ThinSnow = Make(0xC8DAE5, GroundCover.Asphalt, GroundKind.Ice, 0.2f),
        Rock = Make(0x9097A6, GroundCover.Asphalt, GroundKind.Gravel, 0.2f),
        Quay = Make(0xA39C90, GroundCover.Slabs, GroundKind.Concrete, 0.8f),
        QuayWall = Make(0x8A8276, GroundCover.Slabs, GroundKind.Concrete);

    /// <summary>The same ground under snow.</summary>
    public Cover InWinter => Kind switch
    {
        _ when this == Rock || this == Ice || this == ClearIce || this == Frost || this == ThinSnow || this == Slush || this == Snow
            || this == Packed || this == Cleared || this == Trodden || this == Bank || this == Paint => this,
        _ when this == Road || this == Lot || this == Repair || this == OldRepair || this == Iron || this == Stain => Cleared,
        GroundKind.Grass or GroundKind.Sand or GroundKind.Gravel => Snow,
        GroundKind.Concrete => Trodden,
        _ => Packed
    };

    /// <summary>As a record writes itself, it would name the same ground in winter, and that one's, for ever.</summary>
    public override string ToString() => $"{Kind} {Finish}";

    private static Cover Make(int color, GroundCover cover, GroundKind kind, float grain = 1) =>
        new(new Finish(Color.Hex(color)) { Layer = (int)cover, Gloss = grain }, kind);
}

/// <summary>Parts of the solid ground, in their order.</summary>
internal enum GroundKind { Asphalt, Concrete, Gravel, Grass, Sand, Ice }
