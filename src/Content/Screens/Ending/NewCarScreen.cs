using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>A vehicle that the player has just got, alone in the light.</summary>
internal static class NewCarScreen
{
    private const string key = "NewCar";
    private const float width = 1040;
    private const float height = 800;

    public static void Build(SceneObject root) => root.Window<NewCarWindow>(key, WindowGroups.Common, (window, page) =>
    {
        var panel = page.Popup(width, height, isUnasked: true);
        var light = panel.Add<Area>("Light").Covering(new Margins(2));
        (light.Clips, light.ClipRadius) = (true, Style.PanelRadius - 2);
        light.Add<Rays>("Rays").Covering().Middle = 410;
        panel.Text("newCarTitle", Style.SmallCapitals with { Size = 30 }, Palette.Main).Capitals().Centred(width / 2, 70, 800);
        window.carName = panel.Text("", Style.Title).Capitals().Centred(width / 2, 128, 900);
        window.car = panel.Add<PictureWidget>("Car").At(160, 196, 720, 450);
        (window.car.KeepAspect, window.car.TakesPointer) = (true, false);
        window.character = panel.Text("", Style.Body, Palette.SoftText).Centred(width / 2, 184, 900);
        panel.MainButton("resultThanks").Key(Shortcut.Confirm).At(width / 2 - 180, 676, 360, 92).Closes(key);
    });
}
