using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>
/// Numbers and bars that run to their value in real time, fast at first. They always end exactly on it. Not started: run them on the
/// behaviour host.
/// </summary>
internal static class CountUps
{
    /// <param name="from">First value.</param>
    /// <param name="to">Last value.</param>
    /// <param name="label">May go away meanwhile.</param>
    /// <param name="formater">How the value is written.</param>
    /// <param name="animationTime">Seconds; 0 shows the last value at once.</param>
    /// <param name="prefix">Before each value.</param>
    public static IEnumerator<Wait> AnimateText(
        float from, float to, Label label, EndScreenWindow.FormatValueToString formater, float animationTime, string prefix)
    {
        double start = Clock.RealNow;
        float value = from;
        for (float elapsed = 0; elapsed < animationTime; elapsed = (float)(Clock.RealNow - start))
        {
            value += (to - value) * (elapsed / animationTime);
            label.Alive()?.SetTextDirectly(prefix + formater(value));
            yield return Wait.Frame;
        }

        label.Alive()?.SetTextDirectly(prefix + formater(to));
    }

    /// <summary>From the beginning, whatever the bar shows.</summary>
    public static IEnumerator<Wait> AnimateComfortBar(float value, float time, Slider slider)
    {
        double start = Clock.RealNow;
        float shown = 0;
        for (float elapsed = 0; elapsed < time; elapsed = (float)(Clock.RealNow - start))
        {
            shown += (value - shown) * (elapsed / time);
            slider.Alive()?.value = shown;
            yield return Wait.Frame;
        }

        slider.Alive()?.value = value;
    }
}
