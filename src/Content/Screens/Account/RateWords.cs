using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Account;

/// <summary>A word for each number of stars, and how many the main button would give.</summary>
public sealed class RateWords : Behaviour
{
    public PMRTA window = null!;
    public Label word = null!;
    public Stars given = null!;

    protected override void Created() => window.StarsShown += Show;

    protected override void Destroyed() => window.StarsShown -= Show;

    private void Show(int stars)
    {
        word.SetText(stars > 0 ? $"rate{stars}" : "rateNone");
        if (stars > 0)
            given.Won = stars;
    }
}
