using Kerbline.Engine.Drawing;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>Whether anybody in the match sees an object: about once a second the master asks, and everybody answers for himself.</summary>
public class VisibilityReporter : Behaviour
{
    public int checkVisibilityFrameRate = 60;

    private NetworkingView view = null!; // both from Initialize on
    private Drawable? rendererObj;

    /// <summary>Answered once a frame: whoever comes back from minimising the game reads minutes of questions at once.</summary>
    private bool isAsked;

    /// <summary>This player saw it at the last question.</summary>
    public bool currentVisibility { get; private set; }

    /// <summary>Players who have seen it since the last question.</summary>
    public int visibilityCount
    {
        get;
        private set
        {
            field = value;
            if (value != 0)
                visibleLastTime = Networking.timestamp;
        }
    }

    public bool currentVisibilityGlobal => visibilityCount > 0;

    /// <summary>Game time at which anybody saw it last.</summary>
    public float visibleLastTime { get; set; }

    public void Initialize(NetworkingView view, Drawable? rendererObj)
    {
        (this.view, this.rendererObj) = (view, rendererObj);
        visibleLastTime = Networking.timestamp;
        Listen(() => Networking.onMessageRecived += NetworkingOnMessageRecived, () => Networking.onMessageRecived -= NetworkingOnMessageRecived);
    }

    protected override void Frame()
    {
        if (Networking.isMasterClient && (Clock.FrameCount + view.viewID) % checkVisibilityFrameRate == 0) // not all at once
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.TestVisibility, view.viewID);

        if (!isAsked)
            return;

        isAsked = false;
        currentVisibility = rendererObj is { IsSeen: true };
        Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.VisibilityChanged, view.viewID, currentVisibility);
    }

    private void NetworkingOnMessageRecived(int messageID, object? param2, object? param3, object? param4)
    {
        if (param2 is not int about || about != view.viewID)
            return;

        if (messageID == MultiplayerMessageType.TestVisibility)
            (visibilityCount, isAsked) = (0, true);
        else if (messageID == MultiplayerMessageType.VisibilityChanged && param3 is true)
            visibilityCount++;
    }
}
