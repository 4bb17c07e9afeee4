using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Counts down to a saved moment, as in 26:03:00. Afterwards the last text stays.</summary>
public class DisplayTimeLeftFromProperty : Behaviour
{
    private SmartProperty<DateTime> endOfferTime = new(default);
    private long shownSeconds = -1;

    /// <summary>Saved moment, UTC.</summary>
    public string endTimePropertyKey = "";
    public Label timeLabel = null!;

    /// <summary>The label has a text with a place for the time.</summary>
    public bool asParameter;

    protected override void Created() =>
        endOfferTime = Core.Data.GetProperty(endTimePropertyKey, Clock.Wall.GetUtcNow().DateTime, Persistence.CloudName);

    protected override void Frame()
    {
        var left = endOfferTime.Value - Clock.Wall.GetUtcNow().DateTime;
        long seconds = (long)left.TotalSeconds;
        if (left < TimeSpan.Zero || seconds == shownSeconds)
            return;

        shownSeconds = seconds;
        string text = $"{(long)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}";
        if (asParameter)
            timeLabel.SetParameter(0, text);
        else
            timeLabel.SetTextDirectly(text);
    }
}
