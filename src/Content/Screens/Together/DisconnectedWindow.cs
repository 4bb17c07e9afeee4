using Kerbline.Content.Screens.Kit;
using Velmorin;
using Velmorin.UI;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>Tells why a match was lost, and offers the way back where there is one.</summary>
public sealed class DisconnectedWindow : ModalWindow
{
    public Label cause = null!;

    /// <summary>The button that leads back.</summary>
    public PlateButton wayBack = null!;

    public static void ShowSample(Window window) => ((DisconnectedWindow)window).Tell("Timeout", mayComeBack: true);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Tell(MultiplayerModule.LossReason, MultiplayerModule.MayComeBack);
    }

    private void Tell(string reason, bool mayComeBack)
    {
        string key = reason switch
        {
            "manual disconnect" or "manual disconect" => "lossRoom", // the room was empty when the player came back
            "Manual disconect" => "lossHost",
            "NoAnswer" => "lossOthers",
            "RemoteConnectionClose" => "lossClosed",
            _ => "lossServer"
        };
        string text = Core.Locale.GetString(key);
        cause.SetTextDirectly(mayComeBack ? $"{text} {Core.Locale.GetString("disconnectedText")}" : text);
        wayBack.Object.Active = mayComeBack;
    }
}
