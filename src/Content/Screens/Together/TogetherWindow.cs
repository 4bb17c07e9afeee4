using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using OBRIN;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>Four ways to other players; each leads into the car park of a room.</summary>
public sealed class TogetherWindow : StandardWindow, IBackRequestHandler
{
    public Label mapLabel = null!;
    public PictureWidget mapImage = null!;

    /// <summary>Over the town while the service is only starting.</summary>
    public SceneObject looking = null!;

    /// <summary>Instead of the town while the service does not answer.</summary>
    public SceneObject offline = null!;
    public Label offlineText = null!;
    public PlateButton drive = null!;
    public PlateButton room = null!;

    /// <summary>There while a service keeps the list.</summary>
    public SceneObject ranking = null!;

    private int shownWeek;

    /// <summary>Into the next free room of the week; where no service brings players together, to those in the own network.</summary>
    [Callable]
    public void DriveNow()
    {
        if (!IsOnline)
        {
            ServiceAddress.Look();
            return;
        }

        if (ServiceAddress.IsOwn)
            MultiplayerCommands.ConnectNearby();
        else
            MultiplayerCommands.ConnectToPhoton();

        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
    }

    /// <summary>Two who both press it meet: one of them becomes the host.</summary>
    [Callable]
    public void FindNear()
    {
        MultiplayerCommands.ConnectNearby();
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
    }

    [Callable]
    public void HostHere()
    {
        MultiplayerCommands.ConnectAsServer();
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
    }

    /// <summary>Back to driving alone.</summary>
    [Callable]
    public void ProcessBackRequest()
    {
        MultiplayerModule.LeaveMatch();
        Hide();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ShowState(isNews: true);
    }

    /// <summary>Once, before the first room.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        var wasHelped = Core.Data.GetProperty("multiplayerHelpShown", false, Persistence.CloudName);
        if (wasHelped.Value)
            return;

        wasHelped.Value = true;
        Core.UI.ShowWindow(TogetherPopups.HelpKey);
    }

    protected override void Frame()
    {
        base.Frame();
        if (IsVisible)
            ShowState(isNews: false);
    }

    private static bool IsOnline => MultiplayerModule.IsOBRINInitialized() && ServiceAddress.Current != null;

    private void ShowState(bool isNews)
    {
        bool hasPlates = IsOnline && !ServiceAddress.IsOwn, isLooking = !IsOnline && (!ServiceAddress.IsKnown || Client.IsSigningIn);
        bool isOffline = !IsOnline && !isLooking;
        if (!isNews && offline.Active == isOffline && looking.Active == isLooking && room.Interactive == hasPlates && shownWeek == MultiplayerState.week)
            return;

        shownWeek = MultiplayerState.week;
        (offline.Active, looking.Active) = (isOffline, isLooking);
        string address = ServiceAddress.Chosen.Value;
        offlineText.SetText(address == "" ? "offlineText" : "offlineAt", address);
        room.Interactive = hasPlates;
        ranking.Active = IsOnline;
        room.note!.SetText(!hasPlates ? "togetherRoomNone" : Networking.IsReconectingPossible() ? "togetherRoomBack" : "togetherRoomText");
        drive.caption!.SetText(isOffline ? "togetherRetry" : "togetherDrive");
        ShowTown();
    }

    /// <summary>Anew with each change: the service names it. The car park chooses it: a mission that begins from here stays the player's.</summary>
    private void ShowTown()
    {
        if (MultiplayerModule.GetWeeklyMissionPack() is not { } pack)
            return;

        mapLabel.SetText(pack.PackNameLocaleKey);
        mapImage.Picture = Assets.Load<Picture>(pack.PackImagePath ?? "");
        if (IsOnline)
            MenuWindow.NoteMap();
    }
}
