using Kerbline.Content.Look;
using Kerbline.Content.Screens.People;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>How one duel went.</summary>
public sealed class PastDuelRow : Behaviour
{
    public Portrait face = null!;
    public Label opponent = null!;
    public Label outcome = null!;
    public Label coins = null!;

    /// <param name="duel">Null hides the row.</param>
    public void Show(PastDuel? duel)
    {
        Object.Active = duel != null;
        if (duel == null)
            return;

        face.Picture = ResourcesManager.GetAvatar(duel.opponentId, new UserData { avatarId = duel.avatarId });
        opponent.SetTextDirectly(duel.name);
        outcome.SetText(duel.isWon ? "profileWon" : duel.isLost ? "profileLost" : "opponentDraw");
        coins.Color = duel.coins > 0 ? Palette.Go : duel.coins < 0 ? Palette.Stop : Palette.SoftText;
        coins.SetTextDirectly(duel.coins == 0 ? "0" : (duel.coins > 0 ? "+" : "−") + TextUtils.IntFormater(Math.Abs(duel.coins)));
    }
}
