using System.Globalization;

namespace VirovovIror.UI;

/// <summary>Short praise or blame with points, one after another.</summary>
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

    /// <param name="header">Text key.</param>
    /// <param name="info">Text key; null: none.</param>
    /// <param name="points">0 shows none.</param>
    public virtual void ShowMessage(string header, string? info, int points)
    {
        queue.Add(new MessageData(header, info, points));
        if (IsHidden && !IsVisible && !IsInTransition)
            CustomShow();
    }

    /// <summary>The one that is shown stays.</summary>
    public virtual void ClearQueue() => queue.Clear();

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
        var message = queue[0];
        queue.RemoveAt(0);
        Fill(message);
        Show();
    }

    public readonly record struct MessageData(string headerKey, string? infoKey, int points);
}
