using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A card that is chosen by the focus or a press. Enter, or a second press, does what the screen's main button says.</summary>
public sealed class MissionCardButton : PlateButton
{
    public MissionCardButton() => isMainAction = true;

    public override void Submitted()
    {
        Press();
        Object.GetInParents<MainAction>()?.Submitted();
    }

    public override void Clicked(Pointer pointer)
    {
        base.Clicked(pointer);
        if (pointer is { IsPrimary: true, Clicks: 2 })
            Object.GetInParents<MainAction>()?.Submitted();
    }
}
