namespace Kerbline.Engine.Drawing;

/// <summary>Which program draws a surface, in the order of drawing: what hides much comes late, so that little is drawn twice.</summary>
internal enum SurfaceKind
{
    Solid, Matte, Textured, CutOut, Leaves, Facade, Ground,
    /// <summary>From here on surfaces are blended with what lies behind, after the sky.</summary>
    SoftShadow,
    Flat,
    /// <summary>See-through without a picture: it mirrors like paint.</summary>
    Glass,
    SeeThrough, Glow,
    /// <summary>The shine round a lamp.</summary>
    Shine
}
