using Velmorin.Data.Config;
using Velmorin.Localization;
using Velmorin.Serialization.Json;
using Velmorin.Utility;

namespace Velmorin.Data;

/// <summary>
/// Loads the configuration that came with the program and lays patches from outside over it. A patch stays until the next one,
/// which first takes it back, or until a new program brings another configuration.
/// </summary>
public static class ConfigTools
{
    private const string configResource = "Core/config";
    private const string textFolder = "Texts";
    private const string hashClass = "Velmorin.Data.Config.ConfigHash";
    private const string LastPatchFilename = "lastPatch.json";
    private const string LastCounterPatchFilename = "lastCounterPatch.json";
    private const string LastPatchIdKey = "Core_LastPatchId";
    private const string PatchedConfigHashKey = "Core_PatchedConfigHash";

    /// <summary>False when somebody has changed the packaged text after the build.</summary>
    public static bool IsConfigFileUnchanged => isUnchanged.Value;

    /// <summary>
    /// Makes a section known that is written in code, not in the packaged text. Before the start; it is made when the
    /// configuration is loaded.
    /// </summary>
    public static void AddSection(Func<ConfigNode> make) => sections.Value.Add(make);

    /// <summary>
    /// A missing or broken text gives an empty tree and a line in the log: all sections have their defaults then.
    /// </summary>
    public static Container LoadConfig()
    {
        string? text = Assets.Text(configResource);
        if (string.IsNullOrEmpty(text))
        {
            Log.Warning("Local config not found");
            return new Container();
        }

        isUnchanged.Value = ValidateHash(text);
        var config = Parse(text, configResource + ".json") ?? new Container();
        AddSections(config);
        AddTexts(config);
        if (IsPatchStored && Files.ReadText(LastPatchFilename) is { Length: > 0 } patchText
            && Parse(patchText, LastPatchFilename) is { } patch && CanTake(config, patch))
            config.Update(patch);

        return config;
    }

    /// <summary>Whether this is the text that the program was built with.</summary>
    public static bool ValidateHash(string text) => CryptographyUtility.MD5(text) == GetConfigHash();

    /// <summary>
    /// Lays a patch over the configuration while the program runs. One that is broken, or that cannot be kept, changes nothing.
    /// </summary>
    /// <param name="textData">JSON with the keys that change.</param>
    /// <param name="permanent">Keep it for later starts.</param>
    public static void ApplyPatch(string textData, bool permanent)
    {
        string id = CryptographyUtility.MD5(textData);
        if (Prefs.GetText(LastPatchIdKey) == id && IsPatchStored)
        {
            Log.Info("New patch is identical to currently applied one");
            return;
        }

        if (Parse(textData, "patch") is not { } patch || !CanTake(Core.Config, patch))
            return;

        var counter = new Container();
        if (IsPatchStored)
        {
            string text = Files.ReadText(LastCounterPatchFilename) ?? "";
            if (text == "" || Parse(text, LastCounterPatchFilename) is not { } last)
            {
                Log.Error("Can't load last patch's counterpatch. To prevent data corruption, merge won't happen!");
                return;
            }

            counter = last;
        }

        if (permanent && !Keep(textData, id, ThreeWayMerge(patch, counter, Core.Config)))
            return;

        counter.Update(patch);
        Core.Config.Update(counter);
    }

    /// <summary>For each key of the source its value in the first tree, else in the second.</summary>
    public static Container ThreeWayMerge(Container source, Container? firstCheck, Container? secondCheck)
    {
        var merged = new Container { HasSequentialLayout = source.HasSequentialLayout };
        foreach (var (key, child) in source.Containers)
        {
            var first = firstCheck?.Containers.GetValueOrDefault(key);
            merged.AddContainer(key, ThreeWayMerge(child, first, secondCheck?.Containers.GetValueOrDefault(key)));
        }

        foreach (string key in source.Properties.Keys)
        {
            var value = firstCheck?.Properties.GetValueOrDefault(key) ?? secondCheck?.Properties.GetValueOrDefault(key);
            if (value != null)
                merged.AddProperty(key, value.Value);
            else
                Log.ErrorFormat("Can't find a property {0} in either of containers", key);
        }

        return merged;
    }

    private static void AddSections(Container config)
    {
        var made = new Container();
        foreach (var make in sections.Value)
        {
            var section = make();
            made.AddContainer(section.Key, JsonSerializer.Serialize(section));
        }

        madeSections.Value = Json.GetJsonFromContainer(made);
        config.Update(made);
    }

    /// <summary>
    /// Texts lie in files of their own, as many as their authors like: "Texts/language/anything", each a list of keys and texts.
    /// </summary>
    private static void AddTexts(Container config)
    {
        foreach (string path in Assets.FilePaths(textFolder))
        {
            if (path.Split('/') is not [_, var language, ..] || Parse(Assets.Text(path) ?? "", path + ".json") is not { } texts)
                continue;

            var localization = new Container();
            localization.AddContainer(language.ToLowerInvariant(), texts);
            var section = new Container();
            section.AddContainer(LocaleConfigNode.LocalizationKey, localization);
            var root = new Container();
            root.AddContainer(LocaleConfigNode.ConfigKey, section);
            config.Update(root);
        }
    }

    /// <summary>The last patch was made for this very configuration and is complete on disk.</summary>
    private static bool IsPatchStored =>
        Files.Exists(LastPatchFilename) && Prefs.GetText(PatchedConfigHashKey, "none") == GetPatchedHash();

    /// <summary>Made by the build from the packaged text; empty when the build has made none.</summary>
    private static string GetConfigHash() =>
        ReflectionUtility.GetType(hashClass)?.GetField("HashValue")?.GetValue(null) as string ?? "";

    /// <summary>Names what a patch was made for: the packaged text, and the sections from code.</summary>
    private static string GetPatchedHash() =>
        madeSections.Value is null or "{}" ? GetConfigHash() : CryptographyUtility.MD5(GetConfigHash() + madeSections.Value);

    /// <summary>
    /// While the two files are written the preferences say that there is no patch: a crash in between gives the plain
    /// configuration, never a patch with the counter-patch of another.
    /// </summary>
    private static bool Keep(string patch, string id, Container counter)
    {
        try
        {
            Prefs.Delete(PatchedConfigHashKey);
            Prefs.Save();
            Files.WriteText(LastCounterPatchFilename, Json.GetJsonFromContainer(counter));
            Files.WriteText(LastPatchFilename, patch);
            Prefs.Set(LastPatchIdKey, id);
            Prefs.Set(PatchedConfigHashKey, GetPatchedHash());
            Prefs.Save();
            return true;
        }
        catch (IOException e)
        {
            Log.ErrorFormat("The configuration patch cannot be kept and is not applied: {0}", e.Message);
            return false;
        }
    }

    private static Container? Parse(string text, string source)
    {
        try
        {
            return Json.GetContainerFromJson(text, source);
        }
        catch (FormatException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    /// <summary>A patch must not put a value where the tree has a branch, nor the other way round.</summary>
    private static bool CanTake(Container tree, Container patch)
    {
        string? misfit = patch.Properties.Keys.FirstOrDefault(tree.ContainsContainerKey)
            ?? patch.Containers.Keys.FirstOrDefault(tree.ContainsPropertyKey);
        if (misfit != null)
        {
            Log.ErrorFormat("{0}: '{1}' does not fit the configuration. No patch is applied.", patch.PlaceOf(misfit), misfit);
            return false;
        }

        return patch.Containers.All(child =>
            !tree.Containers.TryGetValue(child.Key, out var branch) || CanTake(branch, child.Value));
    }

    private static readonly PerRun<bool> isUnchanged = new();
    private static readonly PerRun<List<Func<ConfigNode>>> sections = new(() => []);
    private static readonly PerRun<string?> madeSections = new();
}
