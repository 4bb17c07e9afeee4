namespace Velmorin.Audio.Config;

/// <summary>Where the clip of a recording comes from.</summary>
public static class SoundSource
{
    /// <summary>Loaded when it is wanted, or made by code.</summary>
    public const string Resources = "Resources";

    /// <summary>Read and decoded beside the game; it starts as soon as it is there.</summary>
    public const string StreamingAssets = "StreamingAssets";

    /// <summary>Of a pack that the game has loaded before.</summary>
    public const string AssetBundle = "AssetBundle";

    public static List<string> GetAllSources() => [Resources, StreamingAssets, AssetBundle];
}
