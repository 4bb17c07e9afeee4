using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Colours and pictures of one house, all drawn from its plot's seed.</summary>
internal sealed record HouseLook(FacadeLayer Layer, Color Tint, float Windows)
{
    private static readonly int[] plasters =
        [0xEFE0C2, 0xE7BD82, 0xD99A76, 0xE9C6B0, 0xDCD8CF, 0xC4CDB0, 0xB7C8D2, 0xF1ECE2, 0xD8B08C, 0xE3C9A0, 0xCFB8A8, 0xE8D9B4];

    private static readonly int[] white = [0xF5F0E4, 0xEDE7D8, 0xF7F3EA, 0xDCE9E3, 0xC7DDD5, 0xF1E3C6, 0xEBCDB8, 0xF3F1EB],
        washed = [0xEFE6D6, 0xE4D8C4, 0xE9D2BC, 0xDDE2DC];

    private static readonly int[] bricks = [0xC07A5C, 0xB56A50, 0xCF9A78, 0xA8604A];

    private static readonly int[] offices = [0xE3E0DA, 0xCFD3D4, 0xE6DCCB, 0xD6CFC4];

    public static HouseLook Of(Season season, Chance chance, ReadOnlySpan<FacadeLayer> layers)
    {
        var layer = chance.Pick(layers);
        int tint = chance.Pick<int>(layer switch
        {
            FacadeLayer.Brick => season.IsPort ? washed : bricks,
            FacadeLayer.Office or FacadeLayer.Glass => offices,
            _ => season.IsPort ? white : plasters
        });
        return new HouseLook(layer, Color.Hex(tint), chance.Range(1, 250) / 255f);
    }

    public Finish Walls => Finish(Layer, Tint);

    public static Finish Trim => Plain(0xECE6DA);

    /// <param name="windows">Decides which of them are lit at night; 1: all.</param>
    public static Finish Make(FacadeLayer layer, Color tint, float windows = 0) =>
        new(tint) { Layer = (int)layer, Paint = windows };

    public static Finish Plain(int color) => Make(FacadeLayer.Plain, Color.Hex(color));

    public Finish Finish(FacadeLayer layer, Color tint) => Make(layer, tint, Windows);
}
