namespace Kerbline.Engine;

/// <summary>Calls everybody who listens to an event. An exception is logged and ends only that one call.</summary>
internal static class Handlers
{
    public static void Call(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Guard.Run(handler);
    }

    public static void Call<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Guard.Run(() => handler(argument));
    }
}
