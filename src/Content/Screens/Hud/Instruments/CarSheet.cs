using Kerbline.Engine.Interface;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Something of the driving display that is shown on a screen of the car instead.</summary>
internal static class CarSheet
{
    /// <summary>Units in a metre on a sheet in the world.</summary>
    private const float unitsPerMetre = 100;

    /// <param name="screen">Its middle; the driver looks at it along z.</param>
    /// <param name="size">Metres.</param>
    /// <param name="width">Units from side to side.</param>
    public static Area Add(Transform screen, Vector2 size, float width)
    {
        var place = new SceneObject("Size", screen);
        float scale = size.X * unitsPerMetre / width;
        place.Transform.LocalScale = new Vector3(scale);
        place.Add<MirrorScaleOnEvent>(words => (words.scale, words.useRotation) = (new Vector3(-scale, scale, scale), false));
        var ground = new SceneObject("Sheet", place.Transform);
        ground.Add<Sheet>(sheet => (sheet.InWorld, sheet.TakesPointers, sheet.Order) = (true, false, -1)); // below the display
        var page = ground.GetOrAdd<Area>();
        (page.Size, page.Clips) = (new Vector2(width, width * size.Y / size.X), true);
        return page;
    }
}
