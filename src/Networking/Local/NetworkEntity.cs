namespace Velmorin.Networking.LAN;

/// <summary>One side of a local game: the host's or a guest's.</summary>
public abstract class NetworkEntity
{
    /// <summary>Begins to look for the others.</summary>
    public abstract void Initialize();

    public abstract void Disconnect();

    /// <summary>The program is out of sight.</summary>
    public virtual void EnteredBackground() { }

    public virtual void ReturnedFromBackground() { }

    /// <summary>Once a frame.</summary>
    internal abstract void Poll();

    internal static void NetworkLog(string text) => Journal.Info("NETWORK: " + text);
}
