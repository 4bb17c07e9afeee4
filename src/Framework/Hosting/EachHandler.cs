namespace Velmorin.Hosting;

/// <summary>Calls all handlers of an event. One that fails is logged and keeps no other from being called.</summary>
public static class EachHandler
{
    public static void Call(Action? handlers) => Call(handlers, static handler => handler());

    public static void Call<T>(Action<T>? handlers, T value) => Call(handlers, handler => handler(value));

    public static void Call<THandler>(THandler? handlers, Action<THandler> call) where THandler : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                call(handler);
            }
            catch (Exception e)
            {
                Journal.Error(e);
            }
        }
    }
}
