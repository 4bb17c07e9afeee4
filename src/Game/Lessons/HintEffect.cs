using GameStateRecording;
using Velmorin.Effects;

namespace VirovovIror.Tutorial;

/// <summary>A movement that points to a control.</summary>
internal sealed class HintEffect(Effect effect, bool isDisabled)
{
    /// <param name="name">Of the object that carries it; null when there is none.</param>
    /// <param name="isDisabled">The object sleeps while the movement rests.</param>
    public static HintEffect? Find(string name, bool isDisabled) =>
        TutorialBehaviour.FindObject(name, isDisabled)?.Get<Effect>() is { } found ? new HintEffect(found, isDisabled) : null;

    public void Prepare()
    {
        effect.Initialize();
        effect.ResetEffect();
    }

    /// <summary>A rewind leads to a moment in which it pointed there, or did not yet.</summary>
    public void KeepIn(SettingsRecorder memory, bool loops) => memory.Remember(() => IsShown, wasShown =>
    {
        if (wasShown == IsShown)
            return;

        if (wasShown)
            Play(loops);
        else
            Clear();
    });

    public void Play(bool loops)
    {
        Wake(true);
        effect.Play();
        if (!loops)
            effect.CancelLoop();
    }

    /// <summary>The present round is the last; one on a sleeping object goes at once.</summary>
    public void EndLoop()
    {
        effect.CancelLoop();
        Wake(false);
    }

    public void Reset()
    {
        effect.ResetEffect();
        Wake(false);
    }

    public void Clear()
    {
        if (!effect.IsAlive)
            return;

        effect.Stop();
        Reset();
    }

    private bool IsShown => effect.IsAlive && (isDisabled ? effect.Object.Active : effect.IsPlaying);

    private void Wake(bool on)
    {
        if (isDisabled)
            effect.Object.Active = on;
    }
}
