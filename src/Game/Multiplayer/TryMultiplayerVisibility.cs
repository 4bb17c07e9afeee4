using PluginAgents;

namespace VirovovIror.Multiplayer;

/// <summary>A way to other players that is there once the player has enough of something, unless an outside parameter closes it.</summary>
public class TryMultiplayerVisibility : ShowElementByConfiguration
{
    /// <summary>The parameter, what it counts as without a value, and what it must be.</summary>
    public RemoteParamName paramName;
    public string defaultValue = "";
    public string targetValue = "";

    public string currencyID = "";
    public int minimumCount;

    public override bool IsConditionFullfiled() => Core.Store.GetCurrencyCount(currencyID) >= minimumCount
        && PluginManagerUtil.GetRemoteParameter(paramName, defaultValue) == targetValue;

    protected override void Listen(bool on)
    {
        base.Listen(on);
        if (on)
            Core.Store.CurrencyCountChanged += HandleCount;
        else
            Core.Store?.CurrencyCountChanged -= HandleCount;
    }

    private void HandleCount(string currency, long count)
    {
        if (currency == currencyID)
            SetState();
    }
}
