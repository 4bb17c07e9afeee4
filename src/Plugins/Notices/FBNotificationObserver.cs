using PM;
using Velmorin.Hosting;

/// <summary>Notices when the program was started from a message of a social network.</summary>
public sealed class FBNotificationObserver : Behaviour
{
    public event AdAction? LaunchedAfterFBNotifcationEvent;

    /// <summary>The network's own program calls it by name.</summary>
    /// <param name="empty">Nothing is in it.</param>
    [Callable]
    public void LaunchedAfterFBNotif(string empty)
    {
        PMLogger.Log("FBNotificationObserver : LaunchedAfterFBNotif");
        EachHandler.Call(LaunchedAfterFBNotifcationEvent, handler => handler());
    }
}
