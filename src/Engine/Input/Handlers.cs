namespace Kerbline.Engine.Input;

/// <summary>Calls everybody who listens to an event; an exception is logged and ends only that one call.</summary>
internal static class Handlers
{
    public static void Call<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(argument);
            }
            catch (Exception exception)
            {
                Journal.Error(exception);
            }
        }
    }
}
