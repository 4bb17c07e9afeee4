namespace Kerbline.Engine.Drawing;

/// <summary>One stiff piece of a <see cref="JointedModel"/>. Without a mesh nothing is drawn.</summary>
/// <param name="Levels">
/// Simpler meshes for greater distances, as in <see cref="Model.Levels"/>. The last one casts the shadow.
/// </param>
/// <param name="Tint">Colour of its painted parts.</param>
public readonly record struct JointedPiece(Mesh? Mesh, IReadOnlyList<DetailLevel> Levels, Color Tint);
