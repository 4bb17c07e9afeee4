using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.UI;

namespace VirovovIror.Scoring;

/// <summary>
/// Where the instruments tell about points, beside the switch that they were won or lost with. Filled in by whoever builds the
/// instruments; each part may be missing.
/// </summary>
public class PointsSign
{
    public Label? points;

    /// <summary>Says what was wrong.</summary>
    public Label? warning;

    /// <summary>Brings the labels in and out.</summary>
    public Effect? effect;

    /// <summary>Shakes the switch.</summary>
    public Effect? button;

    /// <param name="change">Points.</param>
    /// <param name="warningKey">Null: the sign speaks for itself.</param>
    internal void Show(int change, string? warningKey = null)
    {
        points.Alive()?.SetTextDirectly(TextUtils.Signed(change));
        if (warningKey != null && warning.Alive() is { } text)
        {
            text.UseNonLocalizedTextInput = false;
            text.SetText(warningKey);
        }

        effect.Alive()?.Play();
        Shake(button);
    }

    /// <summary>A new run begins.</summary>
    internal void Reset()
    {
        if (effect.Alive() is { IsPlaying: true } told)
            told.Skip();

        Reset(button);
    }

    /// <summary>Once, whatever its data says.</summary>
    internal static void Shake(Effect? effect)
    {
        if (effect.Alive() is not { } shake)
            return;

        shake.Play();
        shake.CancelLoop();
    }

    internal static void Reset(Effect? effect)
    {
        if (effect.Alive() is not { } played)
            return;

        played.Initialize();
        played.Stop();
        played.ResetEffect();
    }
}
