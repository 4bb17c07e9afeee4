namespace GameStateRecording;

/// <summary>What is remembered of a thing that can be pushed away.</summary>
public sealed class RigidbodyState(int size) : IObjectState
{
    public readonly RigidbodyStateRecord[] records = [.. Enumerable.Range(0, size).Select(_ => new RigidbodyStateRecord())];
}
