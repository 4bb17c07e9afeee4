using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The road as the driver saw it last, blurred, behind the screens that open during a level. Elsewhere nothing.</summary>
public sealed class RoadPicture : Sign
{
    private const float scale = 0.25f;
    private const float blur = 1.6f; // pixels of the small picture

    private Picture? picture;

    protected override void Switched(bool on)
    {
        World.Destroy(picture);
        picture = null;
        Redraw();
        if (!on || GameManager.Instance?.GameState is not (GameState.WaitingForPlayer or GameState.Playing or GameState.CheckingContinue))
            return;

        Screenshots.Take(scale, blur, withInterface: false).Done += taken =>
        {
            picture = ((Operation<Picture>)taken).Result;
            Redraw();
        };
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (picture.Alive() is { } road)
            painter.Picture(road, road.Over(size), Color.White); // the window may have another shape by now
    }
}
