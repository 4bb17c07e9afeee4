using Velmorin.Effects;
using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>A small sign that something is loading. It fades in and out; a change of mind turns the fade round where it is.</summary>
public class LoadingIndicator : Behaviour
{
    private bool isVisible;

    public Effect visibilityAnimation = null!;
    public Effect[] indicatorAnimations = [];

    /// <summary>All that is there only while it shows.</summary>
    public SceneObject?[] graphicsObjects = [];

    [EventMethod]
    public static void ShowActivityView() => World.Single<LoadingIndicator>()?.Show(true);

    [EventMethod]
    public static void HideActivityView() => World.Single<LoadingIndicator>()?.Show(false);

    protected override void Started()
    {
        visibilityAnimation.PlayReverseFinished += HandleHideAnimationFinished;
        SetActiveGraphics(isVisible);
    }

    private void Show(bool shown)
    {
        if (isVisible == shown)
            return;

        isVisible = shown;
        if (!shown)
        {
            visibilityAnimation.PlayReverse();
            return;
        }

        SetActiveGraphics(true);
        visibilityAnimation.Play();
        foreach (var animation in indicatorAnimations)
            animation.Play();
    }

    private void HandleHideAnimationFinished()
    {
        foreach (var animation in indicatorAnimations)
            animation.Stop();

        SetActiveGraphics(false);
    }

    private void SetActiveGraphics(bool state)
    {
        foreach (var graphics in graphicsObjects)
            graphics?.Active = state;
    }
}
