namespace Velmorin.Data.Save.Providers;

/// <summary>Keeps saved values in the player's preferences on this device.</summary>
public sealed class SaveLoadPreferencesProvider : KeyValueProviderBase
{
    private const string DataKey = "prefsSaveProviderDataKey{0}";

    public override event Action? DataUpdated { add { } remove { } }

    protected override string KeyFormat => DataKey;

    public override bool IsAvailable() => true;

    /// <summary>Deletes all preferences, also those of others.</summary>
    public override void DeleteAll() => Prefs.DeleteAll();

    public override void Save() => Prefs.Save();

    protected override void SetDataChunk(string key, string dataChunk) => Prefs.Set(key, dataChunk);

    protected override string GetDataChunk(string key) => Prefs.GetText(key);
}
