using System.Globalization;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Tells how much an item of the store gives.</summary>
public class DisplayItemCurrencyRewardCount : Behaviour
{
    private const string amount = "count";

    public Label? label;

    /// <summary>The text of the label has a place for it; else it is the whole text.</summary>
    public bool asParameter;
    public string itemID = "";

    protected override void Switched(bool on)
    {
        if (!on || label == null || !Core.IsInitialized || !Core.Store.IsItemDefined(itemID))
            return;

        string? written = Core.Store.GetItemParameters(itemID)?.GetValueOrDefault(amount);
        if (!int.TryParse(written, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count))
            Log.ErrorFormat("The item '{0}' does not say how much it gives.", itemID);
        else if (asParameter)
            label.SetParameter(0, count.ToString("n0"));
        else
            label.SetTextDirectly(count.ToString("n0"));
    }
}
