using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Weather;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Sun, moon or rain beside the clock, where the weather changes.</summary>
internal static class WeatherPlate
{
    public static void Add(Area top)
    {
        var holder = top.Add<Area>("Weather").At(810, 96, 46, 46);
        var plate = holder.Plate("Plate", 23).Covering();
        Outline[] icons = [Icons.Sun, Icons.Rain, Icons.Moon, Icons.NightRain];
        SceneObject[] signs = [.. icons.Select(icon => plate.Icon(icon, Palette.Text).At(9, 9, 28, 28).Object)];
        holder.Object.Add<WeatherSign>(sign => (sign.plate, sign.weatherIcons) = (plate.Object, signs));
    }
}
