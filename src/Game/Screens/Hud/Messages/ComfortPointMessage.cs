using System.Globalization;

namespace VirovovIror.UI;

/// <summary>
/// Short praise or blame with points, one at a time: faults in their order, then praise in its own. The time of showing is the time to read
/// one; while it hides it gives way to any other. A fault does not wait for praise that is being read; that comes again after it.
/// </summary>
public class ComfortPointMessage : PopupHUD
{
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
    /// <param name="thing">What was hit.</param>
    public virtual void ShowMessage(string header, string? info, int points, Vector3? place = null, SceneObject? thing = null)
    {
        int praise = points < 0 ? queue.FindIndex(other => other.points >= 0) : -1;
        queue.Insert(praise < 0 ? queue.Count : praise, new MessageData(header, info, points) { Place = place, Thing = thing });
        if (IsHidden)
        {
            CustomShow();
        }
        else if (IsHiding)
        {
            ShowWithoutTransition(); // it has been read, so the next one comes
        }
        else if (points < 0 && Message.points >= 0)
        {
            queue.Insert(1, Message);
            HideWithoutTransition();
        }
    }

    /// <summary>The one that is shown stays.</summary>
    public virtual void ClearQueue() => queue.Clear();

    protected override void OnShown()
    {
        if (queue.Count > 0)
            HideWithoutTransition();
        else
            base.OnShown();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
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

    private void CustomShow()
    {
        Message = queue[0];
        queue.RemoveAt(0);
        Fill(Message);
        Show();
    }

    public readonly record struct MessageData(string headerKey, string? infoKey, int points)
    {
        /// <summary>Null: where the car is.</summary>
        public Vector3? Place { get; init; }

        /// <summary>It may have gone since.</summary>
        public SceneObject? Thing { get; init; }
    }
}
