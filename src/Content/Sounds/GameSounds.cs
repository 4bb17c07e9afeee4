using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Sound;

namespace Kerbline.Content.Sounds;

/// <summary>
/// All sounds and music. Code makes them: each when it is first heard, or all ahead by <see cref="Prepare"/>. They are kept in
/// the player's folder, so the second start has them at once.
/// </summary>
public static class GameSounds
{
    private const string folderMark = "sounds-";

    /// <summary>Over everything: a drive is about as loud as other games then, at -23 LUFS.</summary>
    private const float volume = 0.7f;

    private static readonly PerRun<SoundStore> store = new(() => new SoundStore(Folder));

    /// <summary>Makes every clip known to <see cref="Assets"/>, as "Sounds/…" and "Music/…", and sets how loud the game is. Takes no time.</summary>
    public static void Register()
    {
        SoundOutput.Volume = volume;
        var source = store.Value;
        foreach (var recipe in source.Recipes)
        {
            for (int i = 0; i < recipe.Clips.Count; i++)
            {
                int clip = i;
                var plan = recipe.Clips[i];
                Assets.Register(plan.Path, () => SoundClip.FromMaker(
                    Path.GetFileName(plan.Path), plan.Frames, () => source.Fetch(recipe, clip), plan.Channels, plan.Rate));
            }
        }

        foreach (var voice in EngineVoice.All)
        {
            RegisterEngine(voice, "pull");
            RegisterEngine(voice, "free");
        }
    }

    /// <summary>
    /// Makes what is missing, on half of the processor's cores and in the order in which a player needs it. Nobody has to wait
    /// for the end: a sound that is wanted earlier is made at once. Without a sound card there is nothing to do.
    /// </summary>
    public static Operation Prepare()
    {
        var progress = new Pending<bool>();
        var source = store.Value;
        SoundRecipe[] missing = SoundOutput.IsAudible ? [.. source.Recipes.Where(recipe => !source.IsKept(recipe))] : [];
        if (missing.Length == 0)
        {
            progress.Finish(true);
            return progress;
        }

        string present = Folder;
        int done = 0;
        Background.Run(cancel =>
        {
            RemoveOldVersions(present);
            var options = new ParallelOptions
            {
                CancellationToken = cancel,
                MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2)
            };
            var inOrder = Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering);
            Parallel.ForEach(inOrder, options, recipe =>
            {
                PrepareQuietly(source, recipe);
                float share = Interlocked.Increment(ref done) / (float)missing.Length;
                MainThread.Post(() => progress.Report(share));
            });
            return true;
        }).Done += work =>
        {
            if (work.Error == null)
                progress.Finish(true);
            else
                progress.Fail(work.Error);
        };
        return progress;
    }

    /// <summary>Its loops at all speeds as one clip.</summary>
    private static void RegisterEngine(EngineVoice voice, string load)
    {
        string name = $"{voice.Name}_{load}";
        Assets.Register($"Sounds/{name}", () => SoundClip.FromMachine(name, [.. Enumerable.Range(0, EngineVoice.Speeds)
            .Select(speed => (voice.PitchAt(voice.HeardAt(speed)), Assets.Load<SoundClip>(voice.PathOf(load, speed))!))]));
    }

    private static string Folder => Path.Combine(Files.CacheFolder, folderMark + Version);

    /// <summary>Follows from the code that makes the sounds: whoever changes it gets new ones.</summary>
    private static string Version
    {
        get
        {
            string code = typeof(GameSounds).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
                .First(data => data.Key == "SoundCode").Value!;
            return Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(code)))[..12];
        }
    }

    /// <summary>The game itself goes first.</summary>
    private static void PrepareQuietly(SoundStore source, SoundRecipe recipe)
    {
        var worker = Thread.CurrentThread;
        var usual = worker.Priority;
        worker.Priority = ThreadPriority.BelowNormal;
        try
        {
            source.Prepare(recipe);
        }
        finally
        {
            worker.Priority = usual;
        }
    }

    private static void RemoveOldVersions(string present)
    {
        string parent = Path.GetDirectoryName(present)!;
        if (!Directory.Exists(parent))
            return;

        foreach (string folder in Directory.GetDirectories(parent, folderMark + "*"))
        {
            try
            {
                if (folder != present)
                    Directory.Delete(folder, recursive: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Old sounds stay where they are: {error.Message}");
            }
        }
    }
}
