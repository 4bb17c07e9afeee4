namespace Velmorin.Networking;

public enum NetworkTargets
{
    Others = 0,

    /// <summary>The sender's own copy is handled inside the call.</summary>
    All = 1,
}
