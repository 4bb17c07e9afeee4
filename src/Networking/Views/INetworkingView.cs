using Kerbline.Engine.Physics;

namespace Velmorin.Networking;

/// <summary>What makes an object the same one for all players.</summary>
public interface INetworkingView
{
    /// <summary>Owner times 1000 plus a running number; -1 without a connection.</summary>
    int viewID { get; }

    /// <summary>-1 without a connection.</summary>
    int ownerID { get; }

    bool isMine { get; }

    /// <summary>It belongs to the room; the master has it.</summary>
    bool isScene { get; }

    /// <summary>This program moves it, all others follow.</summary>
    bool isControlledByMe { get; }

    SyncMode syncMode { get; set; }

    float rigidbodyForwardPrediction { get; set; }

    Body? myRigidbody { get; set; }

    CalculatePhysics? calculatePhysics { get; set; }

    /// <summary>
    /// In each physics step, on the peers that follow: the state to take now. The record is used again, so copy what you keep.
    /// </summary>
    event Action<NetworkObjectData>? setPosition;

    /// <summary>This player has become the master, and the object is the room's.</summary>
    event Action? gainControll;
}
