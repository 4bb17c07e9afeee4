namespace Kerbline.Engine;

/// <summary>Keeps an exception in one call from ending the frame: it is logged with its stack.</summary>
internal static class Guard
{
    public static void Run(Action call, EngineObject? context = null)
    {
        try
        {
            call();
        }
        catch (Exception exception)
        {
            Journal.Error(exception, context);
        }
    }
}
