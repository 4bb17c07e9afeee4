using Kerbline.Content.Look;
using Kerbline.Content.Screens.People;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>How one duel went. A press challenges the same player again.</summary>
public sealed class PastDuelRow : IScrollableElement
{
    public Portrait face = null!;
    public Label opponent = null!;
    public Label outcome = null!;
    public Label coins = null!;

    private PastDuel? shown;

    public override void DisplayValue(object? value)
    {
        shown = value as PastDuel;
        Object.Active = shown != null;
        if (shown is not { } duel)
            return;

        face.Picture = ResourcesManager.GetAvatar(duel.opponentId, new UserData { avatarId = duel.avatarId });
        opponent.SetTextDirectly(duel.name);
        outcome.SetText(duel.isWon ? "profileWon" : duel.isLost ? "profileLost" : "opponentDraw");
        coins.Color = duel.coins > 0 ? Palette.Go : duel.coins < 0 ? Palette.Stop : Palette.SoftText;
        coins.SetTextDirectly(duel.coins == 0 ? "0" : (duel.coins > 0 ? "+" : "−") + TextUtils.IntFormater(Math.Abs(duel.coins)));
    }

    [Callable]
    public void Challenge()
    {
        if (shown is { } duel)
            ChallengeFriendsWindowControl.Challenge(duel.Opponent);
    }
}
