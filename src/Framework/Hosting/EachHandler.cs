namespace Velmorin.Hosting;

/// <summary>Calls all handlers of an event. One that fails is logged and keeps no other from being called.</summary>
internal static class EachHandler
{
    public static void Call(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Journal.Error(e);
            }
        }
    }

    public static void Call<T>(Action<T>? handlers, T value)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(value);
            }
            catch (Exception e)
            {
                Journal.Error(e);
            }
        }
    }
}
