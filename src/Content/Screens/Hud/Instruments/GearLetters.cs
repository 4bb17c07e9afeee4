using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Shows the engaged gear, which is its text, among the places of a lever: a forward one by its number at D. With the engine off the lever stands
/// at P.
/// </summary>
public sealed class GearLetters : Label
{
    private const float pitch = 44;

    private static readonly string[] places = ["P", "R", "N", "D"];
    private static readonly TextStyle letters = TextStyles.Strong(31);

    private SmartProperty<bool>? runs;

    protected override void Started()
    {
        runs = PropertyKeys.CanDrive.Property;
        runs.ValueChanged += HandleEngine;
    }

    protected override void Destroyed()
    {
        runs?.ValueChanged -= HandleEngine;
        base.Destroyed();
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        int engaged = runs is { Value: false } ? 0 : Text == "R" ? 1 : Text == "N" && !IsShifting ? 2 : 3;
        string forward = engaged == 3 && Text is not ("" or "N") ? Text : places[3];
        for (int i = 0; i < places.Length; i++)
        {
            var place = new Vector2(size.X / 2 + pitch * (i - 1.5f), size.Y / 2);
            if (i == engaged)
                painter.Fill(new Rect(place.X - 19, place.Y - 21, 38, 42), Palette.Main, radius: 8);

            var color = i == engaged ? Palette.Ink : Color.Hex(0x8193B5);
            painter.Text(i == 3 ? forward : places[i], letters, place - new Vector2(0, 0.356f * letters.Size), color, TextAlign.Centre);
        }
    }

    /// <summary>Between two gears the box passes through neutral; the lever stays where it is.</summary>
    private static bool IsShifting =>
        (GameManager.Instance?.Vehicle.Alive() as Car)?.Drivetrain is { } box && box.nextGear > box.neutral;

    private void HandleEngine(bool isRunning) => Redraw();
}
