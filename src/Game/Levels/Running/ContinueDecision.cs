using GameStateRecording;
using PluginAgents;
using VirovovIror.GameConfiguration;
using VirovovIror.Scoring;

namespace VirovovIror.Gameplay;

/// <summary>
/// After a crash or at the end of time: asks crash handling whether the level goes on, hears the answer once, and acts on it. A
/// crash that is passed over changes nothing. One question at a time.
/// </summary>
internal sealed class ContinueDecision(GameManager level)
{
    private enum Question { Crash, EndArea, Timeout }

    /// <summary>Seconds that are left at least after a crash that was taken back.</summary>
    private const float crashTimeBonus = 10;

    private CrashHandling? asked;
    private Question question;
    private bool isSerious;
    private bool hadMoreTime;

    /// <summary>The last question was whether he goes on although his time is up.</summary>
    public bool IsAboutTime => question == Question.Timeout;

    /// <summary>Something has hit the vehicle, or the driver has done what ends a run. Only counts while play runs.</summary>
    public void DecideCrash(CrashHandling.CrashContext context) => Decide(Question.Crash, context, 0);

    /// <summary>The vehicle has left the map, or is stuck: lost at once unless time can be wound back.</summary>
    /// <param name="context">What happened.</param>
    /// <param name="delay">Seconds of game time until it is decided.</param>
    public void DecideLeaving(CrashHandling.CrashContext context, float delay)
    {
        if (context == CrashHandling.CrashContext.RegularCrash
            || GameStateRecorder.RecordingEnabled && GameStateRecorder.Instance is { HasRecording: true })
            Decide(Question.EndArea, context, delay);
        else if (level.GameState == GameState.Playing)
            level.Lose();
    }

    public void DecideTimeout()
    {
        if (CrashHandling.Instance is not { } judge)
        {
            level.Lose();
            return;
        }

        hadMoreTime = OwnsMoreTime;
        Ask(judge, Question.Timeout);
        TakeSeriously();
        judge.HandleContinue();
    }

    /// <summary>Forgets an open question: the level is loaded anew, restarted or over.</summary>
    public void Drop()
    {
        if (asked is not { } judge)
            return;

        asked = null;
        judge.ShouldGameEnd -= Hear;
        judge.CrashHandlingStarted -= TakeSeriously;
    }

    private bool OwnsMoreTime => Core.Store.IsItemPurchased(level.moreTimeStoreItem);

    private void Decide(Question about, CrashHandling.CrashContext context, float delay)
    {
        if (level.GameState != GameState.Playing || CrashHandling.Instance is not { } judge)
            return;

        Ask(judge, about);
        judge.HandleCrash(context, delay);
    }

    private void Ask(CrashHandling judge, Question about)
    {
        Drop();
        (asked, question, isSerious) = (judge, about, false);
        judge.ShouldGameEnd += Hear;
        judge.CrashHandlingStarted += TakeSeriously;
    }

    /// <summary>It is no crash that is simply passed over: play rests until the answer.</summary>
    private void TakeSeriously()
    {
        isSerious = true;
        level.OnGameStateChanged(GameState.CheckingContinue);
    }

    private void Hear(CrashHandling.CrashHandlingResult result)
    {
        // Somebody else's question was refused because ours is open: the answer is still to come.
        if (result == CrashHandling.CrashHandlingResult.CrashHandlingCanceled && isSerious)
            return;

        Drop();
        if (result == CrashHandling.CrashHandlingResult.EndGame)
            level.Lose();
        else if (result == CrashHandling.CrashHandlingResult.ContinueGame && isSerious)
            Continue();
    }

    private void Continue()
    {
        if (question == Question.Timeout)
            GiveMoreTime();
        else if (question == Question.Crash && level.Time.Flow == TimeFlow.Decrease)
            LeaveAtLeast(PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.CRASH_CONTINUE_TIME_BONUS, crashTimeBonus));

        level.OnGameStateChanged(GameState.Playing);
    }

    private void LeaveAtLeast(float seconds) => level.Time.Limit += MathF.Max(0, seconds - level.Time.Left);

    private void GiveMoreTime()
    {
        if (level.Time.Left > 0)
            return; // it came from elsewhere while the offer was open

        bool isBoughtNow = !hadMoreTime && OwnsMoreTime;
        level.Time.Limit += isBoughtNow
            ? level.Time.LimitDefault * (LevelSettingsModifierManager.Instance.GetIAPTimeMultiplier() - 1)
            : PluginManagerUtil.GetRemoteParameterFloat(
                RemoteParamName.CONTINUE_TIME_INCREASE,
                GameConfigDataManager.Instance.Config.TimeSettings.ContinueTimeIncrease);
    }
}
