using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels;

/// <summary>What a level can be made of, by the path that its records name. A new thing is a line here.</summary>
internal static class ElementTemplates
{
    public static IReadOnlyDictionary<string, Action<SceneObject>> All => new Dictionary<string, Action<SceneObject>>
    {
        ["Obstacles/Cone"] = Obstacles.Cone
    }.AsReadOnly();

    public static void Register()
    {
        foreach (var (path, build) in All)
            Assets.RegisterTemplate(LevelDataManager.elementsResourcePath + path, build);
    }
}
