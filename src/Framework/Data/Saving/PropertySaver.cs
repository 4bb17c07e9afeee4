using Velmorin.Data;

namespace Velmorin;

/// <summary>Saves all values when the player leaves the program, also in the mode that otherwise saves on request only.</summary>
public sealed class PropertySaver : CoreModule
{
    protected override void Initialize()
    {
        Core.BehaviourHost.ApplicationPause += OnPause;
        Core.BehaviourHost.ApplicationQuit += Core.Data.SaveAll;
    }

    protected override void Deinitialize()
    {
        Core.BehaviourHost.ApplicationPause -= OnPause;
        Core.BehaviourHost.ApplicationQuit -= Core.Data.SaveAll;
    }

    private static void OnPause(bool isPaused) => Core.Data.SaveAll();
}
