using PM.CoreModule;
using TarvoStore;
using Velmorin.Advertisements;
using Velmorin.Plugins;
using Velmorin.Store;

namespace Velmorin.Initialization;

/// <summary>Quiet modules for parts of the program that are not there, so that the others can start without them.</summary>
internal static class StandIns
{
    /// <summary>Null for modules that nothing can replace.</summary>
    public static Type? For(Type module)
    {
        if (module == typeof(IPluginsModule)) return typeof(QuietPlugins);
        if (module == typeof(IStoreModule)) return typeof(QuietStore);
        if (module == typeof(IAdvertsModule)) return typeof(QuietAdverts);
        return null;
    }
}
