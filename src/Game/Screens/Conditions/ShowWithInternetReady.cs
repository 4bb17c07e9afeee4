using PluginAgents;
using PM;

namespace VirovovIror.UI;

/// <summary>
/// For players whom a law asks for their choices, as soon as what lies outside of the game can be reached, or until then. All others see the
/// opposite of that setting.
/// </summary>
public class ShowWithInternetReady : Behaviour
{
    public bool showWithInternetReady;

    public void SetObjectActive() => Object.Active = ConsentManager.instance?.IsUE() == true
        ? PluginManager.IsPluginManagerReady == showWithInternetReady
        : !showWithInternetReady;

    /// <summary>Once.</summary>
    protected override void Started() => SetObjectActive();
}
