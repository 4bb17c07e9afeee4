using Kerbline.Content.Player;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Ending;
using OBRIN;
using VirovovIror.Experience;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Menu;

/// <summary>All that comes to somebody in the menus by itself, the first thing first. What is added gets a line here.</summary>
internal static class MenuNewsList
{
    public static void Open() => MenuRow.Open(
    [
        // Before he plays on with what is left.
        new(null, static () => LossNotice.IsDue, LossNotice.Show),

        // What he has just driven for, and somebody who waits for his answer.
        new(null, static () => Duel.IsResultDue, Duel.ShowResult),
        new(null, static () => MatchmakingManager.IsInvitationDue, MatchmakingManager.ShowInvitation),

        // What he has won, where he looks for it.
        new(typeof(DuelsWindow), LevelUpManager.IsCollectedLevelUpAvailable, Betting.ShowLevelUpPopup),
        new(typeof(DuelsWindow), static () => RewardManager.Rewards.Count > 0, Betting.CheckRewards),

        // In the main menu: why so much is open now, what is different since he was here, today's present, then what he has won, whose coins he
        // may want to spend at once.
        new(typeof(MenuWindow), static () => ExperienceModule.IsLicenceNew.Value, ShowLicence),
        new(typeof(MenuWindow), static () => News is { IsNews: true }, static () => News?.ShowWindow(IsFirstMapUnlocked: true)),
        new(typeof(MenuWindow), static () => MenuWindow.IsFirstMapUnlocked() && Bonus is { IsNews: true }, static () => Bonus?.ShowDailyBonus()),
        new(typeof(MenuWindow), LevelUpManager.IsCollectedLevelUpAvailable, Betting.ShowLevelUpPopup),
        new(typeof(MenuWindow), static () => NewVehicle != null, ShowNewVehicle),

        // It leads away from here, and lasts all week.
        new(typeof(MenuWindow), static () => MenuWindow.IsMapNew, MenuWindow.TellNewMap) { IsAlone = true }
    ]);

    private static UpdatePopupWindow? News => Core.UI.GetWindow<UpdatePopupWindow>();

    private static DailyBonus? Bonus => Core.UI.GetWindow<DailyBonus>();

    /// <summary>A mission's result presents it at once; after an event with others or a duel it would stand here without a word.</summary>
    private static VehicleInfo? NewVehicle => Core.GetModule<ExperienceModule>()?.NewVehicle is { DisplayNameKey: not null } vehicle
        && Core.Store.GetStoreItem(vehicle.vehicleStoreItemKey) is { } item && Goal.IsForPlaying(item) ? vehicle : null;

    /// <summary>The result of a lesson tells it at once, unless the player has closed the game before.</summary>
    private static void ShowLicence()
    {
        ExperienceModule.IsLicenceNew.Value = false;
        Core.UI.DefinedWindows.MessageDialog.Show("licenceTitle", "licence", ["ok"]);
    }

    private static void ShowNewVehicle() => Core.UI.GetWindow<NewCarModal>()?.Show(NewVehicle!.DisplayNameKey!, NewVehicle.id);
}
