namespace Kerbline.Plugins.Channel;

/// <summary>
/// The language of what only this edition shows, and of what its channel hears. It follows the game's own choice of language, so that nobody
/// meets two at once.
/// </summary>
public sealed class LanguageManager : Behaviour
{
    private const string chinese = "Chinese";

    public static Language mLanguage { get => current.Value; private set => current.Value = value; }

    /// <summary>There is one.</summary>
    public static bool isLoad => live.Value.Alive() != null;

    /// <summary>The text for that language. "*" and "\n" begin a new line.</summary>
    public static string Choose(Language language, string chinese, string english) =>
        (language == Language.Chinese ? chinese : english).Replace("\\n", "\n").Replace('*', '\n');

    /// <summary>Tells all that is there, seen or not.</summary>
    public static void ChangLanguge()
    {
        Log.Info($"{mLanguage}=======================");
        foreach (var component in World.FindAll<ILanguageComponent>(inactiveToo: true))
            component.ChangLanguage(mLanguage);
    }

    protected override void Created()
    {
        if (isLoad)
        {
            World.Destroy(Object);
            return;
        }

        live.Value = this;
        World.KeepAcrossLoads(Object);
        Choose(Core.Locale is { IsInitialized: true } locale ? locale.ActiveLanguage.Name : Device.Language);
        Core.Locale?.LanguageChanged += Follow;
        Scenes.SceneLoaded += HandleScene;
    }

    protected override void Destroyed()
    {
        if (live.Value != this)
            return;

        Core.Locale?.LanguageChanged -= Follow;
        Scenes.SceneLoaded -= HandleScene;
    }

    /// <summary>Both ways of writing Chinese are one here; all others read English.</summary>
    private static void Choose(string name) =>
        mLanguage = name.StartsWith(chinese, StringComparison.OrdinalIgnoreCase) ? Language.Chinese : Language.English;

    private static void Follow(string name)
    {
        Choose(name);
        ChangLanguge();
    }

    private static void HandleScene(Scene scene) => ChangLanguge();

    private static readonly PerRun<LanguageManager?> live = new();
    private static readonly PerRun<Language> current = new();
}
