using System.Runtime.InteropServices;
using System.Threading;

namespace Kerbline.Content.Sounds;

/// <summary>
/// Keeps made sounds as files, so that they are made only once on each computer. From any thread: when two want the same sound, one
/// makes it and the other waits.
/// </summary>
/// <param name="folder">May be emptied at any time.</param>
internal sealed class SoundStore(string folder)
{
    /// <summary>A minute of music needs some 200 MB while it is made.</summary>
    private readonly SemaphoreSlim musicians = new(2);

    private readonly OrderedDictionary<SoundRecipe, Shelf> shelves =
        new(SoundCatalogue.Recipes.Select(recipe => KeyValuePair.Create(recipe, new Shelf())));

    /// <summary>One could not be written, so no more are in this run: the last room of a disk is for what the player earns.</summary>
    private volatile bool isFull;

    /// <summary>All there are, in the order in which a player needs them.</summary>
    public IReadOnlyCollection<SoundRecipe> Recipes => shelves.Keys;

    /// <summary>The samples of one clip, made now if need be.</summary>
    public short[] Fetch(SoundRecipe recipe, int clip)
    {
        lock (shelves[recipe])
            return Read(recipe, clip) ?? Make(recipe)[clip];
    }

    /// <summary>Makes the clips of a recipe, unless they are there.</summary>
    public void Prepare(SoundRecipe recipe)
    {
        lock (shelves[recipe])
        {
            if (!isFull && !IsKept(recipe))
                Make(recipe);
        }
    }

    public bool IsKept(SoundRecipe recipe)
    {
        var file = new FileInfo(PathOf(recipe));
        return file.Exists && file.Length == SizeOf(recipe.Clips);
    }

    private static long SizeOf(IEnumerable<ClipPlan> clips) =>
        clips.Sum(clip => (long)clip.Frames * clip.Channels * sizeof(short));

    private string PathOf(SoundRecipe recipe) => Path.Combine(folder, recipe.Name + ".pcm");

    private short[]? Read(SoundRecipe recipe, int clip)
    {
        // While the file could not be written, the clips stay as long as somebody plays one of them.
        if (shelves[recipe].Made.TryGetTarget(out short[][]? made))
            return made[clip];

        if (!IsKept(recipe))
            return null;

        try
        {
            using var file = File.OpenRead(PathOf(recipe));
            file.Position = SizeOf(recipe.Clips.Take(clip));
            short[] samples = new short[recipe.Clips[clip].Frames * recipe.Clips[clip].Channels];
            file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
            return samples;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The sound {recipe.Name} is made again, its file cannot be read: {error.Message}");
            return null;
        }
    }

    private short[][] Make(SoundRecipe recipe)
    {
        short[][] clips = MakeInTurn(recipe);
        if (isFull || !TryWrite(recipe, clips))
            shelves[recipe].Made.SetTarget(clips);

        return clips;
    }

    private short[][] MakeInTurn(SoundRecipe recipe)
    {
        if (!recipe.IsMusic)
            return recipe.MakeAll();

        musicians.Wait();
        try
        {
            return recipe.MakeAll();
        }
        finally
        {
            musicians.Release();
        }
    }

    private bool TryWrite(SoundRecipe recipe, short[][] clips)
    {
        string path = PathOf(recipe), unfinished = $"{path}.{Environment.ProcessId}.new";
        try
        {
            Write(path, unfinished, clips);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isFull = true;
            Log.Warning($"The sound {recipe.Name} and all further ones will be made again at the next start: {error.Message}");
            if (File.Exists(unfinished))
                File.Delete(unfinished);

            return false;
        }
    }

    /// <summary>Under a new name first: a file with the right name is always whole.</summary>
    private void Write(string path, string unfinished, short[][] clips)
    {
        Directory.CreateDirectory(folder);
        using (var file = File.Create(unfinished))
        {
            foreach (short[] clip in clips)
                file.Write(MemoryMarshal.AsBytes(clip.AsSpan()));
            file.Flush(flushToDisk: true);
        }

        Files.Replace(path, by: unfinished);
    }

    /// <summary>Its lock lets one at a time make the clips of a recipe.</summary>
    private sealed class Shelf
    {
        public WeakReference<short[][]> Made { get; } = new(null!);
    }
}
