using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A control of the driving display, for mouse and finger only.</summary>
public sealed class HudButton : Button
{
    private static readonly Color hovered = Color.White.WithAlpha(0.1f);
    private static readonly Color pressed = Palette.DeepInk.WithAlpha(0.4f);

    /// <summary>Lies over the button and answers the pointer.</summary>
    public PlateWidget cover = null!;

    public HudButton() => TakesFocus = false;

    /// <summary>An invisible button over a part of the display.</summary>
    public static HudButton Over(Area place, float radius)
    {
        var cover = place.Add<PlateWidget>("Button").Area;
        cover.Fill();
        return cover.Object.Add<HudButton>(button =>
        {
            button.cover = cover.Object.Get<PlateWidget>()!;
            button.cover.Style = new PlateStyle(Color.Clear) { Radius = radius };
        });
    }

    protected override void StateChanged(ControlState state, bool atOnce) => cover.Style = cover.Style with
    {
        Fill = state switch { ControlState.Hovered => hovered, ControlState.Pressed => pressed, _ => Color.Clear }
    };
}
