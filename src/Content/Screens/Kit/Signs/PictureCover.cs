using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Screens.Kit;

public static class PictureCover
{
    /// <summary>Where a picture fills an area of any shape without being stretched: it is too large where the shapes differ.</summary>
    /// <param name="picture">The whole of it.</param>
    /// <param name="size">Of the area.</param>
    /// <param name="upright">What reaches out above: 0 nothing, 1 all that is too much.</param>
    public static Rect Over(this Picture picture, Vector2 size, float upright = 0.5f)
    {
        float scale = MathF.Max(size.X / picture.Width, size.Y / picture.Height);
        var whole = scale * new Vector2(picture.Width, picture.Height);
        return new Rect((size.X - whole.X) / 2, (size.Y - whole.Y) * (1 - upright), whole.X, whole.Y);
    }
}
