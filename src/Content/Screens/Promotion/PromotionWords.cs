using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Says what a promoting picture shows, and keeps its size in step with the picture. Strips have no words.</summary>
public sealed class PromotionWords : Behaviour
{
    /// <summary>Of the picture that it is designed for.</summary>
    public const float Width = 1440, Height = 810;

    /// <summary>Null: it only stands for a picture of this screen.</summary>
    public PMCrossPromoObject? display;
    public Label rank = null!;
    public Label thing = null!;
    public Label line = null!;
    public PlateButton later = null!;
    public PlateButton look = null!;

    /// <summary>Real time.</summary>
    private double cameAt;

    [Callable]
    public void Look() => display?.getItCollider.Press();

    [Callable]
    public void Close() => display?.closeCollider.Press();

    internal void Show(Promoted shown)
    {
        thing.SetText(shown.Item);
        line.SetText(shown.Item + "Info");
        rank.SetText("promoRank", $"{shown.Rank}");
        rank.Transform.Parent!.Object.Active = shown.Rank > 0;
    }

    protected override void Created() => display?.Displayed += OnDisplayed;

    protected override void Destroyed() => display.Alive()?.Displayed -= OnDisplayed;

    protected override void LateFrame()
    {
        Fit();

        // It comes by itself, also to a hand that means the menu below.
        display?.getItCollider.Interactive = Clock.RealNow - cameAt >= Style.UnaskedTime;

        // The cover of the game may come up later than this, and would keep the keys.
        if (display != null && InterfaceInput.Current?.Focused?.Transform.IsBelow(Transform) != true)
            look.Focus();
    }

    private void OnDisplayed(PMCrossPromoCreative creative)
    {
        var shown = Promoted.All.FirstOrDefault(thing => thing.Item == creative.App.AppId);
        Object.Active = shown != null && display!.IsCovering;
        display!.getItCollider.Interactive = !Object.Active;
        if (!Object.Active)
            return;

        cameAt = Clock.RealNow;
        Show(shown!);
        Fit();
    }

    private void Fit()
    {
        if (display.Alive() is not { } known)
            return;

        float scale = known.getItCollider.Area.Size.X / Width;
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
