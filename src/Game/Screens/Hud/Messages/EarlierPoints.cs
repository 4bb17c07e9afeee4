using System.Globalization;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>One line about a fault that was told just before.</summary>
public sealed class EarlierPoints : Behaviour
{
    public Label points = null!;
    public Label reason = null!;

    /// <param name="message">Null: none.</param>
    internal void Show(ComfortPointMessage.MessageData? message)
    {
        Object.Active = message != null;
        if (message is not { } told)
            return;

        points.SetTextDirectly("−" + Math.Abs(told.points).ToString(CultureInfo.CurrentCulture));
        reason.Object.Active = !string.IsNullOrEmpty(told.headerKey);
        if (reason.Object.Active)
            reason.SetText(told.headerKey);
    }
}
