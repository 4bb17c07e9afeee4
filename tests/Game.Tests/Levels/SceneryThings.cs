using DataManagement;
using VirovovIror.Levels;

namespace Kerbline.Game.Tests.Levels;

public class SceneryThings
{
    [Fact]
    public void ASceneryPlacesItsOwnThings()
    {
        using var run = new LevelRun();
        Assets.RegisterTemplate("Prefabs/Common/Gate", root => root.Add<Gate>());
        var data = new SceneryData { Settings = { Name = "Old" } };
        data.Elements["Gate"] = [new() { TransformValue = new() { Position = new(1, 2, 3), Scale = Vector3.One } }, new()];
        data.Elements["Ghost"] = [new()];
        Assets.Register("Sceneries/Yard", () => Serializer.Serialize(data)!);

        var scenery = SceneryDataManager.Instance;
        Assert.Equal(["Yard"], scenery.GetSceneryList());
        Assert.Null(scenery.LoadScenery("Nowhere"));
        Assert.Equal("Yard", scenery.LoadScenery("Yard")!.Name);
        scenery.LoadScenery("Yard"); // the first two go
        Assert.Equal(2, scenery.GetAllElements().Length);
        Assert.Equal(new Vector3(1, 2, 3), scenery.CurrentLevelElements[0].Transform.Position);
        Assert.Equal("Gate", scenery.CurrentLevelElements[1].elementPath);
    }

    [Fact]
    public void WithoutASeasonTheEveryDayThingsShow()
    {
        using var run = new LevelRun();
        Clock.Wall = new June();
        var root = new SceneObject("Decoration") { Active = false };
        var everyDay = Add(ObjectSeason.Default);
        var winter = Add(ObjectSeason.Christmas);
        root.Add<SeasonalObjectsEnabler>();
        var eggs = new SceneObject("Eggs");
        eggs.Add<SeasonalObjectSelfActivator>(item => item.myType = ObjectSeason.Easter);
        root.Active = true;
        run.Host.Step(2);
        Assert.True(everyDay.Active);
        Assert.False(winter.Active);
        Assert.False(eggs.Active);

        SceneObject Add(ObjectSeason season)
        {
            var item = new SceneObject(season.ToString(), root.Transform);
            item.Add<SeasonalObject>().MyType = season;
            return item;
        }
    }

    [Theory]
    [InlineData("2026-10-20", ObjectSeason.Haloween)]
    [InlineData("2026-12-24", ObjectSeason.Christmas)]
    [InlineData("2027-01-07", ObjectSeason.Default)]
    [InlineData("2027-03-28", ObjectSeason.Easter)]
    [InlineData("2024-03-31", ObjectSeason.Easter)]
    [InlineData("2025-04-23", ObjectSeason.Default)]
    public void TheCalendarNamesTheSeason(string day, ObjectSeason season) =>
        Assert.Equal(season, Season.On(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture)));

    private sealed class Gate : NestedLevelElement;

    private sealed class June : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, 6, 15, 12, 0, 0, TimeSpan.Zero);
    }
}
