using System.Threading.Tasks;
using Kerbline.Content.Sounds;
using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Tests.Sounds;

/// <summary>Nobody listens to the sounds when the code changes, so they are measured: all of them.</summary>
public class CatalogueTests
{
    [Fact]
    public void NoSoundHasAFault()
    {
        var options = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        var faults = new List<string>();
        Parallel.ForEach(SoundCatalogue.Recipes, options, recipe =>
        {
            short[][] clips = recipe.MakeAll();
            var found = recipe.Clips.Zip(clips).SelectMany(clip => FaultsOf(clip.First, clip.Second)).ToArray();
            lock (faults)
                faults.AddRange(found);
        });

        Assert.True(faults.Count == 0, string.Join('\n', faults.Order()));
    }

    [Fact]
    public void NamesAreUnique()
    {
        var recipes = SoundCatalogue.Recipes;
        string[] paths = [.. recipes.SelectMany(recipe => recipe.Clips).Select(clip => clip.Path)];
        Assert.Equal(paths.Length, paths.Distinct().Count());
        Assert.Equal(recipes.Count, recipes.Select(recipe => recipe.Name).Distinct().Count());
    }

    private static IEnumerable<string> FaultsOf(ClipPlan plan, short[] samples)
    {
        if (samples.Length != plan.Frames * plan.Channels)
            yield return $"{plan.Path} has {samples.Length / plan.Channels} frames in place of {plan.Frames}";

        double[][] channels = new double[plan.Channels][];
        for (int channel = 0; channel < plan.Channels; channel++)
        {
            double[] side = channels[channel] =
                [.. Enumerable.Range(0, plan.Frames).Select(i => samples[i * plan.Channels + channel] / (double)short.MaxValue)];
            double peak = side.Max(Math.Abs);
            if (peak > 0.892)
                yield return $"{plan.Path} has a peak above -1 dB";
            if (Math.Abs(side.Average()) > 0.002)
                yield return $"{plan.Path} has a direct current of {side.Average():F4}";
            if (plan.Loops && !IsSeamless(side))
                yield return $"{plan.Path} clicks where it begins anew";
            if (!plan.Loops && Math.Max(Math.Abs(side[0]), Math.Abs(side[^1])) > 0.003)
                yield return $"{plan.Path} is cut off";
        }

        // What players hear in the course of a drive lies within some 30 dB; a skid is played at a tenth of its volume.
        double loudness = plan.Loops ? Loudness.Average(channels) : Loudness.Strongest(channels);
        if (loudness is < -41 or > -8)
            yield return $"{plan.Path} has a loudness of {loudness:F1} LUFS";
    }

    /// <summary>Value and slope change no more at the joint than anywhere else.</summary>
    private static bool IsSeamless(double[] side)
    {
        double step = 0, bend = 0;
        for (int i = 2; i < side.Length; i++)
        {
            step = Math.Max(step, Math.Abs(side[i] - side[i - 1]));
            bend = Math.Max(bend, Math.Abs(side[i] - 2 * side[i - 1] + side[i - 2]));
        }

        return Math.Abs(side[0] - side[^1]) <= 1.01 * step && Math.Abs(side[1] - 2 * side[0] + side[^1]) <= 1.01 * bend;
    }
}
