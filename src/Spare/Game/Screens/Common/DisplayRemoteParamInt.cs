using PluginAgents;

namespace VirovovIror.UI;

/// <summary>Keeps a counter at a number that the maker sets from outside.</summary>
public class DisplayRemoteParamInt : Behaviour
{
    public DisplayItemCount? countDisplay;
    public RemoteParamName paramName;

    /// <summary>Reads the number again.</summary>
    public void SetFont()
    {
        if (ApplicationInitialization.IsInitialized)
            countDisplay?.Count = PluginManagerUtil.GetRemoteParameterInt(paramName, 0);
    }

    protected override void Started()
    {
        ApplicationInitialization.InitializedEvent += SetFont;
        ApplicationInitialization.Refresh += SetFont;
        SetFont();
    }

    protected override void Destroyed()
    {
        ApplicationInitialization.InitializedEvent -= SetFont;
        ApplicationInitialization.Refresh -= SetFont;
    }
}
