using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Keeps the drift panel up to date, and hides it in all other levels.</summary>
public sealed class DriftStand : Behaviour
{
    /// <summary>Points at the end of the bar.</summary>
    private const float most = 6000;

    public SceneObject plate = null!;
    public Label sum = null!;
    public ProgressBar bar = null!;

    public static int PointsFor(int stars) => stars == 3 ? RunScore.TimeScoreMax : RunScore.TimeScoreMax / 2;

    public static float ShareOf(int points) => Math.Clamp(points / most, 0, 1);

    protected override void Frame()
    {
        bool isWanted = GameManager.Instance is { ScoringMode: ScoringMode.Drift, IsLevelLoaded: true } && PointsManager.Instance != null;
        plate.Active = isWanted;
        if (!isWanted)
            return;

        int points = PointsManager.Instance!.totalPoints;
        Span<char> text = stackalloc char[12];
        text.TryWrite($"{points}", out int length);
        sum.SetText(text[..length]);
        bar.Share = ShareOf(points);
    }
}
