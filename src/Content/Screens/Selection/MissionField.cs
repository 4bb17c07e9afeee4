using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>A mission as a small card: its number and stars, or a padlock.</summary>
internal static class MissionField
{
    public const float Width = 145;
    public const float Height = 150;

    public static LevelButton Make(Area parent)
    {
        var plate = parent.Add<PlateWidget>("Mission").At(0, 0, Width, Height);
        var card = plate.Object.Add<MissionCardButton>(made => (made.look, made.plate) = (ButtonLook.Card, plate));
        card.Dress();
        var area = card.Area;
        var level = card.Object.Add<LevelButton>();
        var open = area.Add<Area>("Open").Covering();
        level.openState = open.Object;
        level.levelNumber = open.Text("", Style.Hero with { Size = 60 });
        level.levelNumber.Centred(Width / 2, 62, Width - 20);
        var vehicle = open.Add<CarIcon>("Vehicle").At(Width - 82, 0, 84, 48);
        (vehicle.KeepAspect, vehicle.TakesPointer) = (true, false);
        var pale = open.Add<Stars>("Stars").At(Width / 2 - 44, 100, 88, 30);
        pale.Missing = Color.Hex(0x50658F);
        for (int won = 1; won <= 3; won++)
        {
            var stars = area.Add<Stars>($"{won} won").At(Width / 2 - 44, 100, 88, 30);
            stars.Won = won;
            level.stars[won - 1] = stars.Object;
        }

        var padlock = area.Add<Area>("Locked").Covering();
        padlock.Icon(Icons.Locked, Palette.Off).At(Width / 2 - 21, 58, 42, 42);
        level.lockedState = padlock.Object;
        level.levelNumberSmall = area.Text("", Style.Tab with { Size = 27 }, Palette.Off).FromLeft(16, 26, 60);
        level.levelNumberSmall.Transform.SetParent(padlock.Transform, keepWorldPlace: false);
        level.backGrounds =
        [
            area.Frame("Locked ground", Palette.Panel.WithAlpha(0.6f), Color.Hex(0x2A3957), 2),
            area.Frame("Open ground", Color.Clear, Palette.ButtonEdge, 2),
            area.Frame("Gold", Color.Clear, Palette.Main, 3)
        ];
        level.inactiveState = area.Frame("Not owned", Palette.Panel.WithAlpha(0.4f), Color.Hex(0x2A3957), 2).Object;
        level.selected = area.Frame("Chosen", Color.White.WithAlpha(0.1f), Palette.Text, 3);
        return level;
    }
}
