using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kerbline.Plugins.Outside;
using PluginAgents;

namespace PM;

/// <summary>
/// Values that a player's devices share through a saved game of his account. There are two copies: the device's own, and the one from the account, which
/// counts once it has come and was compared. Of the same player's copies the later one wins. Whatever was never brought to the account stays on
/// the device, also when he signs out.
/// </summary>
public sealed class AndroidSave : ICloudStore
{
    /// <summary>Of the saved game.</summary>
    public const string SaveName = "cloudsave";

    private const string copyKey = "AndroidSave", accountKey = "accName", timeKey = "lastSave", leftKey = "AndroidSave of ";

    private JsonObject offLineDict;
    private JsonObject onLineDict = [];

    /// <summary>Whose values the device has. Empty: nobody's yet.</summary>
    private string accName = Prefs.GetText(accountKey);
    private bool isLoadingFromCloud, isCloudSaveWorking, isNextSyncInQueue, isUploaded = true;

    private AndroidSave()
    {
        offLineDict = Read(Prefs.GetText(copyKey), copyKey) ?? [];
        PluginManager.LoginInGCSuccessfullEvent += LoadFromCloud;
        PluginManager.LoggedOutGC += HandleLogOut;
        PluginManager.LoadCloudSuccessEvent += HandleLoaded;
        PluginManager.LoadCloudFailEvent += HandleLoadFail;
        PluginManager.SaveCloudSuccessEvent += HandleSaved;
        PluginManager.SaveCloudFailEvent += HandleSaveFail;
    }

    /// <summary>The account's copy has come.</summary>
    public bool IsAvailable { get; private set; }

    private JsonObject Current => IsAvailable ? onLineDict : offLineDict;

    /// <summary>Now, but later than the copy that is changed: it may come from a computer whose clock is ahead.</summary>
    private string NextTime
    {
        get
        {
            var (now, last) = (Clock.Wall.GetUtcNow().UtcDateTime, TimeOf(onLineDict));
            return (now > last ? now : last.AddTicks(1)).ToString("O", CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Once, where the configuration wants that devices share.</summary>
    public static void Open()
    {
        var save = new AndroidSave();
        CloudSave.Store = save;
        if (PluginManager.GameCenterIsSignedIn())
            save.LoadFromCloud();
    }

    public void SetInt(string key, int value) => Current[key] = value;

    public void SetFloat(string key, float value) => Current[key] = value;

    public void SetString(string key, string value) => Current[key] = value;

    public int GetInt(string key, int defaultValue) =>
        int.TryParse(Get(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : Usual(key, defaultValue);

    public float GetFloat(string key, float defaultValue) =>
        float.TryParse(Get(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : Usual(key, defaultValue);

    public string GetString(string key, string defaultValue) => Get(key) ?? Usual(key, defaultValue);

    public void RemoveKey(string key) => Current.Remove(key);

    public void ResetAllValues()
    {
        offLineDict.Clear();
        onLineDict.Clear();
        PluginManager.DeleteGame(SaveName);
    }

    /// <summary>While one copy is on its way, one more waits, however often this is called.</summary>
    public void Synchronize()
    {
        if (IsAvailable)
        {
            onLineDict[timeKey] = NextTime;
            offLineDict = Copy(onLineDict);
            isUploaded = false;
            if (isCloudSaveWorking)
                isNextSyncInQueue = true;
            else
                Upload();
        }

        Prefs.Set(copyKey, offLineDict.ToJsonString());
    }

    private void LoadFromCloud()
    {
        if (isLoadingFromCloud || IsAvailable)
            return;

        isLoadingFromCloud = true;
        ShortMessage.Show(Core.Locale.GetString("cloudLoads"));
        PluginManager.LoadGameData(SaveName);
    }

    private void HandleLoadFail()
    {
        if (!isLoadingFromCloud)
            return;

        isLoadingFromCloud = false;
        Log.Error("##CLOUD: LoadFromCloud HandleLoadCloudSaveFail");
        ShortMessage.Show(Core.Locale.GetString("cloudFails"));
    }

    private void HandleLoaded(byte[] data)
    {
        if (!isLoadingFromCloud)
            return; // somebody else's saved game

        isLoadingFromCloud = false;
        JsonObject? cloud = [];
        if (data.Length > 0)
            cloud = data.Length % 2 == 0 ? Read(SomeUtils.GetString(data), SaveName) : null;

        if (cloud == null)
        {
            // It stays where it is: the device goes on alone, and the next start tries again.
            Log.Error("##CLOUD: LoadFromCloudEndSuccess Process data error!");
            ShortMessage.Show(Core.Locale.GetString("cloudDamaged"));
            return;
        }

        Merge(cloud, PluginManager.GetGameCenterPlayerName());
        IsAvailable = true;
        ShortMessage.Show(Core.Locale.GetString("cloudLoaded"));
        CloudSave.TellLoaded();
    }

    private void Merge(JsonObject cloud, string name)
    {
        if (accName != "" && accName != name)
            Prefs.Set(leftKey + accName, offLineDict.ToJsonString()); // his, should he come back

        if (Prefs.GetText(leftKey + name) is { Length: > 0 } left)
        {
            offLineDict = Read(left, leftKey + name) ?? []; // his own, which never reached the account
            accName = name;
            Prefs.Delete(leftKey + name);
        }

        bool cloudCounts = cloud.Count > 0 && (accName != name || TimeOf(offLineDict) < TimeOf(cloud));
        if (cloudCounts)
            offLineDict = Copy(cloud);

        onLineDict = cloudCounts ? cloud : Copy(offLineDict);
        accName = name;
        Prefs.Set(accountKey, accName);
    }

    private void HandleLogOut()
    {
        if (!IsAvailable)
            return;

        if (!isUploaded)
            Prefs.Set(leftKey + accName, offLineDict.ToJsonString());

        IsAvailable = false;
        accName = "";
        Prefs.Set(accountKey, accName);
        offLineDict = [];
        Synchronize();
        CloudSave.TellLoaded();
    }

    private void Upload()
    {
        if (!PluginManager.GameCenterIsSignedIn())
            return;

        isCloudSaveWorking = true;
        PluginManager.SaveGame(SaveName, SomeUtils.GetBytes(onLineDict.ToJsonString()));
    }

    private void HandleSaved() => EndUpload(isDone: true);

    private void HandleSaveFail() => EndUpload(isDone: false);

    private void EndUpload(bool isDone)
    {
        if (!isCloudSaveWorking)
            return;

        isCloudSaveWorking = false;
        if (!isDone)
            PMLogger.Log("##CLOUD Didn't save data!");

        bool isNext = isNextSyncInQueue;
        isNextSyncInQueue = false;
        isUploaded = isDone && !isNext;
        if (isNext && IsAvailable)
            Upload();
    }

    private string? Get(string key) => Current[key]?.ToString();

    /// <summary>The log says why: the value is missing, or no such number.</summary>
    private T Usual<T>(string key, T usual)
    {
        PMLogger.Log(Get(key) is { } text ? $"Cant return value for key {key} because it is \"{text}\"" : $"Return defoult key because not found key {key}");
        return usual;
    }

    private static JsonObject Copy(JsonObject values) => (JsonObject)values.DeepClone();

    /// <summary>Older saves have it in the form of the device that wrote it.</summary>
    private static DateTime TimeOf(JsonObject values)
    {
        string? text = values[timeKey]?.ToString();
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeLocal, out var time)
            || DateTime.TryParse(text, CultureInfo.CurrentCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeLocal, out time) ? time : DateTime.MinValue;
    }

    /// <summary>Null: it cannot be read. The damaged text is kept aside.</summary>
    private static JsonObject? Read(string text, string name)
    {
        if (text == "")
            return [];

        try
        {
            if (JsonNode.Parse(text) is JsonObject values)
                return values;
        }
        catch (JsonException)
        {
            // told below, like a text that is something else
        }

        Log.Warning($"Shared values in '{name}' cannot be read.");
        Prefs.Set(name + ".damaged", text);
        return null;
    }
}
