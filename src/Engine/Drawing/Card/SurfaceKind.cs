namespace Kerbline.Engine.Drawing;

/// <summary>Which program draws a surface, in the order of drawing.</summary>
internal enum SurfaceKind
{
    /// <summary>
    /// Few triangles with many pixels come first: a driver without a graphics card draws them while the many small triangles are
    /// prepared.
    /// </summary>
    Facade, Ground, Water,
    Solid, Matte, Textured, CutOut, Leaves,
    /// <summary>
    /// Beyond all shadows of the sun, where pixels cost less. Land in the distance comes last: trees and houses cover most of it.
    /// </summary>
    FarLeaves, FarGround,
    /// <summary>From here on surfaces are blended with what lies behind, after the sky.</summary>
    SoftShadow,
    /// <summary>Before all that is blended: soft shadows and panes lie over it.</summary>
    Letters,
    Flat,
    /// <summary>See-through without a picture: it mirrors like paint.</summary>
    Glass,
    SeeThrough, Glow,
    /// <summary>The shine round a lamp.</summary>
    Shine
}
