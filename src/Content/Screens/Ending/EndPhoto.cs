using Kerbline.Engine.Drawing;
using Velmorin.Hosting;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Takes a picture of each vehicle that was parked, as its driver sees it for a moment before the results come.</summary>
public sealed class EndPhoto : Behaviour
{
    /// <summary>Pixels of which a postcard is made; a window of another shape gives more on its longer side.</summary>
    private const float width = 1600, height = 900;

    /// <summary>Real seconds: by then the camera has come round, and no press of the player can have ended the view.</summary>
    private const float delay = 0.45f;

    /// <summary>The last one. Null: nothing has been parked since the start.</summary>
    public static Picture? Last => last.Value.Alive();

    protected override void Started() => Object.Get<EndGameAnimation>()!.AnimationStarted += Begin;

    private void Begin()
    {
        if (GameManager.Instance is { GameResult: GameResult.Finished })
            RunTask(Take());
    }

    private static IEnumerator<Wait> Take()
    {
        yield return Wait.RealSeconds(delay);
        var picture = Screenshots.Take(Math.Min(1, Math.Max(width / Display.Width, height / Display.Height)), withInterface: false);
        yield return picture;
        World.Destroy(last.Value);
        last.Value = picture.Result;
    }

    private static readonly PerRun<Picture?> last = new();
}
