namespace Kerbline.Engine.Drawing;

/// <summary>What all meshes of one name add to a picture.</summary>
/// <param name="Picture">"camera", "shadow", "near shadow" or "mirror".</param>
/// <param name="Corners">That the graphics card works out; neighbouring triangles share them.</param>
public readonly record struct DrawnShare(string Picture, string Mesh, int Calls, int Copies, int Triangles, int Corners);
