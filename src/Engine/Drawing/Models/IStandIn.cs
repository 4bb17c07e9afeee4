namespace Kerbline.Engine.Drawing;

/// <summary>A merged piece of scenery that draws for many <see cref="Drawable"/>s at once.</summary>
internal interface IStandIn
{
    /// <summary>
    /// The drawable was switched off or got a look of its own. Its triangles leave the piece for good; when it works again, it
    /// draws itself.
    /// </summary>
    void Release(Drawable drawable);
}
