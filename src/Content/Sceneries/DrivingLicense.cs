using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>The practice ground of the driving school and the four blocks round it.</summary>
internal static class DrivingLicense
{
    public const string Plan = """
        city DrivingLicense seed 1 grid 3x3 pitch 90 jitter 0 origin -45,-45
        street lanes 1+1 gap 1 lane 4 limit 50 pavement 4 corner 7
        node 1,1 lights
        road 1,0-1,1 limit 30   road 0,1-1,1 limit 30
        block 0,0 yard   block 1,0 park   block 0,1 housing   block 1,1 downtown
        """;

    public static Landscape Land { get; } = new(Level: 70, Slope: 240, Hills: 30, Reach: 560);
}
