using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using VirovovIror.Multiplayer;

namespace OBRIN;

/// <summary>Also shows what the place brings, the player's best week, and who is a driver of the game.</summary>
public sealed class LeaderboardsPanelExtension : LeaderboardsPanel
{
    public SceneObject mine = null!;
    public WorldMedal medal = null!;

    /// <summary>Holds the player's rank.</summary>
    public RankShield? shield;

    /// <summary>Nobody sits there.</summary>
    public Widget partner = null!;
    public SceneObject? reward;
    public Label? rewardLabel;

    protected override void DisplayValue(Ranking r)
    {
        if (r.id == "")
        {
            ShowNobody();
            return;
        }

        base.DisplayValue(r);
        mine.Active = r.isUser;
        partner.Object.Active = r.isPracticePartner;
        medal.Medal = MultiplayerModule.MedalOf(CustomRecords.Read<BestRanks>(r.userData));
        medal.Object.Active = medal.Medal > 0;
        shield?.Rank = r.userVisualLevel;
        shield?.Object.Active = true;
        reward?.Active = r.rewardAmount > 0;
        rewardLabel?.SetTextDirectly($"{r.rewardAmount}");
    }

    /// <summary>The row is on its way.</summary>
    private void ShowNobody()
    {
        foreach (var part in new[] { mine, partner.Object, medal.Object, flag!.Object, badge!.Object, reward, shield?.Object, leagueName?.Object })
            part?.Active = false;

        rank.Object.Active = true;
        SetPicture((Kerbline.Engine.Drawing.Picture?)null);
        foreach (var label in new[] { rank, playerName, prize })
            label.SetTextDirectly("…");
    }
}
