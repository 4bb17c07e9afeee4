using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>One mission of a pack: its number and stars, or a padlock.</summary>
public sealed class MissionCard : PlateButton
{
    public Label number = null!;
    public Label lockedNumber = null!;
    public Stars stars = null!;
    public IconWidget padlock = null!;

    public int Won { get; set; }

    /// <param name="mission">Counted from 1.</param>
    /// <param name="won">Stars; below 0: locked.</param>
    public void Show(int mission, int won)
    {
        Won = won;
        number.SetTextDirectly(mission.ToString());
        lockedNumber.SetTextDirectly(mission.ToString());
        bool isOpen = won >= 0;
        number.Object.Active = stars.Object.Active = isOpen;
        lockedNumber.Object.Active = padlock.Object.Active = !isOpen;
        stars.Won = Math.Max(0, won);
        stars.Missing = Color.Hex(won > 0 ? 0x435883 : 0x50658F);
        Dress();
    }

    protected override void Dress(ControlState state)
    {
        base.Dress(state);
        if (plate == null)
            return;

        if (Won == 3)
            plate.Style = plate.Style with { Edge = Palette.Main, EdgeWidth = 3 };
        else if (Won < 0)
            plate.Style = plate.Style with { Fill = Palette.Panel, Edge = Color.Hex(0x2A3957) };
    }
}
