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

    public static TheoryData<string> Plans => [Example, Halvesk.Plan, LakeSide.Plan, PracticeGround.Plan];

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

    /// <summary>Whoever drives as fast as the sign allows stays on the road, with keys and with a bus.</summary>
    [Theory]
    [InlineData(LakeSide.Plan)]
    [InlineData(WinterHills.Plan)]
    public void CountryBendsCanBeDrivenAsSigned(string plan)
    {
        const float shown = 2.72f; // on the speedometer, for each m/s
        const float reach = 15; // metres before and behind
        const float most = 4.4f; // m/s² to the side: tyres of lorries and coaches hold little more than 5
        var lanes = StreetMaker.Make(PlanReader.Read(plan)).Lanes;
        var tooFast = new List<string>();
        for (int i = 0; i < lanes.Lanes.Length; i++)
        {
            var lane = lanes.Lanes[i];
            float hardest = 0;
            for (float at = reach; at < lane.Length - reach; at += 5)
            {
                Vector3 before = lanes.Along(i, (at - reach) / lane.Length).At, here = lanes.Along(i, at / lane.Length).At,
                    behind = lanes.Along(i, (at + reach) / lane.Length).At;
                float bend = 2 * Vector3.Cross(here - before, behind - before).Length()
                    / (Vector3.Distance(before, here) * Vector3.Distance(here, behind) * Vector3.Distance(before, behind));
                hardest = MathF.Max(hardest, bend * lane.Limit / shown * lane.Limit / shown);
            }

            if (hardest > most)
                tooFast.Add($"{lane.Name} at {lane.Limit}: {hardest:0.0} m/s²");
        }

        Assert.True(tooFast.Count == 0, string.Join('\n', tooFast));
    }
}
