using DataManagement;
using Kerbline.Engine.Hosting;
using VirovovIror.Levels;

namespace Kerbline.Spare.Tests.Game;

public class Sceneries
{
    [Fact]
    public void PlaceTheirOwnThings()
    {
        using var host = new HeadlessHost();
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

    private sealed class Gate : NestedLevelElement;
}
