using Kerbline.Engine.Hosting;
using Velmorin.Data;
using Velmorin.Data.Config;
using Velmorin.Serialization.Json;

namespace Kerbline.Framework.Tests.Configuration;

public sealed class ConfigurationTree : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("{}", "{}")]
    [InlineData("[]", "[]")]
    [InlineData("""{ "a": 1 , "b" : "x y", "c": tr ue }""", """{"a":"1","b":"x y","c":true}""")]
    [InlineData("""[1, [2, 3], {"k": "v"}]""", """["1",["2","3"],{"k":"v"}]""")]
    [InlineData("""{"a":"line\nnext \"quoted\" back\\slash \u4e2d"}""", "{\"a\":\"line\nnext \\\"quoted\\\" back\\\\slash 中\"}")]
    public void TextIsReadAndWrittenBack(string text, string written)
    {
        string first = Json.GetJsonFromContainer(Json.GetContainerFromJson(text));
        Assert.Equal(written, first);
        Assert.Equal(written, Json.GetJsonFromContainer(Json.GetContainerFromJson(first)));
    }

    [Theory]
    [InlineData("{\n \"a\": 1\n \"b\": 2 }", "line 3", "Read a '\"' character, but currently parsing unenquoted value, this is not allowed!")]
    [InlineData("{ \"a\": 1", "line 1, column 9")]
    [InlineData("{ \"a\": 1,\n \"a\": 2 }", "line 2")]
    [InlineData("{ a: 1 }", "line 1, column 3", "Read a 'a' character, but because currently not parsing neither key, nor value, this is not allowed.")]
    [InlineData("{ : 1 }", "line 1, column 3", "Read a ':' character, but there is no key before it.")]
    [InlineData("{\"a\":\"\\", "line 1, column 8")]
    [InlineData("{} {}", "line 1, column 4")]
    public void BrokenTextNamesItsPlace(string text, string place, string problem = "")
    {
        var broken = Assert.ThrowsAny<FormatException>(() => Json.GetContainerFromJson(text, "my.json"));
        Assert.StartsWith("JSON error at '", broken.Message);
        Assert.Contains($"': {problem}", broken.Message);
        Assert.Contains($"(my.json, {place}", broken.Message);
    }

    [Fact]
    public void SemicolonsAreToldAndPassedOver()
    {
        Assert.Equal("""{"a":"1","b":"2;"}""", Json.GetJsonFromContainer(Json.GetContainerFromJson("""{ "a": 1;, "b": "2;"; }""")));
        Assert.Equal(2, game.Errors.Count(line => line.Text.StartsWith("This is unsupported")));
    }

    [Fact]
    public void BottomlessTextIsRefused() =>
        Assert.ThrowsAny<FormatException>(() => Json.GetContainerFromJson(new string('[', 1_000_000)));

    [Fact]
    public void SectionsTakeValuesAndMistakesAreNamedWithTheirPlace()
    {
        var lines = new List<string>();
        Journal.Written += line => lines.Add($"{line.Level}: {line.Text}");
        var tree = Json.GetContainerFromJson(
            """
            {
              "section": {
                "speed": 2.5, "names": ["a", "b"], "inner": { "count": "many" }, "grid": [[1, 2], [3, 4]],
                "spede": 3, "other": "yes", "day": "Friday"
              }
            }
            """,
            "game.json");

        var section = tree.GetDeserializedContainer<Section>("section");
        Assert.Equal((2.5f, "default", 0, DayOfWeek.Sunday), (section.speed, section.title, section.inner.count, section.day));
        Assert.Equal(["a", "b"], section.names);
        Assert.Equal(3, section.grid[1][0]);
        Assert.Equal("yes", section.aliased);
        const string mistake = "Error: Can't parse and match type for field: ";
        Assert.Contains(lines, line => line.StartsWith(mistake + "count with value 'many' (game.json, line 3"));
        Assert.Contains(lines, line => line.StartsWith(mistake + "day with value 'Friday' (game.json, line 4"));
        Assert.Contains(lines, line => line.StartsWith("Warning: game.json, line 4: the key 'spede' is unknown"));
        Assert.Equal("default", tree.GetDeserializedContainer<Section>("missing").title);
    }

    [Fact]
    public void PatchChangesValuesFirstThenTellsAndUpdatesLivingSections()
    {
        var tree = Json.GetContainerFromJson("""{"s": {"speed": 1, "title": "old", "names": ["a"], "inner": {"count": 1}}}""");
        var section = tree.GetDeserializedContainer<Section>("s");
        int updates = 0;
        section.UpdatedExternally += () => updates++;
        string told = "";
        tree.GetProperty("s/speed")!.ValueChangedFrom += (now, before) => told = $"{before} {now} {tree.GetProperty("s/title")}";

        tree.Update(Json.GetContainerFromJson(
            """{"s": {"speed": 2, "title": "new", "names": {"1": "b"}, "inner": {"count": 5}}, "t": {}}"""));

        Assert.Equal("1 2 new", told);
        Assert.Equal((2, "new", 5, 1), (section.speed, section.title, section.inner.count, updates));
        Assert.Equal(["a", "b"], section.names);
        Assert.Same(section, tree.GetDeserializedContainer<Section>("s"));
        Assert.True(tree.ContainsContainerKey("t"));

        // Of a colour, too, only what the patch names changes, and the others of its list stay.
        tree.Update(Json.GetContainerFromJson("""{"s": {"colors": {"sky": {"r": 1, "b": 1}, "road": {"r": 1}}}}"""));
        tree.Update(Json.GetContainerFromJson("""{"s": {"colors": {"sky": {"g": 0.5}}}}"""));
        Assert.Equal([new("sky", new Color(1, 0.5f, 1)), new("road", new Color(1, 0, 0))], section.colors);

        // What would leave a gap, or make an array longer, changes nothing.
        tree.Update(Json.GetContainerFromJson("""{"s": {"names": {"0": "c", "3": "d"}, "grid": {"0": [1]}}}"""));
        Assert.Equal(["a", "b"], section.names);
        Assert.Empty(section.grid);
        Assert.Equal(["Too few", "Dynamic"], game.Errors.Select(line => line.Text[..7]));
    }

    [Fact]
    public void NextPatchTakesTheLastOneBackAndABrokenOneChangesNothing()
    {
        Core.Config = Json.GetContainerFromJson("""{"a": {"x": 1, "y": 1}}""");
        ConfigTools.ApplyPatch("""{"a": {"x": 2}}""", permanent: true);
        Assert.Equal("""{"a":{"x":"2","y":"1"}}""", Json.GetJsonFromContainer(Core.Config));

        ConfigTools.ApplyPatch("""{"a": {"y": 3""", permanent: true);
        ConfigTools.ApplyPatch("""{"a": "text"}""", permanent: true);
        Assert.Equal("""{"a":{"x":"2","y":"1"}}""", Json.GetJsonFromContainer(Core.Config));
        Assert.Equal(2, game.Errors.Count);

        ConfigTools.ApplyPatch("""{"a": {"y": 3}}""", permanent: true);
        Assert.Equal("""{"a":{"x":"1","y":"3"}}""", Json.GetJsonFromContainer(Core.Config));
    }

    [Fact]
    public void SectionFromCodeReadsBackAndPatchesAreForOneVersionOfIt()
    {
        Assets.Register("Core/config", () => """{"a": 1}""");
        var written = new Section
        {
            speed = 2.5f,
            names = ["a", "b"],
            inner = new Inner { count = 3 },
            grid = [[1, 2], [3]],
            day = DayOfWeek.Friday,
            aliased = "yes",
            colors = new() { ["sky"] = new Color(0.25f, 0.5f, 1, 0.75f) }
        };
        ConfigTools.AddSection(() => written);
        var read = Read();
        Assert.Equal((2.5f, "default", 3, DayOfWeek.Friday, "yes"), (read.speed, read.title, read.inner.count, read.day, read.aliased));
        Assert.Equal(written.names, read.names);
        Assert.Equal(written.grid, read.grid);
        Assert.Equal(written.colors, read.colors);

        ConfigTools.ApplyPatch("""{"section": {"title": "patched"}}""", permanent: true);
        Assert.Equal("patched", Read().title);
        written.speed = 3;
        Assert.Equal((3, "default"), (Read().speed, Read().title));

        static Section Read()
        {
            Core.Config = ConfigTools.LoadConfig();
            return Core.Config.GetDeserializedContainer<Section>("section");
        }
    }

    public class Section : ConfigNode
    {
        public float speed;
        public string title = "default";
        public List<string> names = [];
        public Inner inner = new();
        public int[][] grid = [];
        public DayOfWeek day;
        public Dictionary<string, Color> colors = [];

        [SerializeToJsonAs("other")]
        public string aliased = "";

        public override string Key => "section";
    }

    public class Inner
    {
        public int count = 9;
    }
}
