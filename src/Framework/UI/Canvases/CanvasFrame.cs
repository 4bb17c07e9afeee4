using Kerbline.Engine.Interface;
using Velmorin.UI.Config;

namespace Velmorin.UI;

/// <summary>Keeps scale and free edges of a canvas right while the game's window changes its size.</summary>
public sealed class CanvasFrame : Behaviour
{
    private Area? windowsRoot;

    public CanvasConfig Config { get; set; } = new();

    public UIConfig UI { get; set; } = new();

    public Sheet Sheet => Object.GetOrAdd<Sheet>();

    /// <summary>The part of the canvas that windows fill.</summary>
    public Area WindowsRoot => windowsRoot ??= Object.GetOrAdd<Area>().Add<Area>("SafeArea");

    /// <summary>It leaves room at the edges.</summary>
    public bool IsShrank { get; private set; }

    protected override void Created()
    {
        Display.Resized += Fit;
        Fit();
    }

    protected override void Destroyed() => Display.Resized -= Fit;

    private void Fit()
    {
        var safe = CanvasUtility.CalculateSafeArea(Config, UI);
        IsShrank = safe.WasAdded;
        var reference = new Vector2(Config.referenceResolutionWidth, Config.referenceResolutionHeight);
        Sheet.ReferenceSize = reference + new Vector2(safe.Horizontal.X + safe.Horizontal.Y, safe.Vertical.X + safe.Vertical.Y);
        Sheet.MatchHeight = Config.screenMatchMode == ScreenMatchMode.Expand ? null : Config.matchWidthOrHeight;
        WindowsRoot.Fill(safe.Margins);
    }
}
