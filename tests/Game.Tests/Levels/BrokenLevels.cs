using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;

namespace Kerbline.Game.Tests.Levels;

/// <summary>A level that cannot be played ends in the menu with a sentence, and the next one loads as ever.</summary>
public sealed class BrokenLevels : IDisposable
{
    private readonly LevelRun run = new();

    public static TheoryData<string, string> Faults => new()
    {
        { "no record", "levelMissing" },
        { "unreadable record", "levelMissing" },
        { "record of something else", "levelMissing" },
        { "name that leads elsewhere", "levelMissing" },
        { "no start place", "levelNoVehicle" },
        { "no vehicle template", "levelNoVehicle" },
        { "no finish", "levelNoFinish" },
        { "no finish template", "levelNoFinish" },
        { "no scenery", "levelNoScenery" },
        { "broken scenery", "levelNoScenery" },
        { "no mission", "levelNotChosen" },
    };

    public void Dispose() => run.Dispose();

    [Theory, MemberData(nameof(Faults))]
    public void EndInTheMenuWithASentence(string fault, string sentence)
    {
        LevelRun.Choose("level02");
        Break(fault);
        LevelLoader.LoadLevel();
        Assert.True(run.Host.StepUntil(() => run.Dialog.Told.Count > 0, limit: 10), "Nobody told the player.");

        Assert.Equal([sentence], run.Dialog.Told);
        Assert.Equal("menu", Core.States.Active.Key);
        Assert.False(Core.UI.DefinedWindows.LoadingWindow.IsVisible);
        Assert.DoesNotContain(Scenes.Loaded, scene => scene.Name.StartsWith("game", StringComparison.Ordinal));

        run.Play("level01", "Field_Car");
    }

    [Fact]
    public void ElementsThatCannotBePlacedAreLeftOut()
    {
        var level = TestContent.MakeLevel();
        level.Elements["Obstacles/Nowhere"] = [TestContent.At(0, 0, 9)];
        level.Elements["Test/Demanding"] = [TestContent.At(0, 0, 10), TestContent.At(0, 0, 11), TestContent.At(0, 0, 12)];
        level.Elements["Test/Demanding"][1].ElementParameters!["size"] = 2;
        level.Elements["Test/Demanding"][2].ElementParameters!["size"] = "big";
        TestContent.Template("Test/Demanding", root => root.Add<Demanding>());
        TestContent.Level("Yard_Car/level01", level);

        run.Play("level01");
        var placed = Assert.Single(LevelElementManager.Instance.Elements.OfType<Demanding>());
        Assert.Equal((11, 2), (placed.Transform.Position.Z, placed.Size));
        Assert.Equal(2, LevelElementManager.Instance.Elements.OfType<Obstacle>().Count());
    }

    private static void Break(string fault)
    {
        var mission = GameplaySettings.Mission.Value!;
        var level = TestContent.MakeLevel();
        switch (fault)
        {
            case "no record": mission.missionName = "level99"; break;
            case "name that leads elsewhere": mission.missionName = "../Yard_Car/level01"; break;
            case "no vehicle template": GameplaySettings.VehicleId.Value = "Flying Carpet"; break;
            case "no scenery": mission.sceneryName = "Moon"; break;
            case "no mission": GameplaySettings.Mission.Value = null; break;
            case "no start place": level.Elements.Remove("Player/Car"); break;
            case "no finish": level.Elements.Remove("Finish/Test"); break;
            case "no finish template":
                level.Elements.Remove("Finish/Test");
                level.Elements["Finish/Nowhere"] = [TestContent.At(0, 0, 9)];
                break;
            case "broken scenery":
                Scenes.Register("game_Yard", _ => throw new InvalidOperationException("no ground"));
                break;
        }

        if (fault == "unreadable record")
            Assets.Register("Levels/Yard_Car/level02", () => new byte[] { 1, 2, 3 });
        else if (fault == "record of something else")
            Assets.Register("Levels/Yard_Car/level02", () => DataManagement.Serializer.Serialize(new TransformValue())!);
        else
            TestContent.Level("Yard_Car/level02", level);
    }

    private sealed class Demanding : LevelElement
    {
        public float Size { get; private set; }

        protected override void ElementParametersLoaded() => Size = elementParameters.Require<float>("size");
    }
}
