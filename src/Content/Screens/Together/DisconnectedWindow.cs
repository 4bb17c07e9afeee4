using System.Globalization;
using Kerbline.Content.Screens.Kit;
using Velmorin;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>Tells why a match was lost, and offers the way back where there is one.</summary>
public sealed class DisconnectedWindow : ModalWindow, IBackRequestHandler
{
    public Label cause = null!;

    /// <summary>The button that leads back.</summary>
    public PlateButton wayBack = null!;

    public static void ShowSample(Window window) => ((DisconnectedWindow)window).Tell("Timeout", mayComeBack: true);

    /// <summary>Without the others there is nothing to go back to on the road.</summary>
    [Callable]
    public void ProcessBackRequest()
    {
        Hide();
        CommonCommands.SwitchState(StateKeys.Menu);
    }

    /// <summary>
    /// The window stays until the room is found, or says why not. In the own network the way leads to the car park, where one of those who are
    /// left becomes the host.
    /// </summary>
    [Callable]
    public void ComeBack()
    {
        if (IsNear)
        {
            MenuState.showMultiplayerLobby = true;
            ProcessBackRequest();
            return;
        }

        cause.SetText("lossLooking");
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

    private static bool IsNear => MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Wifi;

    private void TellAgain(string reason) => Tell(MultiplayerModule.LossReason, MultiplayerModule.MayComeBack);

    private void Tell(string reason, bool mayComeBack)
    {
        string key = reason switch
        {
            "manual disconnect" or "manual disconect" => "lossRoom", // the room was empty when the player came back
            "Manual disconect" => "lossHost",
            "NoAnswer" => "lossOthers",
            MultiplayerModule.AwayReason => "lossAway",
            "RemoteConnectionClose" => "lossClosed",
            _ => "lossServer"
        };
        string text = Core.Locale.GetString(key);
        wayBack.caption!.SetText(IsNear ? "lossCarPark" : "disconnectedBack");
        if (IsNear)
        {
            var words = CultureInfo.InvariantCulture;
            cause.SetTextDirectly(MultiplayerModule.Share is var (place, players, experience)
                ? $"{text} {string.Format(words, Core.Locale.GetString("lossShare"), place, players, experience)}" : text);
            wayBack.Object.Active = true;
            if (!IsHidden)
                wayBack.Focus();

            return;
        }

        cause.SetTextDirectly(mayComeBack ? $"{text} {Core.Locale.GetString(key == "lossClosed" ? "lossTry" : "disconnectedText")}" : text);
        wayBack.Object.Active = mayComeBack;
        if (mayComeBack && !IsHidden)
            wayBack.Focus();
    }
}
