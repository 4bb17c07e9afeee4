namespace Kerbline.Content.Levels;

/// <summary>A turn at a crossing.</summary>
/// <param name="Middle">Of the box that holds it, looking the way one comes.</param>
/// <param name="Size">Metres across, up and along.</param>
/// <param name="IsLeft">Else it leads to the right.</param>
internal readonly record struct Turn(Place Middle, Vector3 Size, bool IsLeft);
