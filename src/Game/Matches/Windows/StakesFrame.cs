using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace OBRIN;

/// <summary>
/// Both stakes and the pot: three counters between which the money runs. Into the pot when an opponent was found, out of it to the
/// winner in the end.
/// </summary>
public class StakesFrame : Element
{
    private const float closeEnough = 0.015f; // opacity

    public enum Stake
    {
        Player = 0,
        Opponents = 1,
        Combined = 2,
    }

    public ElementGroup? playersStakeEffect;
    public ElementGroup? opponentsStakeEffect;
    public ElementGroup? combinedStakeEffect;

    // Between them the money flies.
    public Area playersStakeImageTransform = null!;
    public Area opponentsStakeImageTransform = null!;
    public Area combinedStakeImageTransform = null!;
    public Label playersStake = null!;
    public Label opponentsStake = null!;
    public Label combinedStake = null!;

    /// <summary>Seconds between two numbers.</summary>
    public float counterStep = 0.05f;

    /// <summary>Seconds that counting takes.</summary>
    public float animationTime = 1;
    public int stakeAmount;

    /// <summary>Share of the pot that nobody gets.</summary>
    public float tax;
    public float durationAlpha = 10;

    // Seconds.
    public float durationCashAnim = 0.5f;
    public float delayCashAnim = 0.08f;
    public float delayCashInAnim = 0.5f;
    public float delayWinAnim = 1;

    /// <summary>Money flies, and counters pulse.</summary>
    public bool newAnimation = true;
    public PictureWidget? combinedStakeImage;

    // Active while money comes or goes.
    public SceneObject? pulsarPlayers;
    public SceneObject? pulsarOpponents;
    public SceneObject? pulsarCombined;

    /// <summary>One flying piece, with a <see cref="CashAnimator"/>.</summary>
    public SceneObject? moneyPrefab;

    private readonly FrameTask?[] fades = new FrameTask?[3];
    private FrameTask? cashAnimationLeft;
    private FrameTask? cashAnimationRight;
    private FrameTask? counting;
    private Action? animationFinishedCallback;

    private static DrawingOpponentWindowControl? Window => ScreenControl.GetWindow<DrawingOpponentWindowControl>();

    public virtual void Show() => Object.Active = true;

    public virtual void Hide()
    {
        StopMoney();
        Object.Active = false;
    }

    public virtual void HideAllStake()
    {
        foreach (var group in new[] { playersStakeEffect, opponentsStakeEffect, combinedStakeEffect })
            group?.Opacity = 0;
    }

    /// <param name="lvl">Of the stake, from 0; the larger, the larger the picture of the pot.</param>
    public virtual void SetStakeFrame(int lvl)
    {
        if (combinedStakeImage != null && ResourcesManager.softCurrencyPictures is { Count: > 0 } pictures)
            combinedStakeImage.Picture = pictures[Math.Min(lvl, pictures.Count - 1)];
    }

    public virtual void ShowPrizeAmount() => Write(combinedStake, 2 * stakeAmount);

    public void PlayStakeAlphaAnimation(Stake stake, ElementGroup? group, bool show)
    {
        if (group == null || !Enum.IsDefined(stake))
            return;

        fades[(int)stake]?.Stop();
        fades[(int)stake] = Core.BehaviourHost.StartTask(Fade(group, show ? 1 : 0));
    }

    public virtual void ShowCashInAnimation(int stakeAmount, float tax)
    {
        (this.stakeAmount, this.tax) = (stakeAmount, tax);
        Show();
        Write(playersStake, stakeAmount);
        Write(opponentsStake, stakeAmount);
        Write(combinedStake, 0);
        PlayStakeAlphaAnimation(Stake.Player, playersStakeEffect, true);
        PlayStakeAlphaAnimation(Stake.Opponents, opponentsStakeEffect, true);
        PlayStakeAlphaAnimation(Stake.Combined, combinedStakeEffect, true);
        Count(CashIn());
    }

    /// <param name="callback">Told once, when all is paid out.</param>
    public virtual void ShowWinAnimation(EloWinner winner, Action? callback)
    {
        animationFinishedCallback = callback;
        Show();
        Write(playersStake, 0);
        Write(opponentsStake, 0);
        ShowPrizeAmount();
        Count(PayOut(winner));
    }

    protected override void Destroyed()
    {
        StopMoney();
        counting?.Stop();
    }

    private void Count(IEnumerator<Wait> routine)
    {
        counting?.Stop();
        StopMoney();
        counting = Core.BehaviourHost.StartTask(routine);
    }

    private IEnumerator<Wait> CashIn()
    {
        Window?.OpponentCashInEffect();
        yield return Wait.RealSeconds(delayCashInAnim);
        Window?.CashBlendEffect();
        Stream(ref cashAnimationLeft, playersStakeImageTransform, combinedStakeImageTransform, durationCashAnim, -1);
        Stream(ref cashAnimationRight, opponentsStakeImageTransform, combinedStakeImageTransform, durationCashAnim, -1);
        Pulse(pulsarCombined);
        for (float elapsed = 0; elapsed < animationTime;)
        {
            yield return Wait.RealSeconds(counterStep);
            float share = Math.Min(1, (elapsed += counterStep) / animationTime);
            Write(playersStake, (1 - share) * stakeAmount);
            Write(opponentsStake, (1 - share) * stakeAmount);
            Write(combinedStake, share * 2 * stakeAmount);
        }

        PlayStakeAlphaAnimation(Stake.Player, playersStakeEffect, false);
        PlayStakeAlphaAnimation(Stake.Opponents, opponentsStakeEffect, false);
        StopMoney();
    }

    private IEnumerator<Wait> PayOut(EloWinner winner)
    {
        Window?.HideWinEffect();
        yield return Wait.RealSeconds(delayWinAnim);
        float own = ShareOf(winner, EloWinner.Player, BettingBoosts.betSafetyBoost);
        float other = ShareOf(winner, EloWinner.Opponent, BettingBoosts.opponentBetSafetyBoost);
        if (winner == EloWinner.Draw)
            Window?.CashUnblendEffect();
        else if (winner == EloWinner.Player)
            Window?.PlayerWinEffect();
        else
            Window?.OpponentWinEffect();

        if (own > 0)
        {
            PlayStakeAlphaAnimation(Stake.Player, playersStakeEffect, true);
            Stream(ref cashAnimationLeft, combinedStakeImageTransform, playersStakeImageTransform, FlightOf(winner, EloWinner.Opponent, BettingBoosts.betSafetyBoost), 1);
            Pulse(pulsarPlayers);
        }

        if (other > 0)
        {
            PlayStakeAlphaAnimation(Stake.Opponents, opponentsStakeEffect, true);
            Stream(ref cashAnimationRight, combinedStakeImageTransform, opponentsStakeImageTransform,
                FlightOf(winner, EloWinner.Player, BettingBoosts.opponentBetSafetyBoost), 1);
            Pulse(pulsarOpponents);
        }

        for (float elapsed = 0; elapsed < animationTime;)
        {
            yield return Wait.RealSeconds(counterStep);
            float share = Math.Min(1, (elapsed += counterStep) / animationTime);
            Write(playersStake, share * own);
            Write(opponentsStake, share * other);
            Write(combinedStake, (1 - share) * 2 * stakeAmount);
        }

        PlayStakeAlphaAnimation(Stake.Combined, combinedStakeEffect, false);
        StopMoney();
        var finished = animationFinishedCallback;
        animationFinishedCallback = null;
        finished?.Invoke();
    }

    /// <summary>Coins that one side gets out of the pot.</summary>
    private float ShareOf(EloWinner winner, EloWinner side, float boost) =>
        winner == EloWinner.Draw ? stakeAmount
        : winner == side ? (1 - tax) * stakeAmount * 2
        : (1 - tax) * stakeAmount * boost;

    /// <summary>Who only gets a part back gets it faster.</summary>
    private float FlightOf(EloWinner winner, EloWinner other, float boost) => winner == other ? durationCashAnim * boost : durationCashAnim;

    private IEnumerator<Wait> Fade(ElementGroup group, float target)
    {
        while (group.IsAlive && group.Opacity != target)
        {
            float opacity = Maths.Lerp(group.Opacity, target, Math.Min(1, Clock.RealDelta * durationAlpha));
            group.Opacity = Math.Abs(opacity - target) < closeEnough ? target : opacity;
            yield return Wait.Frame;
        }
    }

    private void Stream(ref FrameTask? running, Area start, Area finish, float time, int random)
    {
        running?.Stop();
        if (newAnimation && moneyPrefab != null && stakeAmount > 0)
            running = Core.BehaviourHost.StartTask(CashAnimation(start, finish, delayCashAnim, time, random));
    }

    private IEnumerator<Wait> CashAnimation(Area start, Area finish, float delay, float time, int random)
    {
        while (Window is { IsVisible: true } && this.Alive() != null)
        {
            World.Copy(moneyPrefab!, Transform).Get<CashAnimator>()!.Init(start, finish, time, random);
            yield return Wait.RealSeconds(delay);
        }
    }

    private void Pulse(SceneObject? counter)
    {
        if (newAnimation)
            counter?.Active = true;
    }

    private void StopMoney()
    {
        cashAnimationLeft?.Stop();
        cashAnimationRight?.Stop();
        foreach (var counter in new[] { pulsarPlayers, pulsarOpponents, pulsarCombined })
            counter.Alive()?.Active = false;
    }

    private static void Write(Label counter, float coins) => counter.Alive()?.SetTextDirectly(TextUtils.IntFormater(MathF.Truncate(coins)));
}
