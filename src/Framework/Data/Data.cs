using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.DataLegacy.Save;
using Velmorin.Hosting;
using Prefs = Velmorin.DataLegacy.Preferences.Prefs;

namespace Velmorin.DataLegacy;

/// <summary>The data module: one dictionary for all containers, kept on disk by <see cref="PrefsSave"/>.</summary>
[RequiredModules(typeof(IBehaviourHostModule))]
public sealed class Data : IDataModule
{
    private readonly Prefs prefs = new();

    public Data() => PrefsSave = new PrefsSave(prefs);

    public PrefsSave PrefsSave { get; }

    public bool IsInitialized { get; private set; }

    public string? CurrentProfileKey => null;

    public string DefaultContainerKey => Persistence.CloudName;

    public string DefaultLocalContainerKey => Persistence.LocalName;

    public string DefaultCloudContainerKey => Persistence.CloudName;

    public event Action<string>? ContainerInitializationSucceeded;

    public event Action<string>? ContainerInitializationFailed;

    public event Action<string>? WillSaveContainer;

    public event Action<string>? SavingContainerSucceeded;

    public event Action<string>? SavingContainerFailed;

    public event Action<string>? PropertyCreated;

    public event Action<string>? PropertyRemoved;

    public event Action<string>? WillSaveProperty;

    public event Action<string>? SavingPropertySucceeded;

    public event Action<string>? SavingPropertyFailed;

    public event DataConflictDelegate? DataConflict;

    public event Action<string>? DataFormatError;

    public event Action? WillInitialize;

    public event Action? InitializationSucceeded;

    public event Action? InitializationFailed;

    public event Action? WillDeinitialize;

    public event Action? Deinitialized;

    /// <summary>Loads everything that was saved before it returns, so that no later module meets a default by mistake.</summary>
    public void Initialize()
    {
        if (IsInitialized)
            return;

        WillInitialize?.Invoke();
        prefs.PrefCreated += OnPrefCreated;
        prefs.PrefRemoved += OnPrefRemoved;
        PrefsSave.Initialize();
        ContainerInitializationSucceeded?.Invoke(Persistence.LocalName);
        ContainerInitializationSucceeded?.Invoke(Persistence.CloudName);
        IsInitialized = true;
        InitializationSucceeded?.Invoke();
    }

    /// <summary>Does not save.</summary>
    public void Deinitialize()
    {
        if (!IsInitialized)
            return;

        WillDeinitialize?.Invoke();
        prefs.PrefCreated -= OnPrefCreated;
        prefs.PrefRemoved -= OnPrefRemoved;
        PrefsSave.Deinitialize();
        IsInitialized = false;
        Deinitialized?.Invoke();
    }

    public SmartProperty<T>? GetProperty<T>(string key) => GetProperty<T>(key, default!, Persistence.CloudName);

    public SmartProperty<T>? GetProperty<T>(string key, string dataContainerKey) =>
        GetProperty<T>(key, default!, dataContainerKey);

    public SmartProperty<T>? GetProperty<T>(string key, T defaultValue) => GetProperty(key, defaultValue, Persistence.CloudName);

    public SmartProperty<T>? GetProperty<T>(string key, T defaultValue, string dataContainerKey) =>
        prefs.GetProperty(key, defaultValue, dataContainerKey);

    public SmartProperty<T>? GetTemporaryProperty<T>(string key) => GetProperty<T>(key, default!, Persistence.VolatileName);

    public SmartProperty<T>? GetTemporaryProperty<T>(string key, T defaultValue) =>
        GetProperty(key, defaultValue, Persistence.VolatileName);

    public bool RemoveProperty(string key) => prefs.RemovePref(key);

    public bool ContainsPropertyKey(string key) => prefs.ContainsPref(key);

    public Type? GetPropertyType(string key) => prefs.GetPropertyType(key);

    public Type? GetPropertyValueType(string key) => prefs.GetPropertyValueType(key);

    public void SetPropertyValue<T>(string key, T value, string dataContainerKey) =>
        GetProperty<T>(key, default!, dataContainerKey)?.Value = value;

    public bool HasContainer(string dataContainerKey) => Persistence.Persistences.Contains(dataContainerKey);

    public bool IsContainerInitialized(string dataContainerKey) => true;

    public bool IsContainerAvailable(string dataContainerKey) => IsPersistanceSupported(dataContainerKey);

    public bool IsPersistanceSupported(string persistence) =>
        persistence == Persistence.VolatileName || PrefsSave.IsProviderAvailable(persistence);

    public void CanSave(string dataContainerKey, Action<string, bool> callback) => callback(dataContainerKey, true);

    public void SaveAll() => PrefsSave.SaveAll();

    public void SaveAll(Action<bool> callback) => callback(PrefsSave.SaveAll());

    public void Save(string dataContainerKey) => Save(dataContainerKey, (_, _) => { });

    public void Save(string dataContainerKey, Action<string, bool> callback)
    {
        WillSaveContainer?.Invoke(dataContainerKey);
        bool isSaved = PrefsSave.Save(dataContainerKey);
        callback(dataContainerKey, isSaved);
        (isSaved ? SavingContainerSucceeded : SavingContainerFailed)?.Invoke(dataContainerKey);
    }

    public void SaveProperty(string key) =>
        throw new NotSupportedException("Saving of single properties is not implemented in this data module");

    public void SaveProperty(string key, Action<string, bool> callback) => SaveProperty(key);

    public void CreateProfile(string key) =>
        throw new NotSupportedException("Profile support is not implemented in this data module.");

    public IReadOnlyList<string> GetProfilesKeys() =>
        throw new NotSupportedException("Profile support is not implemented in this data module.");

    public bool IsDataFormatCorrect(string dataContainerKey) => throw new NotSupportedException();

    public void ClearAllAndQuit() => PrefsSave.ClearAllAndQuit();

    public void ClearAndQuit(string dataContainerKey) => PrefsSave.ClearAndQuit(dataContainerKey);

    private void OnPrefCreated(string key, Pref pref) => PropertyCreated?.Invoke(key);

    private void OnPrefRemoved(string key, Pref pref) => PropertyRemoved?.Invoke(key);
}
