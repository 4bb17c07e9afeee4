using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Makes the packs beside the middle one smaller and darker. A press on one brings it there.</summary>
public sealed class PackNeighbour : ScaleCenterEffect, IClickTarget
{
    public const float Scale = 0.86f;

    private const float cover = 0.6f;

    public MissionPackSelectWindow window = null!;
    public PlateWidget veil = null!;

    public static void Add(PlateWidget panel, MissionPackSelectWindow window)
    {
        var veil = panel.Area.Add<PlateWidget>("Veil").Covering();
        veil.Style = new PlateStyle(Palette.DeepInk) { Radius = Style.PanelRadius };
        panel.Object.Add<PackNeighbour>(made =>
        {
            (made.scaleValue, made.useLayout, made.veil, made.window) = (Scale, false, veil, window);
            (made.threshold, made.magnitudeRange) = (400, 700 * 700);
        });
    }

    public void Clicked(Pointer pointer)
    {
        if (pointer.IsPrimary && veil.Object.Active)
            window.list.SetCurrentElementAndMove(window.list.Elements.ToList().IndexOf(Area));
    }

    protected override void OnCenterEffect(Area? center)
    {
        base.OnCenterEffect(center);
        float way = (1 - Transform.LocalScale.X) / (1 - Scale);
        veil.Object.Active = way > 0.02f;
        veil.Color = Color.White.WithAlpha(cover * Math.Clamp(way, 0, 1));
    }
}
