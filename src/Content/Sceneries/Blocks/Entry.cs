namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>Where cars leave the road over the pavement.</summary>
/// <param name="Way">Middle, on the way along the block.</param>
public readonly record struct Entry(BlockSide Side, float Way, float Width)
{
    public float From => Way - Width / 2;

    public float To => Way + Width / 2;
}
