using System.Threading;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Sounds;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;
using Velmorin.Audio;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Sounds;

public class GameSoundsTests
{
    [Fact]
    public void SoundsAreMadeOnceForEachPlayer()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;
        try
        {
            float[] first = Hear(folder);
            string file = Directory.GetFiles(folder, "button_click.pcm", SearchOption.AllDirectories).Single();
            var written = File.GetLastWriteTimeUtc(file);
            Assert.Equal(first, Hear(folder));
            Assert.Equal(written, File.GetLastWriteTimeUtc(file));

            File.WriteAllBytes(file, [1, 2, 3]);
            Assert.Equal(first, Hear(folder));
            Assert.True(new FileInfo(file).Length > 3);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void ARunInSilenceMakesNothing()
    {
        using var game = new HeadlessHost();
        GameSounds.Register();
        Assert.True(GameSounds.Prepare().IsDone);
        var music = Assets.Load<SoundClip>("Music/menu_music");
        Assert.Equal(106.67f, music!.Length, 2);
        var speaker = new SceneObject("Radio").Add<Speaker>(speaker => speaker.Clip = music);
        speaker.Play();
        game.StepSeconds(1);
        Assert.Equal(1, speaker.Time, 1);
        Assert.False(Directory.Exists(Files.CacheFolder));
    }

    [Fact]
    public void WindowsThatOpenTogetherAreNoLouderThanOne()
    {
        using var game = new GameRun();
        for (int i = 0; i < 3; i++)
            ScreenSounds.Play(ScreenSounds.WindowOpens);

        game.Host.Step();
        Assert.Single(World.FindAll<Speaker>(), speaker => speaker.IsPlaying);
        ScreenSounds.Play(ScreenSounds.WindowOpens);
        Assert.Equal(2, World.FindAll<Speaker>().Count(speaker => speaker.IsPlaying));
    }

    [Fact]
    public void WhoWantsSoundsOnlyOnTheWayHearsTheTown()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Car/level01" }) });
        Assert.True(game.StepUntil(() => Core.IsInitialized, limit: 10));
        foreach (bool isMuted in (bool[])[true, false])
        {
            Core.Audio.SetMute(isMuted, AudioType.Sfx);
            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
            Assert.Equal(!isMuted, World.FindAll<Speaker>().Any(speaker => speaker is { IsPlaying: true, Clip.Name: "town_day" }));
        }
    }

    /// <summary>He has no belt on, and the road is wet.</summary>
    [Fact]
    public void TheCarIsSilentWhileTheDriveRests()
    {
        using var run = new DrivenLevel("Halvesk_Night/level02");
        RainSystem.Instance!.StartRain(20);
        DriverSwitches.Engine();
        (PlayerInput.Instance.UseRemote, PlayerInput.Instance.remoteThrottle) = (true, 1);
        foreach (bool rests in (bool[])[false, true, false])
        {
            GameManager.Instance!.PauseLevel(rests, false);
            run.Game.StepSeconds(4);
            string[] heard = ["reverse_beeper", "roll_wet"];
            Assert.Equal(rests ? 0 : heard.Length, heard.Count(clip => World.FindAll<Speaker>().Any(speaker => speaker.IsPlaying && speaker.Clip?.Name == clip)));
        }
    }

    /// <summary>One at a time may make a sound; the others get the same.</summary>
    [Fact]
    public void ManyMayWantTheSameSound()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;
        try
        {
            var store = new SoundStore(folder);
            var recipe = store.Recipes.Single(recipe => recipe.Name == "kerb");
            short[][] found = new short[4][];
            Thread[] players = [.. Enumerable.Range(0, 4).Select(i => new Thread(() => found[i] = store.Fetch(recipe, 0)))];
            Array.ForEach(players, player => player.Start());
            Array.ForEach(players, player => player.Join());
            Assert.All(found, samples => Assert.Equal(found[0], samples));
            Assert.True(store.IsKept(recipe));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>The last room of a full disk is for what the player earns. Here a folder is in the way.</summary>
    [Fact]
    public void AfterASoundThatCannotBeKeptNoMoreAre()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "toggle_on.pcm"));
            var store = new SoundStore(folder);
            foreach (string name in (string[])["toggle_on", "toggle_off"])
                Assert.NotEmpty(store.Fetch(store.Recipes.Single(recipe => recipe.Name == name), 0));

            Assert.Empty(Directory.GetFiles(folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static float[] Hear(string folder)
    {
        using var game = new HeadlessHost(new HostOptions { UserFolder = folder });
        GameSounds.Register();
        var click = Assets.Load<SoundClip>("Sounds/button_click");
        new SceneObject("Button").Add<Speaker>(speaker => speaker.Clip = click).Play();
        float[] heard = new float[12000];
        SoundOutput.Render(heard);
        Assert.InRange(heard.Max(), 0.1f, 0.3f);
        Assert.Empty(game.Errors);
        return heard;
    }
}
