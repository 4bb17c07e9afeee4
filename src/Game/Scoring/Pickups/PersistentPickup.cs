using VirovovIror.Levels;

namespace VirovovIror.Pickups;

/// <summary>Collected once for ever: it stays gone when the mission is played again.</summary>
public class PersistentPickup : Pickup, IPersistentLevelObject
{
    private string elementGUID = "";
    private bool isGone;

    /// <summary>Fixed by the level's author, and different for each in a mission. Empty ones get a fresh id, which is good for one play.</summary>
    public string ElementGUID
    {
        get
        {
            if (elementGUID == "")
                elementGUID = Guid.NewGuid().ToString();

            return elementGUID;
        }
        set => elementGUID = value;
    }

    /// <summary>The player has collected it, now or in an earlier drive.</summary>
    public bool IsGone => isGone;

    /// <summary>False: collected.</summary>
    public event ObjectStateChanged? StateChanged;

    public void SetObjectState(object? state)
    {
        if (state is not bool isThere)
            return;

        isGone = !isThere;
        Object.Active = isThere;
    }

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        if (isGone)
            Object.Active = false;
    }

    protected override void SetCollected(bool isCollected)
    {
        if (isGone == isCollected)
            return;

        isGone = isCollected;
        StateChanged?.Invoke(this, !isGone);
        base.SetCollected(isCollected);
    }

    protected override void OnPickedUp()
    {
        isGone = true;
        StateChanged?.Invoke(this, false);
        base.OnPickedUp();
    }

    protected override void Started()
    {
        PersistentLevelStateManager.Instance.RegisterClient(this);
        if (!isGone)
            base.Started();
    }

    protected override void Destroyed()
    {
        PersistentLevelStateManager.Instance.RemoveClient(this);
        base.Destroyed();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["GUID"] = ElementGUID;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        elementGUID = elementParameters.Read("GUID", elementGUID);
        if (elementGUID == "")
            Log.WarningFormat("A {0} at {1} has no GUID: it will come back each time.", GetType().Name, Transform.Position);
    }
}
