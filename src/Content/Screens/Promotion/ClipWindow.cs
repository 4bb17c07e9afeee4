using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Sound;
using Kerbline.Plugins.Outside;
using Velmorin.Audio;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using Velmorin.UI.Internal;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>
/// Plays one clip, over the game that waits. However it goes away, whoever asked for it hears exactly once how it ended. Coins are paid as
/// soon as they are earned, not when the player collects them.
/// </summary>
public sealed class ClipWindow : ModalWindow
{
    public const string WindowKey = "Clip";

    /// <summary>Seconds.</summary>
    public const float Length = 20;

    private const string music = "Music/radio_ring_road";

    private OwnThing? shown;
    private Action<AdvertNews>? waiting;
    private Speaker? speaker;
    private float time;
    private int coins;
    private bool isSilent;

    /// <summary>The same picture stands still at the end and pays. Otherwise the player goes back at once.</summary>
    private bool hasReward;

    public ClipPicture picture = null!;
    public Area words = null!;
    public Label thing = null!;
    public Label line = null!;

    // While it plays
    public SceneObject clip = null!;
    public Label seconds = null!;
    public ProgressBar way = null!;
    public PrizeRing ring = null!;
    public PlateButton sound = null!;

    // At its end
    public SceneObject reward = null!;
    public DisplayItemCount owned = null!;
    public Coin coin = null!;
    public Label sum = null!;
    public Label left = null!;
    public SceneObject look = null!;
    public PlateButton collect = null!;

    public override int RenderLayer => ActivityWindow.RenderingLayer + 1;

    private bool IsPlaying => clip.Active;

    /// <param name="promoted">What it is about.</param>
    /// <param name="worth">Coins.</param>
    /// <param name="paysHere">Whether it shows the payment.</param>
    /// <param name="end">Completed, Left or ShowFailed. Never inside the call.</param>
    internal void Play(OwnThing promoted, int worth, bool paysHere, Action<AdvertNews> end)
    {
        if (!IsHidden)
        {
            // The last one still tells what it has paid.
            MainThread.Post(() => end(AdvertNews.ShowFailed));
            return;
        }

        (waiting, hasReward) = (end, paysHere);
        Begin(promoted, worth);
        var args = new ShowCallArgs { SkipQueue = true };
        args.FailCallback += () => MainThread.Post(() => Tell(AdvertNews.ShowFailed));
        Show(args);
    }

    /// <summary>For pictures.</summary>
    internal void ShowSample(float at)
    {
        Begin(OwnThing.All.First(known => known.WidePicture != null), 50);
        time = at;
        Present();
        if (at >= Length)
            Pay();
    }

    [Callable]
    public void SwitchSound()
    {
        isSilent = !isSilent;
        speaker.Alive()?.Muted = isSilent;
        sound.icon!.Icon = isSilent ? Icons.SoundOff : Icons.Sound;
    }

    [Callable]
    public void Leave() => Hide(new HideCallArgs { SkipQueue = true });

    [Callable]
    public void LookAtIt()
    {
        Leave();
        shown?.Open();
    }

    protected override void Frame()
    {
        if (!IsEnabled)
            return;

        if (Shortcut.Back.WentDown)
        {
            Leave();
            return;
        }

        if (!IsPlaying)
            return;

        time += Clock.RealDelta;
        Present();
        if (time < Length)
            return;

        if (hasReward)
            Pay();
        else
            Leave();
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (Assets.Load<SoundClip>(music) is not { } tune)
            return;

        // The game's own sounds are silent for as long as it waits; this one is not one of them.
        speaker = new SceneObject("Clip music").Add<Speaker>(made => (made.Clip, made.IgnoresPause, made.Muted) = (tune, true, isSilent));
        speaker.Volume = Core.Audio.IsMuted() || Core.Audio.IsMuted(AudioType.Music) ? 0 : Core.Audio.GetVolume() * Core.Audio.GetVolume(AudioType.Music);
        speaker.Play();
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        World.Destroy(speaker.Alive()?.Object);
    }

    /// <summary>Only now: whatever comes next is not covered by it.</summary>
    protected override void OnHidden()
    {
        base.OnHidden();
        Tell(time >= Length ? AdvertNews.Completed : AdvertNews.Left);
    }

    private void Begin(OwnThing promoted, int worth)
    {
        (shown, coins, time) = (promoted, worth, 0);
        picture.Show(promoted);
        thing.SetText(promoted.Name);
        line.SetText(promoted.Line);
        ring.Coins = worth;
        (clip.Active, reward.Active) = (true, false);
        words.Position = Vector2.Zero;
        firstControl = sound;
        Present();
    }

    private void Present()
    {
        picture.Time = Math.Min(time, Length);
        way.Share = time / Length;
        ring.Left = 1 - time / Length;
        seconds.SetText("clipSeconds", $"{MathF.Ceiling(Math.Max(Length - time, 0)):0}");
    }

    private void Pay()
    {
        const float up = 68; // room for the buttons
        owned.animate = false;
        owned.Count = Core.Store.GetCurrencyCount();
        (clip.Active, reward.Active, owned.animate) = (false, true, true);
        words.Position = new Vector2(0, up);
        sum.SetTextDirectly($"+{coins}");
        look.Active = OwnThing.CanBeOpened;
        firstControl = collect;
        InterfaceInput.Current?.Focused = collect.Object;
        ScreenSounds.Play("goldReward");
        Tell(AdvertNews.Completed);
        owned.Count = Core.Store.GetCurrencyCount();
        int more = PMFreePointsEarning.LeftToday(AdvertPlaces.FreeCoins);
        left.Object.Active = more >= 0; // else as many as he likes
        left.SetText("clipLeft", $"{more}");
        RunTask(Fly());

        IEnumerator<Wait> Fly()
        {
            yield return Wait.EndOfFrame; // until then nothing has its place
            CoinFlight.Start(Area, coin.Area, owned.Area, coins);
        }
    }

    private void Tell(AdvertNews end)
    {
        var asker = waiting;
        waiting = null;
        asker?.Invoke(end);
    }
}
