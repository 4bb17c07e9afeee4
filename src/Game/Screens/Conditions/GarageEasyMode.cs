using PluginAgents;

namespace VirovovIror.UI;

/// <summary>Where the easy way of playing is offered: by the maker's parameter, or because the player owns it.</summary>
public class GarageEasyMode : ShowElementByConfiguration
{
    public RemoteParamName paramName;
    public string targetValue = "";
    public string easyModeIapKey = "";

    public override bool IsConditionFullfiled() =>
        PluginManagerUtil.GetRemoteParameter(paramName) == targetValue || Core.Store.IsItemPurchased(easyModeIapKey);

    protected override void Listen(bool on)
    {
        base.Listen(on);
        if (on)
            Core.Store.ItemPurchaseSuccess += HandlePurchase;
        else
            Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
    }

    private void HandlePurchase(string item)
    {
        if (item == easyModeIapKey)
            SetState();
    }
}
