namespace Velmorin.Networking;

public enum SyncMode
{
    None = 0,
    PositionRotation = 1,

    /// <summary>With speeds; the way of all vehicles.</summary>
    RigidbodyPrediction = 2,

    /// <summary>Everybody simulates it on from the last known state.</summary>
    SimulatedPhysicsPredition = 3,
}
