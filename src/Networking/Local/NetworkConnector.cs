namespace Velmorin.Networking.LAN;

/// <summary>Keeps the one side that this program has in a local game, and drives it.</summary>
public sealed class NetworkConnector : Behaviour
{
    /// <summary>Null: there is no local game.</summary>
    public static NetworkEntity? currentEntity { get => current.Value; private set => current.Value = value; }

    /// <summary>Null for a host, too.</summary>
    public static Client? client => currentEntity as Client;

    /// <summary>Null, with a line in the log, when another host runs on this computer.</summary>
    public static Server? SetupAsServer(int maxConnectedClients)
    {
        var server = new Server(maxConnectedClients);
        server.RegisterCustomMessage(Messages.CustomNetworkMessages.buttonDownMessage, (sender, text) => sender.HearButton(text, isDown: true));
        server.RegisterCustomMessage(Messages.CustomNetworkMessages.buttonUpMessage, (sender, text) => sender.HearButton(text, isDown: false));
        Take(server);
        return server.IsListening ? server : null;
    }

    /// <param name="stopListeningOnServerFound">One host is enough.</param>
    /// <param name="connectAutomatically">It goes to the first host that it hears; else it waits for <see cref="Client.ConnectIfAvalible"/>.</param>
    public static Client SetupAsClient(bool stopListeningOnServerFound, bool connectAutomatically)
    {
        var client = new Client(stopListeningOnServerFound, connectAutomatically);
        Take(client);
        return client;
    }

    /// <summary>A guest says before that he goes.</summary>
    public static void Disconnect()
    {
        client?.WillDisconnect();
        currentEntity?.Disconnect();
        currentEntity = null;
        Application.WorksMinimized = false;
    }

    protected override void Frame() => currentEntity?.Poll();

    protected override void ApplicationPaused(bool isPaused)
    {
        if (isPaused)
            currentEntity?.EnteredBackground();
        else
            currentEntity?.ReturnedFromBackground();
    }

    protected override void Destroyed() => Disconnect();

    private static void Take(NetworkEntity entity)
    {
        if (connector.Value.Alive() == null)
        {
            connector.Value = new SceneObject("!Network").Add<NetworkConnector>();
            World.KeepAcrossLoads(connector.Value.Object);
        }

        currentEntity?.Disconnect();
        currentEntity = entity;
        Application.WorksMinimized = entity is Server; // the others hear each other through him
        entity.Initialize();
    }

    private static readonly PerRun<NetworkEntity?> current = new();
    private static readonly PerRun<NetworkConnector?> connector = new();
}
