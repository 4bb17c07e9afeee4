using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace VirovovIror.Scoring;

/// <summary>Shows how long there are full points, then how long until the next are taken. Blinks in the last seconds.</summary>
public class DriftLevelTimer : HudWindow
{
    /// <summary>Seconds.</summary>
    private const float lastMoments = 10;

    private const string inTimeKey = "lessonEndTime";
    private const string lateKey = "nextPunishment";

    private int shownSeconds = -1;
    private bool shownPunishment;
    private Color color;

    public static DriftLevelTimer? Instance => Core.UI.GetWindow<DriftLevelTimer>();

    /// <summary>Takes the colour, as the header does.</summary>
    public Widget? frame;
    public Label? header;
    public Color defaultColor = Color.White;

    /// <summary>Of the last seconds, over one blink.</summary>
    public ColorCurve? blinkingToEventEnd;

    /// <summary>Seconds.</summary>
    public float blinkCycleDuration = 1;

    /// <summary>Seconds that are left.</summary>
    [Copied(false)] public float time;

    /// <summary>The driver is late.</summary>
    [Copied(false)] public bool punishment;

    [Copied(false)] public bool active { get; private set; }

    public void Activate()
    {
        active = true;
        shownSeconds = -1;
        Show();
    }

    public void Reset()
    {
        if (active)
            Hide();

        active = punishment = false;
    }

    protected override void Frame()
    {
        base.Frame();
        if (!active)
            return;

        ShowTime();
        ShowColor(time < lastMoments && blinkingToEventEnd != null
            ? blinkingToEventEnd.At(time % blinkCycleDuration / blinkCycleDuration)
            : Color.Lerp(color, defaultColor, Clock.Delta * 10));
    }

    private void ShowTime()
    {
        int seconds = (int)time;
        if (seconds == shownSeconds && punishment == shownPunishment)
            return;

        (shownSeconds, shownPunishment) = (seconds, punishment);
        header?.SetText(punishment ? lateKey : inTimeKey, $"{seconds / 60}:{seconds % 60:00}");
    }

    private void ShowColor(Color next)
    {
        if (color == next)
            return;

        color = next;
        frame?.Color = next;
        header?.Color = next;
    }
}
