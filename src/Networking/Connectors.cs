using Velmorin.Networking.LAN;
using Velmorin.Networking.PhotonCore;

namespace Velmorin.Networking;

/// <summary>The templates from which <see cref="Networking"/> makes its connections.</summary>
public static class Connectors
{
    public const string Hosted = "PhotonConnector";
    public const string Local = "LANConnector";

    /// <summary>Before the first connection.</summary>
    public static void Register()
    {
        Assets.RegisterTemplate(Hosted, root => root.Add<PhotonConnection>());
        Assets.RegisterTemplate(Local, root => root.Add<LANConnection>());
    }
}
