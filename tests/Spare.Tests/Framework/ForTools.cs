using System.Text;
using DataManagement;
using Velmorin;
using Velmorin.Data.Config;
using Velmorin.Localization;
using Velmorin.Serialization.Json;

namespace Kerbline.Spare.Tests.Framework;

public class ForTools
{
    [Fact]
    public void TextsFromTablesAreReadAsConfiguration()
    {
        var texts = new LocalizationData
        {
            languages =
            [
                new() { languageName = "English", records = [new() { key = "go", value = "\"Drive\"\nto {0}" }, new() { value = "lost" }] },
                new() { languageName = "ChineseSimplified", records = [new() { key = "go", value = "开往{0}" }, new() { key = "yes", value = "true" }] },
                new()
            ]
        };
        var read = Json.GetContainerFromJson(texts.ToJson());
        Assert.Equal(["english", "chinesesimplified"], read.Containers.Keys);
        Assert.Equal(["\"Drive\"\nto {0}"], read.Containers["english"].Properties.Values.Select(text => text.Value));
        Assert.Equal(["开往{0}", "true"], read.Containers["chinesesimplified"].Properties.Values.Select(text => text.Value));
    }

    [Fact]
    public void ObjectsAreFoundByGuid()
    {
        using var run = new FrameworkRun("{ 'graph': { 'genericObjectNodes': [{ 'guid': 'B' }, { 'guid': 'a', 'value': '3' }, { 'guid': 'b' }] } }");
        var graph = Core.Config.GetDeserializedContainer<Graph>("graph");
        Assert.Equal("3", graph.GetGenericObjectNodeWithGuid("a")?.value);
        Assert.Null(graph.GetGenericObjectNodeWithGuid("A"));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void NamedFilesAndLaterScenesArrive()
    {
        using var run = new FrameworkRun();
        Assets.Register("PluginManager/common/iospluginmanager", () => Encoding.UTF8.GetBytes("<string>seven</string>"));
        Assert.Equal("seven", Serialization.DeserializeXML<string>(Serialization.XMLFile.iospluginmanager));

        Scenes.Register("yard", Build);
        var wait = new WaitForSceneLoad("yard");
        var progress = new List<float>();
        wait.ProgressChangedTo += progress.Add;
        Assert.True(run.Host.StepUntil(() => !wait.KeepWaiting, limit: 2));
        Assert.Equal((true, 1), (Scenes.Get("yard")!.IsLoaded, progress[^1]));

        static IEnumerable<float> Build(Scene scene)
        {
            yield return 0.5f;
        }
    }

    private sealed class Graph : SerializedConfigNode
    {
        public override string Key => "graph";
    }
}
