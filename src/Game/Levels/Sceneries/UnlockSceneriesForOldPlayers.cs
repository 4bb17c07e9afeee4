using PluginAgents;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>
/// Who owned a scenery before its versions for buses and trailers came gets those, too: once for each saved flag. Lies on the selection.
/// </summary>
public class UnlockSceneriesForOldPlayers : Behaviour
{
    public const string cloudPrefNameAdd = "Cloud";

    /// <summary>Name of the saved flag. Versions that come later need another one.</summary>
    public string playerPrefName = "";

    /// <summary>Store items of sceneries.</summary>
    public string[] sceneryArray = [];

    public void CheckCloudUnlock() => CheckUnlock(playerPrefName + cloudPrefNameAdd);

    public void CheckUnlock(string prefName)
    {
        var isDone = Core.Data.GetProperty(prefName, false, Persistence.CloudName);
        if (isDone.Value)
            return;

        isDone.Value = true;
        UnlockSceneries();
    }

    public void UnlockSceneries()
    {
        foreach (string id in sceneryArray)
        {
            if (!Core.Store.IsItemDefined(id) || !Core.Store.IsItemPurchased(id))
                continue;

            Unlock(id + "_Bus");
            Unlock(id + "_Trailer");
        }

        Object.Get<MissionPackSelectWindow>()?.RefreshAllPanels();
    }

    /// <summary>Does nothing when the store has no such item.</summary>
    public void Unlock(string storeID)
    {
        if (Core.Store.IsItemDefined(storeID))
            Core.Store.UnlockStoreItem(storeID);
    }

    protected override void Created() => CheckUnlock(playerPrefName);

    protected override void Started() => CloudSave.LoadCompleteHandler += CheckCloudUnlock;

    protected override void Destroyed() => CloudSave.LoadCompleteHandler -= CheckCloudUnlock;
}
