namespace Velmorin.Networking.PhotonCore;

/// <summary>Properties by which rooms can be searched; the name is also the key of the property.</summary>
public enum PARAMETER_ID { C0, C1, C2, C3, C4, C5, C6, C7, C8, C9 }
