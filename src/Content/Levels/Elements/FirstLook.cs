using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>When the level begins, the view turns here for a moment and back again.</summary>
internal sealed class FirstLook : LevelElement
{
    private const float longest = 1.6f; // seconds

    protected override void Created()
    {
        base.Created();
        GameManager.Instance?.GameStarted += Look;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        GameManager.Instance?.GameStarted -= Look;
    }

    private void Look() => RunTask(LookWhenSeen());

    /// <summary>Behind a page that is read first nobody would see it.</summary>
    private IEnumerator<Wait> LookWhenSeen()
    {
        yield return Wait.Until(() => Core.UI.DefinedWindows.LoadingWindow.IsHidden);
        yield return Wait.Frame; // the page opens now
        yield return Wait.Until(() => GameManager.Instance is not { IsPaused: true });
        if (GameManager.Instance is not { } level || CameraSettingsManager.Instance.CarCamera.Alive() is not { camera.Enabled: true } view)
            yield break;

        view.LookAtAnimationFinished -= level.HandleLookAtAnimationFinished;
        view.LookAtAnimationFinished += level.HandleLookAtAnimationFinished;
        view.StartLookAtAnimation(Transform.Position + Vector3.UnitY, longest);
    }
}
