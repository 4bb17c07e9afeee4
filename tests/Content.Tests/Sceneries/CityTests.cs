using System.Runtime.InteropServices;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Checks;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Houses;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Hosting;

namespace Kerbline.Content.Tests.Sceneries;

public class CityTests
{
    /// <summary>One scenery for each plan.</summary>
    public static TheoryData<string> Towns => [.. SceneryCatalogue.All.DistinctBy(scenery => scenery.Plan).Select(scenery => scenery.Name)];

    [Theory]
    [MemberData(nameof(Towns))]
    public void ACityIsSound(string name)
    {
        var scenery = SceneryCatalogue.Find(name)!;
        string problems = string.Join('\n', CityCheck.Run(CityMaker.Make(scenery.Plan), scenery.Land).Distinct());
        Assert.True(problems == "", problems);
    }

    [Theory]
    [InlineData("Halvesk")]
    [InlineData("LakeSide")]
    [InlineData("DrivingLicense")]
    public void TheSamePlanGivesTheSameCity(string name)
    {
        string plan = SceneryCatalogue.All.First(scenery => scenery.Name == name).Plan;
        Assert.Equal(Print(CityMaker.Make(plan)), Print(CityMaker.Make(plan)));
        Assert.NotEqual(Print(CityMaker.Make(plan)), Print(CityMaker.Make(plan.Replace("seed ", "seed 1"))));
    }

    [Fact]
    public void PlacesAreWhereTheSchoolNeedsThem()
    {
        var city = CityMaker.Make(PracticeGround.Plan);
        var bay = city.Bays.First(bay => bay is { Place: "N", Number: 11 });
        Assert.Equal(1.4f, bay.At.X, 0.001f);
        Assert.Equal(30.2f, bay.At.Z, 0.001f);
        Assert.Equal(0, Assert.Single(city.Entries).Side.At(city.Entries[0].Way, 0).Y, 0.01f);
    }

    [Fact]
    public void MissionsFindTheirPlacesFree()
    {
        var city = CityMaker.Make(Halvesk.Plan);
        var spot = city.Spots["Station5"];
        Assert.True(city.Bays.First(bay => bay is { Place: "Station", Number: 6 }).KeepFree);
        Assert.False(city.Bays.First(bay => bay is { Place: "Station", Number: 7 }).KeepFree);
        Assert.DoesNotContain(city.Things, thing => Vector3.Distance(thing.At, spot.At) < 4);
        Assert.Equal("r5.F0", city.Spots["Station.In"].Lane);
        Assert.Equal(0, city.Spots["Home"].Yaw, 0.1f);
    }

    /// <summary>Neighbours have different ones, and odd ones stand across the street from even ones.</summary>
    [Fact]
    public void HousesCanBeFoundByTheirNumbers()
    {
        Home[] homes = [.. CityMaker.Make(Halvesk.Plan).Plots.Where(plot => plot.Zone == Zone.Housing).Select(Home.On)];
        Assert.True(homes.Length > 50);
        foreach (var home in homes)
        {
            int number = HouseNumber.Of(home);
            Assert.InRange(number, 1, SignPicture.Numbers);
            foreach (var other in homes.Where(other => other != home && Vector2.Distance(other.At(0, 0), home.At(0, 0)) < 40))
            {
                float sameWay = Vector2.Dot(home.Along, other.Along);
                if (sameWay > 0.99f)
                    Assert.NotEqual(number, HouseNumber.Of(other));
                else if (sameWay < -0.99f)
                    Assert.NotEqual(number % 2, HouseNumber.Of(other) % 2);
            }
        }
    }

    /// <summary>Neighbours have different names, and pizza comes from one place: those who order it live elsewhere.</summary>
    [Fact]
    public void ShopsCanBeToldApart()
    {
        const float neighbours = 7; // metres
        var city = CityMaker.Make(Halvesk.Plan);
        var shops = HouseMaker.Make(city, GroundMaker.MakeTerrain(city, Halvesk.Land)).Shops.Given;
        Assert.True(shops.Count > 100);
        foreach (var (name, at) in shops.Where(shop => shop.Name < SignPicture.Shops))
            Assert.Single(shops, other => other.Name == name && Vector2.Distance(other.At, at) < neighbours);

        var pizzeria = Assert.Single(shops, shop => shop.Name == SignPicture.RowOf("PIZZA"));
        var stop = city.Spots["StopBell"].At;
        Assert.InRange(Vector2.Distance(pizzeria.At, new Vector2(stop.X, stop.Z)), 0, 10);
    }

    /// <summary>Neither corners nor steps show between the pieces of a road.</summary>
    [Theory]
    [InlineData("LakeSide")]
    [InlineData("WinterHills")]
    [InlineData("Tavoren")]
    public void RoadsAreSmooth(string name)
    {
        using var game = new HeadlessHost();
        foreach (var road in SceneryCatalogue.City(name)!.Streets.Roads)
        {
            Assert.Equal((road.Begin, road.End), (road.Joints[0], road.Joints[^1]));
            foreach (var (from, to) in road.Joints.Zip(road.Joints.Skip(1)))
            {
                Assert.True(to > from, $"{road.Name} runs back at {from}.");
                Assert.True(Vector2.Dot(road.Line.Direction(from), road.Line.Direction(to)) > 0.993f, $"{road.Name} has a corner at {from}.");
                Assert.Equal((road.HeightAt(from) + road.HeightAt(to)) / 2, road.HeightAt((from + to) / 2), 0.03f);
            }
        }
    }

    [Fact]
    public void TheMapShowsTheWholeLake()
    {
        using var game = new HeadlessHost();
        var map = SceneryCatalogue.Map("LakeSide")!;
        Assert.All(SceneryCatalogue.City("LakeSide")!.Spots.Values, spot => Assert.True(map.Town.Contains(new Vector2(spot.At.X, spot.At.Z))));
        Assert.Equal(200, map.Take(new Rect(700, 600, 100, 100), 2).Width);
        var mirrored = SceneryCatalogue.Map("LakeSide", mirrored: true)!;
        Assert.Equal(-map.Town.X, mirrored.Town.Max.X, 0.1f);
    }

    [Theory]
    [InlineData("city A grid 2x2\nlot 0,0 name B side up")]
    [InlineData("city A grid 2x2\nspot B road r9 F0 at 0.5")]
    [InlineData("city A grid 2x2 pitch nine")]
    [InlineData("street lanes 1+1")]
    [InlineData("city A grid 2x2\nroad 0,0-0,1 limt 30")]
    [InlineData("city A grid 2x2\nskip 0,0-0,2")]
    public void AMistakeInAPlanIsNamed(string plan) => Assert.Throws<FormatException>(() => CityMaker.Make(plan));

    private static ulong Print(City city)
    {
        ulong print = 14695981039346656037;
        Add(MemoryMarshal.AsBytes(Array.ConvertAll(city.Streets.Lanes.Points.ToArray(), point => point.At).AsSpan()));
        Add(MemoryMarshal.AsBytes(Array.ConvertAll(city.Streets.Walks.Points.ToArray(), point => point.At).AsSpan()));
        Add(MemoryMarshal.AsBytes(city.Things.ToArray().AsSpan()));
        foreach (var plot in city.Plots)
            Add(MemoryMarshal.AsBytes(plot.Corners.ToArray().AsSpan()));

        return print;

        void Add(ReadOnlySpan<byte> bytes)
        {
            foreach (byte part in bytes)
                print = (print ^ part) * 1099511628211;
        }
    }
}
