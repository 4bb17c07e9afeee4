using System.Globalization;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>Tells why a match was lost or is over, and offers the way back where there is one.</summary>
public sealed class DisconnectedWindow : ModalWindow, IBackRequestHandler
{
    public MessageFrame message = null!;

    /// <summary>The button that leads back.</summary>
    public PlateButton wayBack = null!;

    /// <summary>There is no match to go back to: the button leads to a car park, where friends find each other again, or others.</summary>
    private bool leadsToCarPark;

    public static void ShowSample(Window window) => ((DisconnectedWindow)window).Tell("Timeout", mayComeBack: true);

    /// <summary>Without the others there is nothing to go back to on the road.</summary>
    [Callable]
    public void ProcessBackRequest()
    {
        Hide();
        CommonCommands.SwitchState(StateKeys.Menu);
    }

    /// <summary>The window stays until the room is found, or says why not.</summary>
    [Callable]
    public void ComeBack()
    {
        if (leadsToCarPark)
        {
            MenuState.showMultiplayerLobby = true;
            ProcessBackRequest();
            return;
        }

        message.Text.SetTextDirectly(Core.Locale.GetString("lossLooking"));
        wayBack.Object.Active = false;
        MultiplayerCommands.ComeBack();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Networking.DisconectedEvent -= TellAgain;
        Networking.DisconectedEvent += TellAgain;
        TellAgain("");
    }

    protected override void Destroyed()
    {
        Networking.DisconectedEvent -= TellAgain;
        base.Destroyed();
    }

    private void TellAgain(string reason) => Tell(MultiplayerModule.LossReason, MultiplayerModule.MayComeBack);

    private void Tell(string reason, bool mayComeBack)
    {
        string key = reason switch
        {
            "manual disconnect" or "manual disconect" => "lossRoom", // the room was empty when the player came back
            "Manual disconect" when MultiplayerModule.Host != null => "lossHost",
            LANConnection.CutOffReason when MultiplayerModule.Host != null => "lossSilent",
            MultiplayerModule.NoAnswerReason => "lossOthers",
            MultiplayerModule.AwayReason => "lossAway",
            MultiplayerModule.FullReason => "roomFull",
            "RemoteConnectionClose" => "lossClosed",
            _ => "lossServer"
        };
        bool isOver = key == "lossHost";
        message.Title.SetText(isOver ? "lossOver" : "multiDisconnected");
        message.Dress(isOver ? Icons.Finish : Icons.Network, isOver ? Palette.Main : Palette.Stop, isAlarm: !isOver);
        string text = key is "lossHost" or "lossSilent"
            ? Core.Locale.GetStringFormat(key, Players.NameOf(MultiplayerModule.Host!)) : Core.Locale.GetString(key);
        bool isNear = MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Wifi;
        if (isNear && MultiplayerModule.Share is var (place, players, experience))
            Add(string.Format(CultureInfo.InvariantCulture, Core.Locale.GetString("lossShare"), place, players, experience));
        else if (mayComeBack && key != "roomFull")
            Add(Core.Locale.GetString(key == "lossClosed" ? "lossTry" : "disconnectedText"));

        message.Text.SetTextDirectly(text);
        leadsToCarPark = isNear || key is "lossRoom" or "lossOthers";
        wayBack.caption!.SetText(leadsToCarPark ? "lossCarPark" : "disconnectedBack");
        wayBack.Object.Active = leadsToCarPark || mayComeBack;
        if (wayBack.Object.Active && !IsHidden)
            wayBack.Focus();

        void Add(string sentence) => text = Core.Locale.GetStringFormat("lossAndMore", text, sentence);
    }
}
