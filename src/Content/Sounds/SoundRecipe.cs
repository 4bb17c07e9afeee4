using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds;

/// <summary>How one clip is made, or some that belong together. Nothing is made before it is asked for.</summary>
/// <param name="Make">Gives the clips in the order of their plans, each with its channels.</param>
internal sealed record SoundRecipe(string Name, IReadOnlyList<ClipPlan> Clips, Func<IEnumerable<double[][]>> Make)
{
    public bool IsMusic => Clips[0].Path.StartsWith("Music/");

    /// <summary>Makes all clips as 16-bit samples, channels in turn.</summary>
    public short[][] MakeAll() => [.. Make().Zip(Clips, (channels, plan) =>
        Mastering.Pack([.. channels.Select(channel => Mastering.Cut(channel, plan.Frames))]))];
}
