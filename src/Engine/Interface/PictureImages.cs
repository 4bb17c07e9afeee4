using Kerbline.Engine.Drawing;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>Pictures as the interface's drawing library sees them.</summary>
internal static class PictureImages
{
    /// <summary>Null for a picture that cannot be drawn here, such as a camera's target in a run without a window.</summary>
    public static SKImage? Of(Picture picture) => (picture.Alive() as IHasImage)?.Image;
}
