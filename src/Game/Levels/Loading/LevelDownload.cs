using DataManagement;
using VirovovIror.Levels;

namespace VirovovIror.Gameplay;

/// <summary>Fetches a level that its author tries out.</summary>
internal static class LevelDownload
{
    private const string folder = "AdManager/Levels/";

    /// <param name="use">Gets the level; never called for one that cannot be read.</param>
    /// <param name="tell">What went wrong, in one text or two; null at the end of a good download.</param>
    public static IEnumerator<Wait> Fetch(string levelName, Action<LevelData> use, Action<string?>? tell)
    {
        if (AuthorFiles.Ask(folder, levelName) is not { } call)
        {
            tell?.Invoke(AuthorFiles.OnlyInTrial);
            yield break;
        }

        yield return call;
        if (call.Error != null)
        {
            tell?.Invoke(call.Error.Message);
        }
        else if (Serializer.Deserialize<LevelData>(call.Result!.Body) is { Settings: not null, Elements: not null } data)
        {
            use(data);
            tell?.Invoke(null);
        }
        else
        {
            tell?.Invoke("Serialization error");
            tell?.Invoke(call.Result.Text);
        }
    }
}
