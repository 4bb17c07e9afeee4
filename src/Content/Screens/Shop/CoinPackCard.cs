using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>What changes on the card of one pack.</summary>
public sealed class CoinPackCard : Component
{
    public Label price = null!;

    /// <summary>Frame and word of the pack that is just enough.</summary>
    public Area chosen = null!;
}
