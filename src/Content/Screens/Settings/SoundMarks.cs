using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Settings;

internal static class SoundMarks
{
    /// <summary>Two faces of a button with a sign: bright, and struck out.</summary>
    public static (SceneObject On, SceneObject Off) OnAndOff(this PlateButton button, Outline icon)
    {
        button.icon!.Object.Active = false;
        var on = button.Area.Icon(icon, Palette.Text).Covering(new Margins(14));
        var off = button.Area.Add<Area>("Off").Covering(new Margins(14));
        off.Icon(icon, Palette.Off).Covering();
        off.Add<Strike>("Strike").Covering();
        return (on.Object, off.Object);
    }

    /// <summary>A line across what is switched off.</summary>
    public sealed class Strike : Sign
    {
        protected override void Paint(Painter painter, Vector2 size)
        {
            painter.Line(Vector2.Zero, size, Palette.Raised, 9);
            painter.Line(Vector2.Zero, size, Palette.SoftText, 3);
        }
    }
}
