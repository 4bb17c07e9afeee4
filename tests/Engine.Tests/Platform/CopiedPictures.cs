using Kerbline.Engine.Drawing;
using SkiaSharp;

namespace Kerbline.Engine.Tests.Platform;

public class CopiedPictures
{
    [Fact]
    public void TheBitmapForTheClipboardShowsTheSamePicture()
    {
        byte[] pixels = [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 9, 8, 7, 255, 99, 98, 97, 255, 50, 51, 52, 255];
        byte[] png = Picture.FromPixels(3, 2, pixels).ToPng();
        Assert.Equal(SKBitmap.Decode(png).Pixels, SKBitmap.Decode(CopiedPicture.ToBitmap(png)).Pixels);
    }
}
