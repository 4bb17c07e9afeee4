using PluginAgents;

namespace VirovovIror.UI;

/// <summary>While the maker's parameter has one value.</summary>
public class ShowElementWithRemoteParameterValue : ShowElementByConfiguration
{
    public RemoteParamName paramName;
    public string targetValue = "";

    public override bool IsConditionFullfiled() => PluginManagerUtil.GetRemoteParameter(paramName) == targetValue;
}
