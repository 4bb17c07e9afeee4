namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>A marked place for one vehicle.</summary>
/// <param name="Place">Name of its lot or strip.</param>
/// <param name="Number">From 1: from the entry, left row first; along the kerb in driving direction.</param>
/// <param name="Yaw">Of a car that stands nose first.</param>
/// <param name="KeepFree">A mission needs it.</param>
public readonly record struct Bay(string Place, int Number, Vector3 At, float Yaw, float Width, float Length, bool KeepFree);
