using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A question or a message in the middle of the screen.</summary>
/// <param name="Kerb">Red, on top: something went wrong.</param>
/// <param name="Disc">Pale, at the left.</param>
/// <param name="Icon">In the disc.</param>
/// <param name="Title">One line.</param>
/// <param name="Text">Three lines at most.</param>
/// <param name="Buttons">Row for the buttons; the wanted or safe choice comes last and is the main button.</param>
public sealed record MessageFrame(SceneObject Kerb, PlateWidget Disc, IconWidget Icon, Label Title, Label Text, Area Buttons)
{
    private const float width = 880;
    private const float height = 424;
    private const float side = 48;

    /// <param name="page">The window's own area.</param>
    /// <param name="icon">What it is about.</param>
    /// <param name="color">Of the icon.</param>
    /// <param name="isAlarm">Something went wrong: a red kerb lies on top.</param>
    /// <param name="more">Height of a second row of buttons above the usual one; see <see cref="MoreButtons"/>.</param>
    /// <param name="isUnasked">It comes by itself, as alarms do.</param>
    public static MessageFrame Make(Area page, Outline icon, Color color, bool isAlarm = false, float more = 0, bool isUnasked = false)
    {
        var panel = page.Popup(width, height + more, isUnasked || isAlarm);
        var kerb = panel.Add<Area>("Kerb").Covering();
        (kerb.Clips, kerb.ClipRadius) = (true, Style.PanelRadius);
        var stones = kerb.Add<KerbStripe>("Stones").At(0, 0, width, 12);
        (stones.First, stones.Second) = (Palette.Stop, Color.White);
        var disc = panel.Add<PlateWidget>("Disc").At(side, 80, 120, 120);
        var sign = disc.Area.Icon(icon, color, 2.1f).Covering(new Margins(21));
        var title = panel.Text("", Style.PopupTitle).Capitals().FromLeft(204, 96, width - 204 - side);
        var text = panel.Paragraph("", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6))
            .At(204, 139, width - 204 - side, 126);
        text.SmallestShare = 0.8f;
        var buttons = panel.Row(Style.BottomGap, TextAlign.Right).At(side, 296 + more, width - 2 * side, 88);
        var frame = new MessageFrame(kerb.Object, disc, sign, title, text, buttons);
        frame.Dress(icon, color, isAlarm);
        return frame;
    }

    /// <summary>Says what it is about from now on.</summary>
    public void Dress(Outline icon, Color color, bool isAlarm)
    {
        (Icon.Icon, Icon.Color) = (icon, color);
        Disc.Style = new PlateStyle(color.WithAlpha(0.18f)) { Radius = 60 };
        Kerb.Active = isAlarm;
    }

    /// <summary>A second row of buttons, above the usual one.</summary>
    public Area MoreButtons() =>
        Buttons.Transform.Parent!.Object.Get<Area>()!.Row(Style.BottomGap, TextAlign.Right).At(side, 286, width - 2 * side, 80);
}
