using Kerbline.Content.Screens;
using VirovovIror.UI;

namespace Kerbline.Content.Levels;

/// <summary>The windows of the menus; the garage behind them is a scene of its own.</summary>
internal static class MenuScenes
{
    public static IEnumerable<float> Menu(Scene scene)
    {
        ScreenList.AddTo(ScreenHome.Menu);
        new SceneObject("Currency menus").Add<CurrencyMenus>();
        yield return 1;
    }
}
