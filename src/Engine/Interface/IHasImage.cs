using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>A picture that the interface can show.</summary>
internal interface IHasImage
{
    /// <summary>Belongs to the picture, which keeps it as long as it lives. First row on top.</summary>
    SKImage? Image { get; }
}
