using Kerbline.Engine.Interface;
using Velmorin.UI.Config;

namespace Velmorin.UI;

/// <summary>Makes the grounds on which windows lie, and knows how much of a long screen they leave free.</summary>
public static class CanvasUtility
{
    /// <summary>
    /// A sheet with one child, "SafeArea", below which its windows belong. It follows the size of the game's window.
    /// </summary>
    public static CanvasFrame CreateCanvasFromConfig(SceneObject root, CanvasConfig canvasConfig, UIConfig uiConfig)
    {
        var canvas = new SceneObject($"Canvas {canvasConfig.name}", root.Transform) { Layer = uiConfig.uiLayer };
        canvas.Add<Sheet>();
        return canvas.Add<CanvasFrame>(frame => (frame.Config, frame.UI) = (canvasConfig, uiConfig));
    }

    public static SafeArea CalculateSafeArea(CanvasConfig canvasConfig, UIConfig uiConfig)
    {
        var reference = new Vector2(canvasConfig.referenceResolutionWidth, canvasConfig.referenceResolutionHeight);
        var pixels = new Vector2(Math.Max(1, Display.Width), Math.Max(1, Display.Height));
        var (horizontal, vertical) = (Vector2.Zero, Vector2.Zero);
        bool isLandscape = reference.X > reference.Y;
        bool isLonger = ShareOfShortSide(reference) - ShareOfShortSide(pixels) > uiConfig.safeAreaTriggerTreshold;
        var parts = new Vector2(uiConfig.safeAreaProportions, 1 - uiConfig.safeAreaProportions);
        if (isLonger && isLandscape)
            horizontal = parts * (pixels.X * reference.Y / pixels.Y - reference.X);
        else if (isLonger)
            vertical = parts * (pixels.Y * reference.X / pixels.X - reference.Y);

        if (isLandscape && uiConfig.safeAreaHorizontalBottomOffsetDevices.Contains(Device.Model))
            vertical.Y = uiConfig.safeAreaHorizontalBottomOffset;

        return new SafeArea(horizontal, vertical, isLonger);
    }

    /// <summary>For a canvas by its name; empty means the main one. An unknown one leaves nothing free.</summary>
    public static SafeArea CalculateSafeArea(string canvasId)
    {
        var config = Core.Config.GetDeserializedContainer<UIConfig>(UIConfig.ConfigKey);
        var canvas = canvasId is "" or CanvasHierarchy.MainCanvasKey
            ? config.mainCanvas
            : config.alternativeCanvases.Find(other => other.name == canvasId);
        return canvas == null ? default : CalculateSafeArea(canvas, config);
    }

    private static float ShareOfShortSide(Vector2 size) => Math.Min(size.X, size.Y) / Math.Max(size.X, size.Y);
}
