using Velmorin.Events;

namespace Velmorin.Initialization;

/// <summary>Put into the first scene: starts the framework unless the configuration leaves that to the program.</summary>
public sealed class CoreInitTrigger : Behaviour
{
    [Callable]
    public void InitializeCore()
    {
        if (Core.IsInitialized)
            return;

        Log.Info("[CORE] Initializing asynchronously.");
        if (Core.LoadConfig().initializeCoreAutomatically)
            Core.Initialize();
    }

    protected override void Created() => InitializeCore();
}
