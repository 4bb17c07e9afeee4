using Velmorin;

namespace VirovovIror.Statistics.Variants;

/// <summary>Which variant of something a player got in a trial of several. Reports it, and keeps it for the next start.</summary>
public class VariantsData
{
    public int Variant { get; set; }

    public string VariantName { get; set; } = "";

    public string ExperimentName { get; set; } = "";

    public void SetVariantData(int variant, string variantName, string experimentName) =>
        (Variant, VariantName, ExperimentName) = (variant, variantName, experimentName);

    /// <param name="min">The first.</param>
    /// <param name="max">One more than the last.</param>
    public void RandomVariant(int min = 0, int max = 1) => Variant = Chance.Looks.Range(min, max);

    public void SendVariantsData() => LogEvent($"Button Clicked: {ExperimentName} {Variant}");

    public static void SendVariantsData(SceneType scene, string experimentName, int variant) =>
        LogEvent($"Button Name: {experimentName} On Scene: {scene} Variant number: {variant}");

    public static void LogEvent(string name) => Core.Plugins.Tracking.LogEvent(name);

    public static void LogEvent(string experimentName, int variant) => LogEvent($"{experimentName} {variant}");

    public static void LogEvent(string variantName, string experimentName, int variant) => LogEvent($"{experimentName} {variantName} {variant}");

    /// <param name="scene">Null: the same in all.</param>
    public void SaveVariant(SceneType? scene = null) => Prefs.Set(KeyFor(scene), Variant);

    /// <summary>Stays what it is when it was saved; else 0.</summary>
    public void LoadVariant(SceneType? scene = null) => Variant = Prefs.GetInt(KeyFor(scene));

    private string KeyFor(SceneType? scene) => $"{ExperimentName}{scene}{Variant}";
}
