using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Interface;

/// <summary>Lays out and draws the sheets.</summary>
internal static class SheetRenderer
{
    /// <summary>Brings all layouts up to date; also in runs that draw nothing, so that pointers find their elements.</summary>
    public static void Layout() { }

    /// <summary>All working sheets by order, over the finished 3D picture.</summary>
    public static void Draw(GameWindow window) { }
}
