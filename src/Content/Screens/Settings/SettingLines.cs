using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Audio;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Lines of a page of settings. They are counted from the middle of the page, so that a page can begin above or below it.</summary>
internal static class SettingLines
{
    private const float first = 304;
    private const float pitch = 84;
    private const float height = 64;
    private const float left = 36;
    private const float width = 1368;
    private const float controlWidth = 640;

    /// <summary>A name at the left.</summary>
    /// <returns>Room for its control at the right.</returns>
    public static Area Line(this Area page, Caption name, Outline icon, int line)
    {
        float top = first + pitch * line;
        page.Icon(icon).At(left, top + 15, 34, 34);
        page.Text(name, Style.Body).FromLeft(left + 56, top + height / 2, width - controlWidth - 80);
        return page.Add<Area>(name.Text).At(left + width - controlWidth, top, controlWidth, height);
    }

    public static Switch SwitchLine(this Area page, Caption name, Outline icon, int line)
    {
        var toggle = page.Line(name, icon, line).Switch();
        toggle.At(controlWidth - Style.Toggle.X, (height - Style.Toggle.Y) / 2, Style.Toggle.X, Style.Toggle.Y);
        return toggle;
    }

    /// <summary>A line that is pressed as a whole.</summary>
    public static PlateButton SoundLine(this Area page, Caption name, Outline icon, int line) =>
        page.ListRow(name, icon).At(left - 16, first + pitch * line, width + 32, height);

    public static void VolumeBar(this Area page, AudioType type, int line)
    {
        var place = page.Line("settingVolume", Icons.Sound, line);
        var bar = place.ValueBar(hasSteps: true);
        bar.At(0, (height - 34) / 2, controlWidth - 80, 34);
        bar.number = place.Text(Caption.Plain(""), Style.Value).FromRight(controlWidth, height / 2, 60);
        bar.Object.Add<VolumeBinding>(binding => binding.type = type);
    }

    /// <summary>A switch that only shows; the whole line is pressed.</summary>
    public static (SceneObject On, SceneObject Off) OnAndOffSwitch(this PlateButton line)
    {
        var place = line.Area.Add<Area>("Faces");
        place.Object.Add<LayoutSize>(size => size.Ignored = true);
        (place.LowerAnchor, place.UpperAnchor) = (new Vector2(1, 0.5f), new Vector2(1, 0.5f));
        (place.Pivot, place.Position, place.Size) = (new Vector2(1, 0.5f), new Vector2(-16, 0), Style.Toggle);
        return (Face(place, 1), Face(place, 0));
    }

    private static SceneObject Face(Area place, float on)
    {
        var face = place.Add<SwitchFace>("Face").Covering();
        (face.Place, face.TakesPointer) = (on, false);
        return face.Object;
    }
}
