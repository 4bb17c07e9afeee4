using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>What the player owns, over menus and end screen.</summary>
public class TopHUD : HudWindow
{
    public DisplayItemCount currencyCountAnim = null!;

    /// <summary>Paid already, but the player has yet to see them come: left out of the shown number.</summary>
    [Copied(false)]
    public long UncountedCoins
    {
        get;
        set
        {
            field = value;
            ShowCoins();
        }
    }

    protected void ShowCoins() => currencyCountAnim.Count = Core.Store.GetCurrencyCount() - UncountedCoins;
}
