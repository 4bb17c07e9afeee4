using Velmorin.Effects;
using Velmorin.Events;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>An effect that runs while its window can be used.</summary>
public class PlayEffectOnWindowShown : Behaviour
{
    private UIElement? window;

    public Effect? effect;

    [Callable]
    public void OnWindowShown() => effect?.Play();

    protected override void Created()
    {
        window = Object.GetInParents<Window>(inactiveToo: true);
        if (window == null)
            return;

        window.WillHide += Stop;
        window.Hidden += Reset;
        window.Disabled += Pause;
        window.Enabled += OnWindowShown;
    }

    protected override void Destroyed()
    {
        if (window == null)
            return;

        window.WillHide -= Stop;
        window.Hidden -= Reset;
        window.Disabled -= Pause;
        window.Enabled -= OnWindowShown;
    }

    private void Stop() => effect?.Stop();

    private void Reset() => effect?.ResetEffect();

    private void Pause() => effect?.Pause();
}
