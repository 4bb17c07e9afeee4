namespace Kerbline.Engine.Drawing;

/// <summary>
/// What the <see cref="Renderer"/> puts into pictures, known to it through <see cref="DrawnThings"/>: a <see cref="Drawable"/>, or
/// a piece of merged scenery that belongs to no object.
/// </summary>
internal interface IDrawn
{
    int Layer { get; }

    /// <summary>In the world. Asked once a frame, so it should be kept.</summary>
    Bounds Bounds { get; }

    bool CastsShadow { get; }

    /// <summary>
    /// It keeps its place and shape, so its shadow need not be drawn in every frame. <see cref="DrawnThings.StillChanged"/> tells of
    /// exceptions.
    /// </summary>
    bool IsStill { get; }

    /// <summary>Names all that it may ever put into a picture, for <see cref="FirstSight"/>.</summary>
    void List(ISet<Mesh> meshes, ISet<Material> materials);

    /// <summary>Once for each picture that holds the box: camera, shadow of the sun, mirror of a wet road.</summary>
    void Draw(DrawList list);
}
