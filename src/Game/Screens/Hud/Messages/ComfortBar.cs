using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>The points of the run, and two bars that say how far they are from the best and from the end.</summary>
public class ComfortBar : Element
{
    private const string NUMBERS_FORMAT = "n0";
    private const string zeroString = "0";

    /// <summary>Seconds that the bars take to a new value, also while the game is paused.</summary>
    private const float slideTime = 0.5f;

    private GameManager? level;
    private SmartProperty<float>? currentPoints;
    private ComfortPoints? score;
    private FrameTask? sliding;

    /// <summary>Above 0 on the green side.</summary>
    private float current;

    public Label scores = null!;
    public Slider greenPoints = null!;
    public Slider redPoints = null!;

    /// <summary>For a text field: another factor from metres a second to the km/h of signs. What is no number changes nothing.</summary>
    [Callable]
    public void CHangeUnitToKM(string text)
    {
        if (float.TryParse(text, out float factor))
            SpeedUnitSettings.unitToKm = factor;
    }

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Begin;
        score = ComfortPoints.Instance;
        if (score == null)
        {
            scores.SetTextDirectly(zeroString);
            return;
        }

        currentPoints = PropertyKeys.ComfortPoints.Property;
        currentPoints.ValueChanged += ShowPoints;
        ShowPoints(currentPoints.Value);
        score.PointsUpdated += SlideTo;
    }

    protected override void Destroyed()
    {
        level.Alive()?.VehicleLoaded -= Begin;
        currentPoints?.ValueChanged -= ShowPoints;
        score?.PointsUpdated -= SlideTo;
    }

    /// <summary>1 at the best, -1 at the end.</summary>
    private static float Gauge(float points) =>
        points >= 0 ? PropertyKeys.CurrentPointsPositive.Value : -PropertyKeys.CurrentPointsNegative.Value;

    private void ShowPoints(float points) => scores.SetTextDirectly(points.ToString(NUMBERS_FORMAT));

    private void SlideTo(float points)
    {
        if (score.Alive() == null)
            return;

        sliding?.Stop();
        if (IsWorking)
            sliding = RunTask(Slide(current, Gauge(points)));
        else
            Show(Gauge(points));
    }

    private IEnumerator<Wait> Slide(float from, float to)
    {
        for (float passed = 0; passed < slideTime;)
        {
            yield return Wait.Frame;
            passed += Clock.RealDelta;
            Show(Maths.Lerp(from, to, passed / slideTime));
        }
    }

    private void Show(float gauge)
    {
        current = gauge;
        greenPoints.value = gauge;
        redPoints.value = -gauge;
    }

    private void Begin()
    {
        sliding?.Stop();
        if (score.Alive() is { } points)
            Show(Gauge(points.currentPoints));

        Object.Active = score.Alive() != null && (level.Alive()?.ScoringMode ?? GameConfigDataManager.Instance.Config.ScoringMode) == ScoringMode.Comfort;
    }
}
