/// <summary>Notices when the program was started from a message of a social network.</summary>
public sealed class FBNotificationObserver : Behaviour
{
    public event AdAction? LaunchedAfterFBNotifcationEvent;
}
