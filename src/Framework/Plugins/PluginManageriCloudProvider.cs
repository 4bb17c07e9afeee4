using System.Security.Cryptography;
using System.Text;
using Velmorin.Data.Save.Providers;

namespace PluginAgents;

/// <summary>
/// Saved values among those that a player's devices share. They count as news only when another device has written them: what this one has is at
/// least as new as what it has written itself. A device that is new among them brings what its player already has.
/// </summary>
public sealed class PluginManageriCloudProvider : KeyValueProviderBase
{
    /// <summary>What this device has written or taken over last.</summary>
    private const string knownKey = "cloudSaveProviderKnown";

    public PluginManageriCloudProvider() => CloudSave.LoadCompleteHandler += HandleLoaded;

    public override event Action? DataUpdated;

    protected override string KeyFormat => "cloudSaveProviderDataKey{0}";

    public override bool IsAvailable() => CloudSave.isAvailable;

    public override void DeleteAll() => CloudSave.ResetValues();

    public override void Save()
    {
        Prefs.Set(knownKey, MarkOf(GetData()));
        CloudSave.Synchronize();
    }

    protected override void SetDataChunk(string key, string dataChunk) => CloudSave.SetString(key, dataChunk);

    protected override string GetDataChunk(string key) => CloudSave.GetString(key);

    private static string MarkOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private void HandleLoaded()
    {
        string known = Prefs.GetText(knownKey);
        if (!IsAvailable() || GetData() is not { Length: > 0 } text || MarkOf(text) == known)
            return;

        if (known == "")
            Core.Store.ReplaceWithoutLoss(() => DataUpdated?.Invoke());
        else
            DataUpdated?.Invoke();
    }
}
