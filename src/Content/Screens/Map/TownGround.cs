using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>Streets and houses of the map window. Painted anew when the player moves it.</summary>
public sealed class TownGround : Sign
{
    private ITownMap? view;

    public TownGround() => TakesPointer = true;

    public MapPicture? Map { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), MapPicture.Land);
        view ??= Object.GetInParents<ITownMap>();
        if (view == null || Map == null)
            return;

        painter.Move(size / 2 + view.Place(Vector3.Zero), 0, view.Scale);
        Map.Paint(painter);
        painter.Back();
    }
}
