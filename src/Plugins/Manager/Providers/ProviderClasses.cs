namespace PM;

/// <summary>Classes that a provider record may name. A new provider is one line here and one in the packaged list; nothing else can be made.</summary>
public static class ProviderClasses
{
    private static readonly IReadOnlyDictionary<string, Func<SceneObject, Component>> all = new Dictionary<string, Func<SceneObject, Component>>
    {
        [nameof(AndroidVungleProvider)] = place => place.Add<AndroidVungleProvider>(),
    }.AsReadOnly();

    /// <summary>Null when the list does not name it.</summary>
    public static IProvider? Make(string className, Transform parent)
    {
        if (all.TryGetValue(className, out var make))
            return (IProvider)make(new SceneObject(className, parent));

        Log.Error($"There is no provider class '{className}'.");
        return null;
    }
}
