using Kerbline.Content.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using NewGarage;
using OBRIN;
using Velmorin;
using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>The car park of a room, as it fills.</summary>
public sealed class LobbyWindow : MultiplayerInitView
{
    /// <summary>Seconds that each of the tips stays.</summary>
    private const double tipTime = 5;
    private const int tips = 4;

    private ShowMultiplayerCondition[]? conditions;

    /// <summary>The way to the road has changed, perhaps while the player was in the garage.</summary>
    private bool isNews;

    public PlayerInfoData[] playerInfo = [];
    public Label count = null!;
    public NumberPlate plate = null!;
    public MultiplayerFacebook account = null!;

    /// <summary>There while the player lacks a vehicle.</summary>
    public SceneObject borrow = null!;
    public SceneObject veil = null!;
    public Label mapLabel = null!;
    public PictureWidget mapImage = null!;
    public Label state = null!;
    public Label stateText = null!;
    public Label waitingLabel = null!;

    /// <summary>Where others drive already: that he can follow at once, and what he comes in time for; in place of the two lines about the company.</summary>
    public SceneObject running = null!;
    public CountRing untilEvent = null!;
    public Label eventText = null!;
    public PlateButton go = null!;

    protected override void OnWillShow()
    {
        MultiplayerModule.ChooseWeeklyPack();
        RentCar.TakeAgain();
        GameplaySettings.VehicleId.Value = PlayerCar.Chosen;
        base.OnWillShow();
        borrow.Active = RentCar.Lendable.Length > 0;
        Core.UI.HideWindow(WindowKeys.MiscHUD); // the room's plate stands there
        UpdateUIElements();
        isNews |= !go.Object.Active;
    }

    protected override void Frame()
    {
        base.Frame();
        if (!isNews || !IsFocused || !IsEnabled)
            return;

        isNews = false;
        // Whoever presses once more in his hurry, while a room is looked for, must not find himself borrowing a vehicle.
        InterfaceInput.Current?.Focused = go.Object.Active ? go.Object : null;
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        if (Core.States.Active?.Key == StateKeys.Menu && !Core.States.IsSwitchingState)
            Core.UI.ShowWindow(WindowKeys.MiscHUD);
    }

    protected override void UpdateUIElements()
    {
        foreach (var condition in conditions ??= Object.GetAllInChildren<ShowMultiplayerCondition>(inactiveToo: true))
            condition.ShowConditionUpdate();

        account.Refresh();
        var players = Networking.players;
        bool isWaiting = players.Length == 0;
        for (int i = 0; i < playerInfo.Length; i++)
            playerInfo[i].UpdatePlayerInfo(players.ElementAtOrDefault(i));

        if (Networking.myPlayer is { } me && me.GetPlayerProperty(MultiplayerModule.PlayerPictureHashKey) == null)
            me.SetPlayerProperty(MultiplayerModule.PlayerPictureHashKey, OwnFace());

        if (Networking.myPlayer is { } driver && !PlayerCar.Chosen.Equals(driver.GetPlayerProperty(MultiplayerModule.PlayerVehiclePropertyKey)))
            driver.SetPlayerProperty(MultiplayerModule.PlayerVehiclePropertyKey, PlayerCar.Chosen); // he comes from the garage

        count.SetTextDirectly(isWaiting ? "" : $"{players.Length} / {playerInfo.Length}");
        plate.Code = Networking.Hosted?.RoomName ?? "";
        plate.Object.Active = plate.Code.Length == NumberPlate.Length;
        veil.Active = isWaiting;
        ShowTown();
        bool isNear = MultiplayerModule.connectionType != MultiplayerModule.ConnectionType.Photon;
        state.SetText(players.Length > 1 ? "lobbyCompany" : "lobbyNobody");
        stateText.SetText((players.Length > 1, isNear) switch
        {
            (true, true) => CanStart ? "multiNot8" : "lobbyHostStarts",
            (true, false) => "lobbyEachStarts",
            (_, true) => "lobbyNobodyNear",
            _ => "lobbyNobodyText"
        });
        bool isRunning = MultiplayerModule.IsMatchRunning && CanStart && !isWaiting;
        isNews |= isRunning != running.Active;
        running.Active = isRunning;
        state.Object.Active = stateText.Object.Active = !running.Active;
        if (running.Active)
            ShowEvent();

        waitingLabel.SetText($"multiIntro{(int)(Clock.RealNow / tipTime) % tips + 1}");
        bool canGo = !isWaiting && CanStart;
        isNews |= canGo != go.Object.Active;
        go.Object.Active = canGo;
        go.caption!.SetText(MultiplayerModule.IsMatchRunning ? "lobbyJoin" : players.Length == 1 ? "lobbyAlone" : isNear ? "lobbyStart" : "lobbyGo");
    }

    /// <summary>The one in which he can still take part, else the next.</summary>
    private void ShowEvent()
    {
        bool isOpen = MultiplayerTrophyManager.UntilLastEntry(Networking.timestamp) > 0;
        eventText.SetText(isOpen ? "lobbyEventOpen" : "lobbyInTime");
        untilEvent.SecondsLeft = (int)(isOpen
            ? MultiplayerTrophyManager.UntilLastEntry(Networking.timestamp)
            : MultiplayerTrophyManager.UntilNextEvent(Networking.timestamp));
    }

    /// <summary>The page before offers to try again; here the player reads why.</summary>
    protected override void GiveUp()
    {
        bool isOnline = MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Photon;
        base.GiveUp();
        ServiceAddress.Look();
        string cause = isOnline ? MultiplayerModule.LossReason == MultiplayerModule.FullReason ? "roomFull" : "offlineText"
            : MultiplayerModule.beServer ? "lobbyHostTaken" : "lobbyHostGone";
        Core.UI.DefinedWindows.MessageDialog.Show("offlineTitle", cause, ["ok"]);
    }

    private static int OwnFace()
    {
        var own = PlayerProfile.playerPicture;
        int number = Faces.All.ToList().FindIndex(face => own != null && Assets.Load<Picture>(DuelTables.FacesPath + face.PictureName) == own);
        return Math.Max(0, number);
    }

    private void ShowTown()
    {
        if ((MultiplayerModule.RunningPack ?? GameplaySettings.MissionPack.Value) is not { } pack)
            return;

        mapLabel.SetText(pack.PackNameLocaleKey);
        mapImage.Picture = Assets.Load<Picture>(pack.PackImagePath ?? "");
    }
}
