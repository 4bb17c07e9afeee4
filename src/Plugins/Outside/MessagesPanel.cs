using Kerbline.Engine.Developer;
using TarvoStore;

namespace Kerbline.Plugins.Outside;

/// <summary>Messages that the makers could send, each at a press.</summary>
public sealed class MessagesPanel() : DeveloperPanel("Messages")
{
    private string result = "";

    protected override void Draw(PanelTools tools)
    {
        tools.Text(PushNotificationsAmazon.PushToken is { Length: > 0 } token ? $"Sent to {token}" : "Nobody has registered");
        if (tools.Button("News"))
            Tell(PushDesk.Current.Send("Roadworks in Halvesk: mind the signs."));

        if (tools.Button("500 coins for coming back"))
            Tell(PushDesk.Current.Send("Your coins wait in the game.", isStart: true, new Dictionary<string, string> { [StoreKeys.Coins] = "500" }));

        tools.Text(result);
    }

    private void Tell(bool isSent) => result = isSent ? "Sent" : "Not sent";
}
