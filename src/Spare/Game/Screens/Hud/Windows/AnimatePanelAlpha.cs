using Velmorin.Effects;
using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>Warns with the effect beside it while a bar is nearly full.</summary>
public class AnimatePanelAlpha : Behaviour
{
    private bool isActive;

    public float startBlinkingAt = 0.7f;

    /// <summary>For the bar to call.</summary>
    [Callable]
    public void BarValueChanged(float value)
    {
        if (value >= startBlinkingAt == isActive)
            return;

        isActive = !isActive;
        if (Object.Get<Effect>() is not { } effect)
            return;

        if (isActive)
        {
            effect.Play();
            return;
        }

        effect.Skip();
        effect.Stop();
    }
}
