using Kerbline.Engine.Physics;
using Velmorin.Hosting;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>
/// Moves the copy of something that another peer controls: base of players' cars, traffic and people. Now the body jumps to each state;
/// smooth motion takes its place in <see cref="SetPosition"/>.
/// </summary>
public class NetworkingViewController : Behaviour
{
    /// <summary>Set on the template.</summary>
    public NetworkingView view = null!;

    /// <summary>Null: that of the view.</summary>
    public Body? myRigidbody;

    /// <summary>It has heard enough to be shown where it really is.</summary>
    public bool PositionSynchronized
    {
        get;
        set
        {
            field = value;
            EachHandler.Call(ReceivedSyncData);
        }
    }

    public event Action? ReceivedSyncData;

    /// <summary>After a pause or a jump: what was on the way says nothing any more.</summary>
    public virtual void ClearBuffer() { }

    /// <summary>Moved by code wherever another peer controls it. Again after each change of the master.</summary>
    public void SetupRigidbody()
    {
        myRigidbody ??= view.myRigidbody;
        if (myRigidbody.Alive() is { } body)
            body.IsKinematic = !view.isControlledByMe;
    }

    protected override void Started()
    {
        SetupRigidbody();
        view.setPosition += SetPosition;
    }

    /// <param name="data">Used again by the view: copy what you keep.</param>
    protected virtual void SetPosition(NetworkObjectData data)
    {
        if (data.reciveTimestamp <= 0)
            return;

        myRigidbody.Alive()?.MoveTo(data.position, data.rotation);
        if (!PositionSynchronized)
            PositionSynchronized = true;
    }
}
