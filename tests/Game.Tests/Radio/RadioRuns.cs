using System.Net;
using System.Net.Sockets;
using Kerbline.Game.Tests.Levels;
using PM;
using Velmorin.Advertisements;
using Velmorin.Audio;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Radio;
using Network = Velmorin.Networking.Networking;

namespace Kerbline.Game.Tests.Radio;

/// <summary>Two stations of the game, one that nobody can reach and one that never says anything, in a running level.</summary>
public sealed class RadioRuns : IDisposable
{
    private readonly LevelRun run = new();
    private readonly Clips clips = new();
    private readonly TcpListener mute = new(IPAddress.Loopback, 0);
    private readonly RadioScript radio;

    public RadioRuns()
    {
        Core.Adverts = clips;
        mute.Start();
        VPlayer.Instance.Initialize(
        [
            new Playlist(0, "First", new Song("One", "Band", "song"), new Song("Two", "Band", "song")),
            new Playlist(1, "Second", new Song("Three", "", "song")),
            new Playlist(100, "Gone", new Song("Gone", "", "http://127.0.0.1:1/live")),
            new Playlist(101, "Mute", new Song("Mute", "", $"http://{mute.LocalEndpoint}/live"))
        ]);
        LevelRun.Choose("level01");
        LevelLoader.LoadLevel();
        run.Host.Step(2);
        run.WaitFor(GameState.Playing);
        radio = new SceneObject("Radio").Add<RadioScript>();
        radio.DoInit();
        run.Level.OnLevelLoaded();
    }

    public void Dispose()
    {
        run.Dispose();
        mute.Dispose();
    }

    [Fact]
    public void ItPlaysByItselfUnlessThePlayerHasSwitchedItOff()
    {
        Assert.Equal(RadioState.Loading, radio.MyState);
        run.Host.Step(3);
        Assert.Equal(RadioState.Playing, radio.MyState);

        radio.StopButton();
        Assert.Equal((RadioState.Initialized, false), (radio.MyState, PropertyKeys.IsRadioPlaying.Value));
        run.Level.OnLevelLoaded();
        run.Host.Step(3);
        Assert.Equal(RadioState.Initialized, radio.MyState);
        radio.StopButton();
        run.Host.Step(3);
        Assert.Equal((RadioState.Playing, true), (radio.MyState, PropertyKeys.IsRadioPlaying.Value));
    }

    [Fact]
    public void SongsFollowEachOther()
    {
        var heard = new List<string>();
        VPlayer.Instance.PlaybackStartedEvent += (title, _) => heard.Add(title);
        Assert.True(run.Host.StepUntil(() => heard.Count == 3, limit: 10));
        Assert.Equal(["One", "Two", "One"], heard);
        radio.PlayButton();
        run.Host.Step(3);
        Assert.Equal("Two", heard[^1]);
    }

    [Fact]
    public void AnAdvertIsToldAsOneAndLeadsOnToTheMusic()
    {
        var heard = new List<string>();
        VPlayer.Instance.PlaybackStartedEvent += (title, _) => heard.Add(title);
        VPlayer.Instance.AdStartedEvent += () => heard.Add("advert");
        VPlayer.Instance.AdFinishedEvent += () => heard.Add("over");
        VPlayer.Instance.ChangePlaylist(new Playlist(2, "Third", new Song("One", "Band", "song")) { Advert = new Song("", "", "song") });
        Assert.True(run.Host.StepUntil(() => heard.Count == 4, limit: 20));
        Assert.Equal(RadioState.Playing, radio.MyState);
        VPlayer.Instance.Pause();
        run.Host.StepSeconds(3);
        VPlayer.Instance.Play();
        Assert.True(run.Host.StepUntil(() => heard.Count == 7, limit: 10));
        Assert.Equal(["One", "One", "One", "advert", "advert", "over", "One"], heard);
    }

    [Fact]
    public void AStationThatIsNotThereIsToldAndTheFirstOnePlaysAgain()
    {
        run.Host.Step(3);
        radio.ChangePlaylistButton(2, MakeButton());
        for (int i = 0; i < 800 && radio.MyState != RadioState.Uninitialized; i++)
        {
            System.Threading.Thread.Sleep(10); // the network knows nothing of the time of this run
            run.Host.Step();
        }

        Assert.True(VPlayer.Instance.Playlists![2].IsSilent);
        ((TestFinish)run.Level.FinishMonitor!).Win();
        run.Host.StepSeconds(5);
        Assert.Equal(RadioState.Uninitialized, radio.MyState); // the result has music of its own
        run.Level.OnLevelLoaded();
        Assert.True(run.Host.StepUntil(() => radio.MyState == RadioState.Playing, limit: 5));
        Assert.Equal("First", VPlayer.Instance.CurrentPlaylist!.title);
    }

    /// <summary>As many do with whoever has paused for a while.</summary>
    [Fact]
    public void AStationThatDropsItsListenerIsCalledAgain()
    {
        using var live = new TcpListener(IPAddress.Loopback, 0);
        live.Start();
        var heard = new List<string>();
        VPlayer.Instance.PlaybackStartedEvent += (title, _) => heard.Add(title);
        VPlayer.Instance.ChangePlaylist(new Playlist(102, "Live", new Song("Live", "", $"http://{live.LocalEndpoint}/")));
        for (int i = 0; i < 3000 && heard.Count < 2; i++)
        {
            if (live.Pending())
                Serve();

            System.Threading.Thread.Sleep(1);
            run.Host.Step();
        }

        Assert.Equal(["Live", "Live"], heard);

        void Serve()
        {
            using var listener = live.AcceptTcpClient().GetStream();
            _ = listener.Read(new byte[4096]);
            listener.Write("HTTP/1.0 200 OK\r\nContent-Type: audio/mpeg\r\n\r\n"u8);
            byte[] silence = new byte[417]; // a 38th of a second
            (silence[0], silence[1], silence[2]) = (0xFF, 0xFB, 0x90);
            for (int i = 0; i < 38 * 11; i++)
                listener.Write(silence);
        }
    }

    [Fact]
    public void AStationThatNeverBeginsIsGivenUpAndTheListMarksTheFirstOne()
    {
        var panel = new SceneObject("Stations").Add<RadioPlaylistPanel>();
        radio._radioPlaylistPanel = panel;
        panel._playlistButtons = [.. VPlayer.Instance.Playlists!.Select(_ => MakeButton())];
        panel.Init(radio);
        run.Host.Step(3);
        panel._playlistButtons[3].ChangePlaylist();
        Assert.True(run.Host.StepUntil(() => radio.MyState == RadioState.Playing, limit: 35));
        Assert.Equal([true, false, false, false], panel._playlistButtons.Select(button => button.currentMark.Active));
        Assert.Equal([false, false, false, true], panel._playlistButtons.Select(button => button.silentMark.Active));
        Assert.Equal(101, Core.Data.GetProperty("radioStation", 0, Velmorin.Data.Preferences.Persistence.LocalName).Value); // it is tried again the next time
    }

    /// <summary>The list stands while it does.</summary>
    [Fact]
    public void AStationThatAnswersAgainIsNoLongerCalledSilent()
    {
        var panel = new SceneObject("Stations").Add<RadioPlaylistPanel>();
        radio._radioPlaylistPanel = panel;
        panel._playlistButtons = [.. VPlayer.Instance.Playlists!.Select(_ => MakeButton())];
        VPlayer.Instance.Playlists![1].IsSilent = true;
        panel.Init(radio);
        Assert.True(panel._playlistButtons[1].silentMark.Active);
        run.Host.Step(3);
        panel._playlistButtons[1].ChangePlaylist();
        run.Host.Step(3);
        Assert.Equal((RadioState.Playing, false), (radio.MyState, panel._playlistButtons[1].silentMark.Active));
    }

    [Fact]
    public void MutedMusicSwitchesItOff()
    {
        run.Host.Step(3);
        Core.Audio.SetMute(true, AudioType.Music);
        run.Host.Step(3);
        Core.Audio.SetMute(false, AudioType.Music);
        run.Host.Step(3);
        Assert.Equal((RadioState.Initialized, false), (radio.MyState, PropertyKeys.IsRadioPlaying.Value));

        // Whoever wants it back then is asked about his music first.
        Core.Audio.SetMute(true, AudioType.Music);
        radio.StopButton();
        Assert.Equal(RadioState.Initialized, radio.MyState);
        Core.Audio.SetMute(false, AudioType.Music);
        run.Host.Step(3);
        Assert.Equal(RadioState.Playing, radio.MyState);

        // At the end of a level it rests anyway.
        ((TestFinish)run.Level.FinishMonitor!).Win();
        Assert.True(run.Host.StepUntil(() => radio.MyState == RadioState.Paused, limit: 10));
        Core.Audio.SetMute(true, AudioType.Music);
        run.Level.OnLevelLoaded();
        run.Host.Step(3);
        Assert.Equal(RadioState.Initialized, radio.MyState);
        run.Level.OnEndGameAnimationStarted();
        Core.Audio.SetMute(false, AudioType.Music);
        run.Host.Step(3);
        Assert.Equal(RadioState.Paused, radio.MyState);
        run.Level.OnLevelLoaded();
        run.Host.Step(3);
        Assert.Equal(RadioState.Playing, radio.MyState);
    }

    [Fact]
    public void AClipPausesItButNeverBringsItBackBeforeTheNextLevel()
    {
        run.Host.Step(3);
        clips.Begin();
        Assert.Equal(RadioState.Paused, radio.MyState);
        clips.End();
        clips.Begin(); // one after the other
        run.Host.Step(3);
        Assert.Equal(RadioState.Paused, radio.MyState);
        clips.End();
        run.Host.Step(3);
        Assert.Equal(RadioState.Playing, radio.MyState);

        ((TestFinish)run.Level.FinishMonitor!).Win();
        Assert.True(run.Host.StepUntil(() => radio.MyState == RadioState.Paused, limit: 10));
        clips.Begin();
        clips.End();
        run.Host.Step(3);
        Assert.Equal(RadioState.Paused, radio.MyState);
        run.Level.OnLevelLoaded();
        run.Host.Step(3);
        Assert.Equal(RadioState.Playing, radio.MyState);
    }

    [Fact]
    public void NothingSoundsAfterALostConnectionUntilTheNextLevel()
    {
        Connectors.Register();
        Network.ConnectUsingPhoton("app", "name", "1");
        Assert.True(run.Host.StepUntil(() => Network.connectionState == ConnectionStatus.InRoom, limit: 1));
        Assert.Equal(RadioState.Playing, radio.MyState);
        Network.Disconect("lost", isSilent: false);
        clips.Begin();
        clips.End();
        run.Host.StepSeconds(3);
        Assert.Equal((RadioState.Uninitialized, true), (radio.MyState, radio.ButtonsAreBlocked));
        run.Level.OnLevelLoaded();
        run.Host.Step(3);
        Assert.Equal(RadioState.Playing, radio.MyState);
    }

    [Theory]
    [InlineData(119, 90)]
    [InlineData(250, 200)]
    [InlineData(1500, 1200)]
    public void ReportsKnowTheTimeOnlyRoughly(int seconds, int told) => Assert.Equal(told, RadioTracking.Rounded(seconds));

    private static RadioPlaylist MakeButton() => new SceneObject("Station").Add<RadioPlaylist>(button =>
        (button.myLabel, button.currentMark, button.silentMark) = (button.Object.Add<Label>(), new SceneObject("Current") { Active = false }, new SceneObject("Silent")));

    /// <summary>A clip that plays for as long as the test wants.</summary>
    private sealed class Clips : QuietAdverts, IVideos
    {
        private event Action<string>? Begun;

        private event Action<string>? Ended;

        event Action<string>? IVideos.PlaybackWillStart { add => Begun += value; remove => Begun -= value; }

        event Action<string>? IVideos.PlaybackFinished { add => Ended += value; remove => Ended -= value; }

        public void Begin() => Begun?.Invoke("clip");

        public void End() => Ended?.Invoke("clip");
    }
}
