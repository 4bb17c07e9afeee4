using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Drawing;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>What a card says beside picture and name: packs have a view of their town, and everything its price and how much skill it takes.</summary>
public sealed class MoreToDriveCard : Behaviour
{
    public CoverPicture view = null!;
    public Label line = null!;
    public Stars stars = null!;

    /// <summary>The stars and their word.</summary>
    public SceneObject skill = null!;
    public Label price = null!;

    private void Fill(PMMGAppInfo info)
    {
        line.SetListed(info.text);
        stars.Won = info.rating;
        skill.Active = info.rating > 0;
        var thing = Promoted.All.FirstOrDefault(thing => thing.Item == info.appId);
        price.SetTextDirectly(TextUtils.IntFormater(Core.Store.GetItemCurrencyCost(info.appId)));
        price.Transform.Parent!.Object.Active = thing != null; // others have no price here
        if (thing?.Pack is not { } pack)
            return;

        view.Picture = Assets.Load<Picture>($"Pictures/Packs/{pack}");
        Object.Get<AppIcon>()!.icon.Object.Active = false;
    }

    /// <summary>The first cards are filled before their window wakes.</summary>
    protected override void Created()
    {
        var icon = Object.Get<AppIcon>()!;
        icon.Filled += Fill;
        if (icon.Info is { } known)
            Fill(known);
    }
}
