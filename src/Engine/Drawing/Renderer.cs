using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Drawing;

/// <summary>Draws the pictures of all cameras.</summary>
internal static class Renderer
{
    public static int DrawCalls => 0;

    public static int Triangles => 0;

    /// <summary>All working cameras by order, into their targets and the window.</summary>
    public static void Draw(GameWindow window) { }
}
