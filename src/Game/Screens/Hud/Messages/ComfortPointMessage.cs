using System.Globalization;

namespace VirovovIror.UI;

/// <summary>
/// Short praise or blame with points, one after another. A new fault is told at once, before older ones; praise that nobody remembers
/// the reason of does not come at all.
/// </summary>
public class ComfortPointMessage : PopupHUD
{
    /// <summary>Seconds.</summary>
    private const float longestWait = 3;

    /// <summary>Seconds that it takes to read about a fault; one that was cut off sooner comes again.</summary>
    private const float readingTime = 1.2f;

    private double shownSince;

    private readonly List<MessageData> queue = [];

    public Velmorin.UI.Label? points;

    /// <summary>Behind lost points.</summary>
    public SceneObject? warnImage;

    /// <summary>Behind won ones.</summary>
    public SceneObject? goodImage;

    // Of the number.
    public Color penaltyColor = new(1, 0, 0);
    public Color rewardColor = new(0, 1, 0);

    /// <summary>What is shown now, or was last.</summary>
    public MessageData Message { get; private set; }

    /// <param name="header">Text key.</param>
    /// <param name="info">Text key; null: none.</param>
    /// <param name="points">0 shows none.</param>
    /// <param name="place">Where it happened, if not right here.</param>
    public virtual void ShowMessage(string header, string? info, int points, Vector3? place = null)
    {
        var message = new MessageData(header, info, points) { Place = place, Time = Clock.Now };
        bool isFault = points < 0;
        int before = isFault ? queue.FindIndex(other => other.points >= 0 || other.Time < message.Time) : -1;
        queue.Insert(before < 0 ? queue.Count : before, message);
        if (IsHidden && !IsVisible && !IsInTransition)
            CustomShow();
        else if (isFault && Message.Time < message.Time)
            CutOff();
    }

    /// <summary>The one that is shown stays.</summary>
    public virtual void ClearQueue() => queue.Clear();

    protected override void OnHidden()
    {
        base.OnHidden();
        queue.RemoveAll(message => message.points > 0 && Clock.Now - message.Time > longestWait);
        if (queue.Count > 0)
            CustomShow();
    }

    protected override void Destroyed()
    {
        ClearQueue();
        base.Destroyed();
    }

    protected virtual void Fill(MessageData message)
    {
        Write(header, message.headerKey);
        Write(info, message.infoKey);
        ShowPoints(message.points, message.points < 0 ? "−" : "");
    }

    protected void ShowPoints(int change, string sign)
    {
        points?.Object.Active = change != 0;
        points?.SetTextDirectly(sign + Math.Abs(change).ToString(CultureInfo.CurrentCulture));
        points?.Color = change < 1 ? penaltyColor : rewardColor;
        warnImage?.Active = change < 0;
        goodImage?.Active = change > 0;
    }

    /// <summary>What is shown is older than what waits now.</summary>
    private void CutOff()
    {
        if (Message.points < 0 && Clock.Now - shownSince < readingTime)
            queue.Insert(1, Message);

        HideWithoutTransition();
    }

    private void CustomShow()
    {
        shownSince = Clock.Now;
        Message = queue[0];
        queue.RemoveAt(0);
        Fill(Message);
        Show();
    }

    public readonly record struct MessageData(string headerKey, string? infoKey, int points)
    {
        /// <summary>Null: where the car is.</summary>
        public Vector3? Place { get; init; }

        /// <summary>When it was reported.</summary>
        internal double Time { get; init; }
    }
}
