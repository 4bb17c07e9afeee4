using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>
/// What the player saw when the window opened, blurred and darkened. It stands still, so a pop-up costs nothing while it is up.
/// It keeps presses from everything below. The nearest group above holds the whole pop-up.
/// </summary>
public sealed class BlurredPicture : Sign
{
    private const float scale = 0.25f;
    private const float blur = 1.6f; // pixels of the small picture

    private Picture? picture;

    public BlurredPicture() => TakesPointer = true;

    protected override void Switched(bool on)
    {
        ScreenSounds.Play(on ? ScreenSounds.WindowOpens : ScreenSounds.WindowCloses);
        if (!on)
        {
            World.Destroy(picture);
            picture = null;
            return;
        }

        // The pop-up itself must not be in the picture.
        var group = Object.GetInParents<ElementGroup>()!;
        group.Opacity = 0;
        Screenshots.Take(scale, blur).Done += taken =>
        {
            group.Opacity = 1;
            picture = ((Operation<Picture>)taken).Result;
            Redraw();
        };
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        if (picture.Alive() is { } behind)
            painter.Picture(behind, behind.Over(size), Color.White); // the window may have another shape by now

        painter.Fill(rect, Style.Veil);
    }
}
