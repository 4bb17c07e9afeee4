using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>What a driver recognises his vehicle by while he sits in it.</summary>
/// <param name="dash">Top of the dashboard; dark, or the windscreen would mirror it.</param>
/// <param name="panel">Its face below, and the hub of the steering wheel's spokes.</param>
/// <param name="seam">A bright strip or stitching from side to side.</param>
/// <param name="rim">Of the steering wheel.</param>
internal sealed class CabinLook(int dash, int panel, int seam, int rim, HoodShape hood = HoodShape.Flat)
{
    public Finish Dash { get; } = Finishes.Dash with { Color = Color.Hex(dash) };

    public Finish Panel { get; } = Finishes.Dash with { Color = Color.Hex(panel) };

    public Finish Seam { get; } = Finishes.InnerSteel with { Color = Color.Hex(seam) };

    public Finish Rim { get; } = Finishes.InnerBlack with { Color = Color.Hex(rim) };

    public HoodShape Hood { get; } = hood;
}
