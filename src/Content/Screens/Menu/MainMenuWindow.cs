using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using OBRIN;
using PluginAgents;
using PM;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Says on each line where it leads, and leaves out what the player cannot do yet.</summary>
public sealed class MainMenuWindow : NewMenuWindow
{
    public PlateButton continueRow = null!;
    public Label continueNote = null!;

    /// <summary>First line while there is nothing to go on with.</summary>
    public PlateButton playMainRow = null!;
    public Label playMainNote = null!;
    public PlateButton playRow = null!;
    public PlateButton freeRow = null!;
    public Label freeNote = null!;
    public PlateButton togetherRow = null!;
    public Label togetherNote = null!;
    public PlateButton duelsRow = null!;
    public Label duelsNote = null!;
    public PlateButton garageRow = null!;
    public Label garageNote = null!;
    public Label carName = null!;
    public Label carInfo = null!;
    public SceneObject signs = null!;

    /// <summary>There until today's reward is taken.</summary>
    public SceneObject bonusButton = null!;

    [Callable]
    public void OpenDailyBonus()
    {
        if (Calendar is { } calendar)
        {
            calendar.Open();
            return;
        }

        Bonus?.showTransitionTime = Style.PopupTime; // after this it never comes by itself in this run
        Bonus?.OpenLadder();
    }

    [Callable]
    public void ChooseGarage()
    {
        if (!LeadsToLicence())
            OpenGarage();
    }

    [Callable]
    public void ChooseTogether()
    {
        if (!LeadsToLicence())
            OpenMultiplayer();
    }

    /// <summary>His opponents and the league see him, too.</summary>
    [Callable]
    public void ChooseDuels() => ConsentToMeet.Then(static () => Core.UI.ShowWindow(WindowKeys.Duels));

    public override void FindWayOn()
    {
        base.FindWayOn();
        bool hasNext = missionToContinue != null;
        continueRow.Object.Active = playRow.Object.Active = hasNext;
        playMainRow.Object.Active = !hasNext;
        firstControl = hasNext ? continueRow : playMainRow;
        Object.Get<MainAction>()!.button = (Button)firstControl;
        if (missionToContinue is { } next)
            continueNote.SetText(next.missionNameLocaleKey);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Bonus?.DueChanged += ShowBonus;
        Bonus?.DueChanged += ShowDuels; // a new day brings a spin, too
        Calendar?.Hidden += ShowBonus;
        Core.Store.ItemPurchaseSuccess += ShowGain;
        FriendList.Changed += ShowDuels;
        RewardManager.Changed += ShowDuels;
        CloudSave.LoadCompleteHandler += ShowNews;
        OBRINHandler.OBRINInitializedEvent += ShowTogether; // the service names the town of the week
        OBRINHandler.WeekEnded += ShowTogether;
    }

    protected override void Destroyed()
    {
        Bonus?.DueChanged -= ShowBonus;
        Bonus?.DueChanged -= ShowDuels;
        Calendar?.Hidden -= ShowBonus;
        Core.Store?.ItemPurchaseSuccess -= ShowGain;
        FriendList.Changed -= ShowDuels;
        RewardManager.Changed -= ShowDuels;
        CloudSave.LoadCompleteHandler -= ShowNews;
        OBRINHandler.OBRINInitializedEvent -= ShowTogether;
        OBRINHandler.WeekEnded -= ShowTogether;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ShowAll();
    }

    private static DailyBonus? Bonus => Core.UI?.GetWindow<DailyBonus>();

    /// <summary>In the edition for app stores it takes the place of the bonus.</summary>
    private static SignViewInfo? Calendar => Core.UI?.GetWindow<SignViewInfo>();

    private void ShowAll()
    {
        garageRow.Object.Active = NewGarage.GarageManager.Instance != null;
        ShowFreeDrive();
        ShowTogether();
        ShowDuels();
        ShowProgress();
        ShowCar();

        signs.Active = IsFirstMapUnlocked() && IOwnThings.Current is { AreWelcome: true };
        ShowBonus();
    }

    /// <summary>
    /// What the player has may change while the menu stands: by a bonus, by a shop that looks into its books, or by his account, which knows how far he
    /// has come on another computer.
    /// </summary>
    private void ShowNews()
    {
        if (!IsVisible && !IsShowing)
            return;

        FindWayOn();
        ShowAll();
    }

    private void ShowGain(string item) => ShowNews();

    private void ShowBonus()
    {
        bool isThere = Calendar != null ? SignViewInfo.IsOpen : IsFirstMapUnlocked() && Bonus is { IsDue: true };
        if (!isThere && InterfaceInput.Current is { } input && input.Focused == bonusButton)
            firstControl?.Focus(); // else the next Enter would quit the game

        bonusButton.Active = isThere;
    }

    /// <summary>The licence opens it.</summary>
    private void ShowFreeDrive()
    {
        var places = MissionPacksConfigNode.Current.MissionPacks.FindAll(pack => pack is { IsFreeRoam: true, IsComingSoon: false });
        freeRow.Object.Active = places.Count > 0 && IsFirstMapUnlocked();
        playMainRow.Below = playRow.Below = freeRow.Object.Active ? freeRow : garageRow;
        var coins = places.Select(CoinHunt.Of).ToList();
        freeNote.SetText("menuFreeCoins", $"{coins.Sum(hunt => hunt.Found)}", $"{coins.Sum(hunt => hunt.All)}");
    }

    /// <summary>The licence opens it. Before, the line says so: some have bought the game for it.</summary>
    private void ShowTogether()
    {
        ShowOpen(togetherRow);
        togetherNote.SetText(!IsFirstMapUnlocked() ? "menuGarageLater" : MultiplayerModule.GetWeeklyMissionPack()?.PackNameLocaleKey ?? "weekTown");
    }

    /// <summary>The licence opens them, too.</summary>
    private void ShowDuels()
    {
        duelsRow.Object.Active = IsFirstMapUnlocked();
        if (FriendList.Challenger is { } challenger)
            duelsNote.SetText("duelsFriendsNote", challenger.name);
        else if (RewardManager.Rewards.Count > 0)
            duelsNote.SetText("menuDuelsReward");
        else
            duelsNote.SetText(DailySpinWindowControl.IsReady ? "menuDuelsSpin" : "menuDuelsNote");
    }

    private void ShowProgress()
    {
        bool hasPassedNothing = !IsFirstMapUnlocked() && PropertyKeys.Experience.Value == 0;
        playMainNote.LocaleKey = hasPassedNothing ? "menuFirstLesson" : "menuPassed";
        ShowOpen(garageRow);
        if (!IsFirstMapUnlocked())
        {
            garageNote.SetText("menuGarageLater");
            return;
        }

        int owned = ItemsGroup<VehicleInfo>.GetAllItems().Count(vehicle => Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey));
        garageNote.SetText(owned == 1 ? "menuOneCar" : "menuCars", $"{owned}");
    }

    /// <summary>Before the licence keys pass over the line, it looks locked, and a click says what opens it.</summary>
    private static void ShowOpen(PlateButton row)
    {
        row.TakesFocus = IsFirstMapUnlocked();
        row.ShownState = row.TakesFocus ? null : ControlState.Off;
        row.Dress();
    }

    private bool LeadsToLicence()
    {
        if (IsFirstMapUnlocked())
            return false;

        Core.UI.DefinedWindows.MessageDialog.Show("menuGarageLater", "menuLicenceText", ["back", "menuLessons"], answer =>
        {
            if (answer == 1)
                OpenNormalMode();
        });
        return true;
    }

    private void ShowCar()
    {
        string? chosen = NewGarage.GarageManager.Instance?.CurrentCarID ?? ItemsGroup<VehicleInfo>.DefaultID;
        if (ItemsGroup<VehicleInfo>.GetItem(chosen) is not { } car || Core.Store.GetStoreItem(car.vehicleStoreItemKey) is not { } item)
            return;

        carName.SetText(item.ItemNameLocaleKey);
        carInfo.SetText(item.ItemDescriptionLocaleKey);
    }
}
