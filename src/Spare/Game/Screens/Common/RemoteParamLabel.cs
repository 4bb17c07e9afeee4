using PluginAgents;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Shows a plus and a value that the maker sets from outside.</summary>
public class RemoteParamLabel : Behaviour
{
    public RemoteParamName key;
    public string defaultValue = "";

    /// <summary>Null: the one beside this component.</summary>
    public Label? label;

    protected override void Switched(bool on)
    {
        if (on)
            (label ??= Object.Get<Label>())?.SetTextDirectly("+" + PluginManagerUtil.GetRemoteParameter(key, defaultValue));
    }
}
