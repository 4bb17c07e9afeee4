using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Checks;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Tests.Sceneries;

public class StreetTests
{
    private const string Example = """
        city Example seed 7 grid 4x4 pitch 120 jitter 8            # 16 nodes
        street lanes 1+1 gap 1 lane 4 limit 50 pavement 4
        avenue column 2 lanes 2+2 limit 60   avenue row 1 lanes 2+2 limit 60
        """;

    public static TheoryData<string> Plans => [Example, Halvesk.Plan, LakeSide.Plan, DrivingLicense.Plan];

    [Theory]
    [MemberData(nameof(Plans))]
    public void StreetsAreSound(string plan)
    {
        string problems = string.Join('\n', StreetCheck.Run(StreetMaker.Make(PlanReader.Read(plan))));
        Assert.True(problems == "", problems);
    }

    [Fact]
    public void SizesAreAsReckoned()
    {
        var streets = StreetMaker.Make(PlanReader.Read(Example));
        Assert.Equal((24, 60, 112), (streets.Roads.Count, streets.Lanes.Lanes.Length, streets.Lanes.Links.Length));
    }
}
