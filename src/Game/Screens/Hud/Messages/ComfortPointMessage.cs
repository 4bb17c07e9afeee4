using System.Globalization;

namespace VirovovIror.UI;

/// <summary>
/// Short praise or blame with points. A new fault is told at once, before older ones, and what it takes the place of stands below it until
/// it has been read. Several of one moment follow each other quickly. Nobody remembers later what a reason belongs to, so none comes late.
/// </summary>
public class ComfortPointMessage : PopupHUD
{
    /// <summary>Seconds from the points to their reason.</summary>
    private const float longestWait = 2;

    /// <summary>Seconds that one has for itself while others wait.</summary>
    private const float turn = 0.6f;

    /// <summary>Seconds for which a fault can be read, here and below.</summary>
    private const float readingTime = 3;

    private double shownSince;

    private readonly List<MessageData> queue = [];
    private readonly List<(MessageData Message, double End)> earlier = []; // newest first

    public Velmorin.UI.Label? points;

    /// <summary>Behind lost points.</summary>
    public SceneObject? warnImage;

    /// <summary>Behind won ones.</summary>
    public SceneObject? goodImage;

    /// <summary>For what was told just before, from above. More than that is forgotten.</summary>
    public EarlierPoints[] lines = [];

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
            GiveWay();
    }

    /// <summary>The one that is shown stays.</summary>
    public virtual void ClearQueue()
    {
        queue.Clear();
        earlier.Clear();
        ShowEarlier();
    }

    protected override void Frame()
    {
        base.Frame();
        if (queue.Count > 0 && Clock.Now - shownSince > turn)
            GiveWay();

        if (earlier.Count > 0 && earlier[^1].End < Clock.Now)
        {
            earlier.RemoveAt(earlier.Count - 1);
            ShowEarlier();
        }
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        queue.RemoveAll(message => Clock.Now - message.Time > longestWait);
        if (queue.Count > 0)
            CustomShow();
        else
            ClearQueue();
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

    /// <summary>To the next one in the queue.</summary>
    private void GiveWay()
    {
        if (Message.points < 0)
        {
            earlier.Insert(0, (Message, shownSince + readingTime));
            if (earlier.Count > lines.Length)
                earlier.RemoveAt(lines.Length);

            ShowEarlier();
        }

        HideWithoutTransition();
    }

    private void ShowEarlier()
    {
        for (int i = 0; i < lines.Length; i++)
            lines[i].Alive()?.Show(i < earlier.Count ? earlier[i].Message : null);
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
