using Kerbline.Content.Missions;
using VirovovIror.Levels;

namespace Kerbline.Content.Tests.Levels;

public sealed class KnownParameters
{
    /// <summary>Read by elements that do not write them down.</summary>
    private static readonly string[] onlyRead = ["route", "stop", "vehicle", "way"];

    /// <summary>A mistyped one would be passed over without a word.</summary>
    [Fact]
    public void EveryParameterIsOneThatItsElementKnows()
    {
        using var game = new GameRun();
        var known = new Dictionary<string, HashSet<object>>();
        var problems = new HashSet<string>();
        foreach (string name in MissionLevels.Names)
        {
            string[] names = name.Split('/');
            foreach (var (path, records) in LevelDataManager.Instance.GetLevelData(names[1], names[0])!.Elements)
            {
                if (LevelDataManager.IsVehiclePath(path))
                    continue;

                if (!known.TryGetValue(path, out var keys))
                    known[path] = keys = KeysOf(path);

                foreach (object key in records.SelectMany(record => record.ElementParameters!.Keys).Where(key => !keys.Contains(key)))
                    problems.Add($"{name}: {path} does not know \"{key}\"");
            }
        }

        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>An element writes down all that it can read.</summary>
    private static HashSet<object> KeysOf(string path)
    {
        var element = World.Copy(Assets.Load<SceneObject>(LevelDataManager.elementsResourcePath + path)!).Get<LevelElement>()!;
        return [.. element.ElementSerializable.ElementParameters!.Keys, .. onlyRead];
    }
}
