using System.Runtime.CompilerServices;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// All that the outside tells later. Each event stands once, with the call that tells it below: the platform manager calls, the game
/// listens at <see cref="PluginManager"/>, also before anything has started.
/// </summary>
public abstract partial class PluginManagerEvents : Behaviour
{
    private static void Add(Delegate? handler, [CallerMemberName] string name = "") =>
        handlers.Value[name] = Delegate.Combine(handlers.Value.GetValueOrDefault(name), handler);

    private static void Remove(Delegate? handler, [CallerMemberName] string name = "") =>
        handlers.Value[name] = Delegate.Remove(handlers.Value.GetValueOrDefault(name), handler);

    /// <summary>One that fails keeps no other from hearing it.</summary>
    private static void Tell<T>(string name, Action<T> call) where T : Delegate
    {
        if (PMTesterGUI.IsShown)
            Log.Info($"-> {name}");

        EachHandler.Call((T?)handlers.Value.GetValueOrDefault(name), call);
    }

    private static readonly PerRun<Dictionary<string, Delegate?>> handlers = new(() => []);
}
