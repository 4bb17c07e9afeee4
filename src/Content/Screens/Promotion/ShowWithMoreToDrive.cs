using Kerbline.Content.Promotion;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>For the way to all that can be had: whoever has it all needs none.</summary>
public sealed class ShowWithMoreToDrive : ShowElementWithMoreGamesAvailable
{
    public override bool IsConditionFullfiled() => base.IsConditionFullfiled() && !Promoted.IsAllOwned;

    protected override void Listen(bool on)
    {
        base.Listen(on);
        if (on)
            Core.Store.ItemPurchaseSuccess += HandleGain;
        else
            Core.Store?.ItemPurchaseSuccess -= HandleGain;
    }

    private void HandleGain(string item) => SetState();
}
