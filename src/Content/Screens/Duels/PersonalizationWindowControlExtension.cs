using Kerbline.Content.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using VirovovIror.Multiplayer;

namespace OBRIN;

/// <summary>Shows each try as others will see it, and pictures of one rarity alone.</summary>
public sealed class PersonalizationWindowControlExtension : PersonalizationWindowControl
{
    public Portrait face = null!;
    public InputField nameField = null!;
    public Label faceName = null!;
    public Portrait smallFace = null!;
    public Label smallName = null!;
    public WorldMedal medal = null!;
    public PictureWidget frame = null!;
    public NumberPlate plate = null!;

    /// <summary>All, then one field for each rarity. Stays for the next opening.</summary>
    public ChoiceGroup rarity = null!;

    /// <summary>Null: all.</summary>
    private VanityItemRarity? wanted;

    public override void IntroduceItem(VanityItem item)
    {
        rarity.Choose(0); // it may be of another one
        base.IntroduceItem(item);
    }

    protected override void Initialize()
    {
        base.Initialize();
        avatarsScroller.Chosen += ShowFace;
        nameField.ValueChanged += name =>
        {
            PlayerProfile.ChooseName(name);
            ShowName();
        };
        itemsScrollers[0].Chosen += item => frame.Picture = item.itemSprite;
        rarity.WhenChosen(place =>
        {
            wanted = place == 0 ? null : (VanityItemRarity)(place - 1);
            RefreshAvatars();
        });
    }

    protected override void OnWillShow()
    {
        ShowName();
        medal.Medal = MultiplayerModule.MedalOf(PlayerProfile.GetCustomData<BestRanks>());
        medal.Object.Active = medal.Medal > 0;
        plate.Code = PlayerProfile.plate.Replace(" ", "", StringComparison.Ordinal);
        base.OnWillShow();
        RefreshAvatars();
        frame.Picture = VanityItemsManager.GetCurrentlySavedOrDefaultVanityItem(DuelTables.Frames)?.itemSprite;
    }

    private void RefreshAvatars() => avatarsScroller.ShowItems(
        VanityItemsScroller.AvatarsOf(Betting.config.avatarsGroup.items.Where(item => wanted == null || item.rarity == wanted)));

    private void ShowName()
    {
        nameField.Text = PlayerProfile.myNickname;
        smallName.SetTextDirectly(PlayerProfile.myNickname);
    }

    private void ShowFace(VanityItem item)
    {
        face.Picture = item.isFake ? PlayerProfile.facebookAvatar : item.itemSprite;
        smallFace.Picture = item.isFake ? ResourcesManager.GetDefaultAvatarForPlayerID(OBRINRequests.playerID) : item.itemSprite; // as others see him
        faceName.SetText(item.isFake ? "faceOwn" : "face" + item.pictureName);
    }
}
