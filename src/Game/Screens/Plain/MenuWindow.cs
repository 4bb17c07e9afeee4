using TarvoStore;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>The main menu with fewer ways, and without a garage behind it. Developers open it over any other window.</summary>
public class MenuWindow : StandardWindow
{
    private static NewMenuWindow? Full => Core.UI.GetWindow<NewMenuWindow>();

    [Callable]
    public virtual void OpenNormalMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        GameplaySettings.Difficulty.Value = Difficulty.Normal;
        if (NewMenuWindow.OpenFirstPlay())
            return;

        ChooseLicence();
        Core.UI.ShowWindow(WindowKeys.ScenerySelect);
    }

    /// <summary>Without the easy mode it is offered first.</summary>
    [Callable]
    public virtual void OpenEasyMode()
    {
        CommonCommands.SetSingeplayerGameplay();
        if (!Core.Store.IsItemPurchased(StoreKeys.EasyMode))
        {
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.EasyMode, null);
            return;
        }

        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        if (NewMenuWindow.IsFirstMapUnlocked())
        {
            Full?.OpenGarage();
            return;
        }

        ChooseLicence();
        Core.UI.ShowWindow(WindowKeys.Levels);
    }

    [Callable]
    public virtual void OpenMultiplayer() => Full?.OpenMultiplayer();

    [Callable]
    public virtual void TryMultiplayer() => Full?.TryMultiplayer();

    private static void ChooseLicence() =>
        GameplaySettings.MissionPack.Value = MissionPacksConfigNode.Current.GetMissionPackByName(MissionPacksConfigNode.Licence);
}
