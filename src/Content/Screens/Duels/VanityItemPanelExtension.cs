using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Locked ones stay to be seen, but pale and behind a padlock.</summary>
public sealed class VanityItemPanelExtension : VanityItemPanel
{
    private const float pale = 0.3f;

    public Portrait? face;
    public NumberPlate? plate;
    public Label? itemName;
    public SceneObject padlock = null!;

    /// <summary>A press asks for the player's own picture.</summary>
    public Widget? asks;
    public PlateWidget[] bars = [];

    public override void SetFacebookPanel()
    {
        base.SetFacebookPanel();
        Dress(isLocked: false);
    }

    public override void SetVanityItemPanel()
    {
        base.SetVanityItemPanel();
        Dress(isLocked: false);
    }

    public override void SetUnavailableVanityItem()
    {
        itemImage.Picture = displayedVanityItem!.itemSprite;
        Select(false);
        Dress(isLocked: true);
    }

    private void Dress(bool isLocked)
    {
        var item = displayedVanityItem!;
        padlock.Active = isLocked;
        asks?.Object.Active = item.isFake && PlayerProfile.facebookAvatar == null;
        itemImage.Object.GetOrAdd<ElementGroup>().Opacity = isLocked ? pale : 1;
        face?.Ring = Tint(item.rarity);
        plate?.Code = PlayerProfile.plate.Replace(" ", "", StringComparison.Ordinal);
        itemName?.SetText("frame" + item.pictureName);
        int count = item.isFake ? 0 : (int)item.rarity + 1;
        for (int i = 0; i < bars.Length; i++)
        {
            bars[i].Object.Active = i < count;
            bars[i].Style = new PlateStyle(Tint(item.rarity)) { Radius = 3 };
            bars[i].At(Area.Size.X / 2 - count * 11 + i * 22 + 1, Area.Size.Y - 20, 20, 7);
        }
    }

    private static Color Tint(VanityItemRarity rarity) => rarity switch
    {
        VanityItemRarity.Silver => Color.Hex(0xD5DFF0),
        VanityItemRarity.Gold => Color.Hex(0xFFC247),
        VanityItemRarity.Epic => Palette.Special,
        _ => Color.Hex(0x6E86B5),
    };
}
