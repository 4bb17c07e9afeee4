namespace Velmorin.Networking.PhotonCore;

/// <summary>On an object that belongs to a player: finds him, and hangs the object below the connection, whose end it then shares.</summary>
public class PhotonPlayerInstance : Behaviour
{
    public NetworkingView view = null!;

    /// <summary>Null until he is known.</summary>
    public IPlayer? myPlayer { get; private set; }

    protected override void Created()
    {
        Find();
        if (myPlayer == null)
            Journal.Info("Can't find player for player Instance!!!!");
    }

    protected override void LateFrame()
    {
        if (myPlayer == null)
            Find();
    }

    private void Find()
    {
        myPlayer = Networking.GetPlayer(view.ownerID);
        if (myPlayer != null && Networking.Hosted is { } connection)
            Transform.SetParent(connection.Transform);
    }
}
