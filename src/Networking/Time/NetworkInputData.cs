namespace Velmorin.Networking;

/// <summary>What a player does with his controls; each game has its own kind. Only its number and its time travel.</summary>
public abstract class NetworkInputData
{
    /// <summary>Seconds of game time at which it takes effect, everywhere.</summary>
    public float executeTimestamp;

    public abstract int GetCompressedInput();

    public abstract void DecompresInput(int compressedInput);
}

/// <summary>Makes an empty one.</summary>
public delegate NetworkInputData CreateInputInstance();
