using PluginAgents;

namespace VirovovIror.UI;

/// <summary>While the maker's parameter has one value.</summary>
public class ShowElementWithRemoteParameterValue : ShowElementWithConditionFullfiled
{
    public RemoteParamName paramName;
    public string targetValue = "";

    public override bool IsConditionFullfiled() => PluginManagerUtil.GetRemoteParameter(paramName) == targetValue;

    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Initialized += SetState;
        else
            Core.Plugins?.Initialized -= SetState;
    }
}
