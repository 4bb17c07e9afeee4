using Kerbline.Engine.Interface;

namespace VirovovIror.Advertisement;

/// <summary>Marks a place in a window where a small promoting sign may lie.</summary>
public sealed class AdvertIconPlacement : Element
{
    public IconPlacementVariant iconVariant;
    public AdIconScreenVariant iconScreenVariant;

    /// <summary>Smaller ones first.</summary>
    public int priority;

    /// <summary>Pixels from the lower left, when it was last shown.</summary>
    public int PositionX { get; private set; }

    public int PositionY { get; private set; }

    internal void Register()
    {
        Area.LayoutNow();
        var rect = Area.Rect;
        var middle = Area.ToScreen(rect.Centre);
        (PositionX, PositionY) = ((int)middle.X, (int)middle.Y);
        int size = (int)(Area.ToScreen(rect.Max) - Area.ToScreen(rect.Min)).Y;
        Core.Plugins.Ads.InteractiveIcons.RegisterInteractiveIconPlacement(PositionX, PositionY, size);
    }

    internal void Unregister(float hideTime) =>
        Core.Plugins.Ads.InteractiveIcons.UnregisterInteractiveIconPlacement(PositionX, PositionY, hideTime);
}

/// <summary>In which window.</summary>
public enum IconPlacementVariant
{
    CommonSceneLevelsMenu = 2,
    MenuScenePlayMenu = 3,
    GameSceneEndGameMenu = 4,
    MenuSceneGarageMenu = 5,
}

/// <summary>For windows of which shape it is meant.</summary>
public enum AdIconScreenVariant
{
    Aspect_Any = 0,
    Aspect_16x9 = 1,
    Aspect_4x3 = 2,
}
