using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>The practice ground of the driving school and the four blocks round it.</summary>
internal static class PracticeGround
{
    public const string Plan = """
        city DrivingLicense seed 1 grid 3x3 pitch 90 jitter 0 origin -45,-45
        street lanes 1+1 gap 1 lane 4 limit 50 pavement 4 corner 7
        node 1,1 lights
        road 1,0-1,1 limit 30   road 0,1-1,1 limit 30
        block 0,0 yard   block 1,0 park   block 0,1 housing   block 1,1 downtown
        gate by r8 B at 0.5                                        # into the practice ground
        row N at -26.6,30.2 step 2.8,0 bays 20                     # nose to the north
        row E at 32.6,7.7 step 0,5.65 bays 4 size 2.4x5.65         # along the eastern fence, north and south of the gate
        row S at 32.6,-9.3 step 0,-5.65 bays 3 size 2.4x5.65
        thing School at -8.5,-11 yaw 180   thing Carport at -6.2,4.2 yaw -90   # its doors face who begins his first lesson
        thing ParkedCar at -9.2,2.2 yaw -90 size 4.4   thing ParkedCar at -9.2,6.2 yaw 90 size 4.4
        thing PracticeLane at -20,-28 height 0.15                  # where the first lesson begins
        thing Bench at -12.8,-15.2 yaw 180   thing Bin at -14.4,-15.2 yaw 180   thing Bicycles at -3.6,-15.4 yaw 180
        thing Tyres at -33.8,-12 yaw 90   thing Tyres at -33.8,4 yaw 90   thing Tyres at -33.8,20 yaw 90
        thing Tyres at -12,-33.8 yaw 0   thing Tyres at 4,-33.8 yaw 0   thing Tyres at 20,-33.8 yaw 0
        thing Tree at -30.8,34.2 size 6   thing Tree at -18.2,34.3 size 5.2   thing Tree at -9.8,34.3 size 6.2   # behind the bays
        thing Tree at 7,34.3 size 5.6   thing Tree at 18.2,34.3 size 6.4   thing Tree at 30.8,34.2 size 5.4
        thing Tree at -34.2,-24 size 6   thing Tree at -34.2,-4 size 5.4   thing Tree at -34.2,12 size 6.2
        thing Tree at -4,-34.2 size 6   thing Tree at 12,-34.2 size 5.4   thing Tree at 27,-34.2 size 6.2
        """;

    public static Landscape Land { get; } = new(Level: 70, Slope: 240, Hills: 30, Reach: 560);
}
