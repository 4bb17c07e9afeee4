using Velmorin.Effects;
using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>Says that something is being waited for, without stopping the player. There is one; buttons and code show and hide it.</summary>
public class LoadingIndicator : Behaviour
{
    private bool isVisible;

    /// <summary>Brings it in, and backwards out.</summary>
    public Effect visibilityAnimation = null!;

    /// <summary>Run while it is there.</summary>
    public Effect[] indicatorAnimations = [];

    /// <summary>All that is seen of it.</summary>
    public SceneObject?[] graphicsObjects = [];

    [EventMethod]
    public static void ShowActivityView() => Instance?.Show();

    [EventMethod]
    public static void HideActivityView() => Instance?.Hide();

    public void SetActiveGraphics(bool state)
    {
        foreach (var piece in graphicsObjects)
            piece?.Active = state;
    }

    protected override void Created() => visibilityAnimation.PlayReverseFinished += HandleHideAnimationFinished;

    protected override void Started()
    {
        if (!isVisible)
            SetActiveGraphics(false);
    }

    protected override void Destroyed() => visibilityAnimation.Alive()?.PlayReverseFinished -= HandleHideAnimationFinished;

    private static LoadingIndicator? Instance => World.Single<LoadingIndicator>(inactiveToo: true);

    private void Show()
    {
        if (isVisible)
            return;

        isVisible = true;
        SetActiveGraphics(true);
        visibilityAnimation.Play(); // turns round where it is
        foreach (var animation in indicatorAnimations)
            animation.Play();
    }

    private void Hide()
    {
        if (!isVisible)
            return;

        isVisible = false;
        visibilityAnimation.PlayReverse();
    }

    private void HandleHideAnimationFinished()
    {
        foreach (var animation in indicatorAnimations)
            animation.Stop();

        if (!isVisible)
            SetActiveGraphics(false);
    }
}
