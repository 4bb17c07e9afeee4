namespace Kerbline.Contracts.Rooms;

/// <summary>What is wrong with the way between two computers.</summary>
/// <param name="Delay">Milliseconds that every message takes longer, in each direction.</param>
/// <param name="Jitter">Milliseconds by which they differ at most.</param>
/// <param name="Loss">Share of packets that get lost. What has to arrive is sent once more, and all behind it waits.</param>
public readonly record struct LinkTrouble(int Delay, int Jitter = 0, float Loss = 0);
