using Velmorin.UI;
using VirovovIror.States;

namespace VirovovIror.Hints;

/// <summary>Shows another tip each time the loading window opens, one that fits what is being loaded.</summary>
public class HintsLoader : Behaviour
{
    public Label? label;
    public string loadingWindowName = "Loading";
    public string initStateName = StateKeys.Init;

    private HintsConfigNode hintsConfig = new();
    private HintCategory currentHintsCategory = new();
    private List<string> currentHintLocales = [];

    /// <summary>Picks one at random.</summary>
    public void LoadHint()
    {
        UpdateCurrentHints();
        var fitting = currentHintLocales.FindAll(Fits);
        label?.SetText(fitting is [] ? "" : Chance.Looks.Pick<string>([.. fitting]), Values);
    }

    /// <summary>What tips name as {0}, {1} ...</summary>
    protected virtual string[] Values => [];

    /// <param name="hint">Key of a tip.</param>
    protected virtual bool Fits(string hint) => true;

    // The window sleeps until it shows for the first time.
    protected override void Created()
    {
        if (Core.Config.GetContainer(HintsConfigNode.configKey) == null)
        {
            Log.Warning("Hints config not found. Hints will be disabled");
            label?.Object.Active = false;
            return;
        }

        hintsConfig = Core.Config.GetDeserializedContainer<HintsConfigNode>(HintsConfigNode.configKey);
        currentHintLocales = [.. hintsConfig.hints.Select(hint => hint.hintLocaleKey)];
        Core.UI.WindowWillShow += OnWindowWillShow;
    }

    protected override void Destroyed() => Core.UI.WindowWillShow -= OnWindowWillShow;

    private void OnWindowWillShow(IWindow window)
    {
        if (window.Key != loadingWindowName)
            return;

        if (Core.States.Active.Key == initStateName)
            label?.SetText("");
        else
            LoadHint();
    }

    private void UpdateCurrentHints()
    {
        var category = new HintCategory
        {
            levelGroup = GameplaySettings.MissionPack.Value?.PackName ?? "",
            levelName = GameplaySettings.Mission.Value?.missionName ?? ""
        };
        if (category == currentHintsCategory)
            return;

        currentHintsCategory = category;
        currentHintLocales = [.. hintsConfig.hints.Where(hint => hint.hintCategory.IsMatching(category)).Select(hint => hint.hintLocaleKey)];
    }
}
