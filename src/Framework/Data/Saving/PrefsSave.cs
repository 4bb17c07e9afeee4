using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.Data.Save;
using Velmorin.Data.Save.Providers;
using Velmorin.DataLegacy.Save.Config;
using Velmorin.Utility;
using Prefs = Velmorin.DataLegacy.Preferences.Prefs;

namespace Velmorin.DataLegacy.Save;

/// <summary>
/// Keeps the named values on disk. Loads them at start and saves them when the player leaves the program, see
/// <see cref="SavingMode"/>. What cannot be read is kept beside, and a failed save is tried again with the next one.
/// </summary>
public sealed class PrefsSave(Prefs prefs)
{
    private readonly List<PersistenceProviderInfo> providerInfos = [];
    private readonly Dictionary<string, PersistenceProviderInfo> providerInstances = [];
    private readonly SaveLoadDirectFormatter formatter = new();
    private SaveConfigNode? saveLoadConfig;
    private SaveMoments? moments;
    private bool isInitialized;
    private bool isSettingsPrefs;

    public void Initialize()
    {
        if (isInitialized)
            return;

        isInitialized = true;
        CreateProviders();
        LoadAll();
        Core.InitializationSucceeded += InitializeSaveEvents;
        if (saveLoadConfig != null)
            saveLoadConfig.UpdatedExternally += InitializeSaveEvents;
    }

    /// <summary>Does not save.</summary>
    public void Deinitialize()
    {
        if (!isInitialized)
            return;

        isInitialized = false;
        Core.InitializationSucceeded -= InitializeSaveEvents;
        if (saveLoadConfig != null)
            saveLoadConfig.UpdatedExternally -= InitializeSaveEvents;

        moments?.Dispose();
        moments = null;
    }

    public void LoadAll() => providerInfos.ForEach(Load);

    /// <summary>False when any place could not take its values.</summary>
    public bool SaveAll()
    {
        bool isSaved = true;
        foreach (var info in providerInfos)
            isSaved &= Save(info);

        return isSaved;
    }

    /// <summary>Saves each place that keeps this container. Nothing is to do for values of this run only.</summary>
    public bool Save(string persistence)
    {
        if (persistence == Persistence.VolatileName)
            return true;

        if (GetHandlingProviderInfo(persistence) is not { } first)
            return false;

        if (!providerInfos.Exists(info => info.DefinedPersistence == persistence))
        {
            Log.ErrorFormat(
                "Save provider for {0} is unavailable. Falling back to {1} provider. (Check SaveConfigNode)",
                persistence,
                first.DefinedPersistence);
        }

        bool isSaved = true;
        foreach (var info in providerInfos)
        {
            if (Handles(info, persistence))
                isSaved &= Save(info);
        }

        return isSaved;
    }

    public bool IsProviderAvailable(string persistence) => GetHandlingProvider(persistence)?.IsAvailable() == true;

    public ISaveLoadProvider? GetHandlingProvider(string persistence) => GetHandlingProviderInfo(persistence)?.Provider;

    /// <summary>The stored text as it is; null when nobody keeps this container.</summary>
    public string? GetPersistenceData(string persistence) => GetHandlingProvider(persistence)?.GetData();

    /// <summary>Puts another stored text in place and loads it.</summary>
    public void SetPersistenceDataAndUpdate(string persistence, string data)
    {
        if (GetHandlingProviderInfo(persistence) is not { } info)
            return;

        info.Provider.SetData(data);
        info.Provider.Save();
        Load(info);
    }

    public void ClearAllAndQuit()
    {
        if (saveLoadConfig is { allowClearAndQuit: false })
            return;

        prefs.GetAllPrefs().Clear();
        providerInfos.ForEach(info => info.Provider.DeleteAll());
        Quit();
    }

    public void ClearAndQuit(string persistence)
    {
        if (saveLoadConfig is { allowClearAndQuit: false } || persistence == Persistence.VolatileName)
            return;

        if (GetHandlingProviderInfo(persistence) is { } info)
        {
            var all = prefs.GetAllPrefs();
            foreach (string key in all.Where(entry => IsKeptBy(info, entry.Value)).Select(entry => entry.Key).ToList())
                all.Remove(key);

            info.Provider.DeleteAll();
        }

        Quit();
    }

    private void CreateProviders()
    {
        const string standard = "Velmorin.Data.Save.Providers.SaveLoadPreferencesProvider";
        bool isConfigured = Core.Config?.ContainsContainerKey(SaveConfigNode.ConfigKey) == true;
        saveLoadConfig = isConfigured ? Core.Config!.GetDeserializedContainer<SaveConfigNode>(SaveConfigNode.ConfigKey) : null;

        var local = GetProviderInfo(saveLoadConfig?.localProvider, Persistence.LocalName)
            ?? GetProviderInfo(standard, Persistence.LocalName);
        var cloud = GetProviderInfo(saveLoadConfig?.cloudProvider, Persistence.CloudName);
        if (cloud?.Provider.IsAvailable() != true && providerInfos.Find(info => info.Provider.IsAvailable()) is { } substitute)
        {
            substitute.HandledPersistences |= Persistence.CloudMask;
            if (cloud != null)
                Log.Info("Cloud provider is unavailable. Cloud data will be saved as local data."); // too, once it is there
            else if (saveLoadConfig is { cloudProvider.Length: > 0 })
                Log.Error("Unable to create Cloud provider. Cloud data will be saved as local data (Check SaveConfig).");
        }

        if (local == null || !providerInfos.Exists(info => info.Provider.IsAvailable()))
            Log.Error("No available Save providers found. Saving will not be possible. (Check  SaveConfig)");
    }

    /// <summary>One object per class: containers with the same provider share it.</summary>
    private PersistenceProviderInfo? GetProviderInfo(string? typeName, string persistence)
    {
        if (string.IsNullOrEmpty(typeName))
            return null;

        if (providerInstances.TryGetValue(typeName, out var known))
        {
            known.HandledPersistences |= Persistence.GetMask(persistence);
            Log.WarningFormat(
                "Using the same provider for both {0} and {1}. Make sure this is intended. (Check SaveConfig)",
                persistence,
                known.DefinedPersistence);
            return known;
        }

        if (ReflectionUtility.CreateInstance<ISaveLoadProvider>(typeName) is not { } provider)
            return null;

        var info = new PersistenceProviderInfo(persistence, Persistence.GetMask(persistence), provider);
        provider.DataUpdated += () => TakeOver(info);
        providerInstances[typeName] = info;
        providerInfos.Add(info);
        return info;
    }

    private PersistenceProviderInfo? GetHandlingProviderInfo(string persistence) =>
        providerInfos.Find(info => Handles(info, persistence));

    private static bool Handles(PersistenceProviderInfo info, string persistence) => (info.HandledPersistences & Persistence.GetMask(persistence)) != 0;

    /// <summary>It has got other values; all places keep them from now on.</summary>
    private void TakeOver(PersistenceProviderInfo info)
    {
        Load(info);
        SaveAll();
    }

    private void Load(PersistenceProviderInfo info)
    {
        string text = info.Provider.GetData();
        var loaded = text == "" ? null : formatter.GetData(text);
        if (text != "" && loaded?.Values.All(pref => pref.property != null) != true)
            info.Unreadable.Keep(text);

        if (loaded != null)
            SetPrefs(loaded);
    }

    private void SetPrefs(Dictionary<string, Pref> loaded)
    {
        Log.InfoFormat("Set '{0}' prefs", loaded.Count);
        isSettingsPrefs = true;
        try
        {
            foreach (var (key, pref) in loaded)
                SetPref(key, pref);
        }
        finally
        {
            isSettingsPrefs = false;
        }
    }

    private void SetPref(string key, Pref pref)
    {
        if (pref.property == null)
        {
            Log.ErrorFormat("The saved value '{0}' is left out: its class is unknown or not allowed.", key);
            return;
        }

        try
        {
            prefs.SetPref(key, pref);
            moments?.Watch(pref);
        }
        catch (Exception e)
        {
            Log.ErrorFormat("The saved value '{0}' is left out: {1}", key, e);
        }
    }

    private bool Save(PersistenceProviderInfo info)
    {
        if (isSettingsPrefs)
        {
            Log.InfoFormat("Loading prefs data in progress. Cannot save provider {0}", info.Provider);
            return false;
        }

        if (!info.Provider.IsAvailable())
            return providerInfos.Exists(other => other.Provider.IsAvailable() && (other.HandledPersistences & info.HandledPersistences) == info.HandledPersistences);

        if (!info.Unreadable.IsSafe())
            return false;

        try
        {
            formatter.SetData(prefs.GetAllPrefs().Where(entry => IsKeptBy(info, entry.Value)).ToDictionary(), info.Provider);
            info.Provider.Save();
            return true;
        }
        catch (Exception e)
        {
            // Whatever it was: the caller is leaving the program, and the next save tries again.
            Log.ErrorFormat("The values of '{0}' could not be saved: {1}", info.DefinedPersistence, e.Message);
            return false;
        }
    }

    private void InitializeSaveEvents()
    {
        moments?.Dispose();
        moments = new SaveMoments(prefs, saveLoadConfig?.savingMode ?? SavingMode.Minimal, SaveAll);
    }

    private static bool IsKeptBy(PersistenceProviderInfo info, Pref pref) => (pref.Mask & info.HandledPersistences) != 0;

    private void Quit()
    {
        SaveAll();
        Deinitialize();
        Application.Quit();
    }
}
