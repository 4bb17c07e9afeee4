using Kerbline.Engine.Sound;

namespace VirovovIror.Gameplay;

/// <summary>
/// The one place that makes the speed of the game's time, and its silence. Whoever wants the drive to rest or to go slowly says for how
/// long; the slowest wish that stands counts. Nobody takes a wish back: it ends with its condition or its owner, and touches no other. A
/// match goes on behind its pause: there only a flag says that the player is away.
/// </summary>
internal sealed class LevelPause(GameManager level)
{
    /// <summary>Real seconds from standing still to full speed after a rewind.</summary>
    private const float bulletTimeDuration = 3;

    private readonly List<Wish> wishes = [];
    private bool isHeld;
    private bool wasPaused;

    /// <summary>As it was made last. Pictures and tests may stop the clock itself meanwhile.</summary>
    private float speed = 1;

    /// <summary>Real seconds since a rewind; null: full speed.</summary>
    private float? bulletTime;

    public bool IsPaused => IsPausedBesides(null);

    /// <summary>Not only until 3-2-1 is over: a page is open or on its way, or time is being wound.</summary>
    public bool IsPausedForLong => IsPausedBesides(Core.UI.GetWindow<CountDownHUD>());

    /// <summary>Somebody else wishes it. Only a drive rests: while a level loads, and when it has ended, time goes on.</summary>
    public bool IsPausedBesides(object? owner)
    {
        if (level.GameState is not (GameState.WaitingForPlayer or GameState.Playing or GameState.CheckingContinue))
            return false;

        bool isPaused = isHeld;
        foreach (var wish in wishes)
            isPaused |= wish.Pace == null && wish.Owner != owner && wish.Stands;

        return isPaused;
    }

    /// <param name="pace">Null: it rests.</param>
    public void Add(object owner, Func<bool> isWished, Func<float>? pace)
    {
        wishes.Add(new Wish(owner, isWished, pace));
        Update();
    }

    /// <summary>The wish of whoever has no end to name.</summary>
    public void Hold(bool pause)
    {
        isHeld = pause;
        Update();
    }

    public void Silence(bool silent) => SoundOutput.Paused = silent;

    /// <summary>From standing still to full speed, or until the next pause.</summary>
    public void BeginBulletTime()
    {
        bulletTime = 0;
        Update();
    }

    /// <summary>The level begins anew: only who still wishes something now is heard.</summary>
    public void Reset()
    {
        Silence(false);
        bulletTime = null;
        Hold(false);
    }

    /// <summary>The level goes, and all wishes with it.</summary>
    public void Close()
    {
        Silence(false);
        Clock.Scale = 1;
    }

    /// <summary>At the end of each frame.</summary>
    public void Frame()
    {
        wishes.RemoveAll(static wish => !wish.Stands);
        if (!IsPaused)
            bulletTime = bulletTime + Clock.RealDelta is < bulletTimeDuration and var passed ? passed : null;

        Update();
    }

    private static bool IsMatch => GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;

    private void Update()
    {
        bool isPaused = IsPaused;
        if (isPaused && bulletTime > 0) // at 0 it is still the rewind that rests
            bulletTime = null;

        float slowest = isPaused && !IsMatch ? 0 : bulletTime / bulletTimeDuration ?? 1;
        foreach (var wish in wishes)
        {
            if (wish is { Pace: { } pace, Stands: true })
                slowest = Math.Min(slowest, pace());
        }

        if (speed != slowest)
            Clock.Scale = speed = slowest;

        if (wasPaused == isPaused)
            return;

        wasPaused = isPaused;
        level.onPauseChanged?.Invoke(isPaused);
        if (IsMatch)
            level.onMultiplayerPauseChanged?.Invoke(isPaused);
    }

    private readonly record struct Wish(object Owner, Func<bool> IsWished, Func<float>? Pace)
    {
        public bool Stands => Owner.Alive() != null && IsWished();
    }
}
