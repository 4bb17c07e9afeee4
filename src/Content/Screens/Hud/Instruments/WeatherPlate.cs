using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Weather;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Where the weather changes, sun, moon or rain stands in the clock in place of its own sign.</summary>
internal static class WeatherPlate
{
    public static void Add(Area clock, IconWidget ownSign)
    {
        var holder = clock.Add<Area>("Weather").At(24, 9, 28, 28);
        Outline[] icons = [Icons.Sun, Icons.Rain, Icons.Moon, Icons.NightRain];
        SceneObject[] signs = [.. icons.Select(icon => holder.Icon(icon, Palette.Text).Covering().Object)];
        clock.Object.Add<WeatherSign>(sign => (sign.plate, sign.otherwise, sign.weatherIcons) = (holder.Object, ownSign.Object, signs));
    }
}
