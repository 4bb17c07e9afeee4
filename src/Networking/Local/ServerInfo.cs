namespace Velmorin.Networking.LAN;

/// <summary>A host that was heard.</summary>
public sealed record ServerInfo(string ipAdress, string name);
