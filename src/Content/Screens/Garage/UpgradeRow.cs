using Garage;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>The next improvement of the vehicle, what it costs, and how many there are already.</summary>
public sealed class UpgradeRow : Behaviour
{
    public const float Width = 440, Height = 76;

    private const int most = 3;

    private string item = "";

    public PlateButton button = null!;
    public Label name = null!;
    public Label info = null!;
    public Coin coin = null!;
    public Label price = null!;
    public PlateWidget[] steps = [];

    internal static UpgradeRow Make(Area part, float top)
    {
        const float width = Width;
        var button = part.Card("Upgrade").At(Style.SideMargin, top, width, Height);
        return button.Object.Add<UpgradeRow>(made =>
        {
            made.button = button;
            made.name = button.Area.Text("", Style.Bold with { Size = 26 }).FromLeft(20, 24, 280);
            made.info = button.Area.Text("", Style.Soft with { Size = 21 }, Palette.SoftText).FromLeft(20, 54, 280);
            made.price = button.Area.Text("", Style.Value with { Size = 28, Weight = 700 }, Palette.Main).FromRight(width - 18, 26, 70);
            made.coin = button.Area.Add<Coin>("Coin").At(width - 114, 12, 28, 28);
            made.steps = new PlateWidget[most];
            for (int i = 0; i < most; i++)
                made.steps[i] = button.Area.Add<PlateWidget>("Step").At(width - 18 - (most - i) * 32 + 6, 52, 26, 8);
        });
    }

    /// <summary>Only for vehicles that the player owns.</summary>
    public void Show(VehicleInfo vehicle, bool isOwned)
    {
        var parameters = GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicle.id);
        Object.Active = isOwned && parameters.maxUpgradeLevel > 0;
        bool isFull = parameters.upgradeLevel >= parameters.maxUpgradeLevel;
        item = isFull ? "" : $"upgrade{parameters.upgradeLevel + 1}";
        button.Interactive = !isFull;
        coin.Object.Active = price.Object.Active = !isFull;
        for (int i = 0; i < most; i++)
            steps[i].Style = new PlateStyle(i < parameters.upgradeLevel ? Palette.Go : Palette.Edge) { Radius = 4 };

        if (isFull || Core.Store.GetStoreItem(item) is not { } next)
        {
            name.SetText("garageFull");
            info.SetText("garageFullInfo");
            return;
        }

        name.SetText(next.ItemNameLocaleKey);
        info.SetText(next.ItemDescriptionLocaleKey);
        price.SetTextDirectly(TextUtils.IntFormater(Core.Store.GetItemCurrencyCost(item)));
    }

    /// <summary>When the player has too few coins, he is told where they come from.</summary>
    /// <param name="done">It is his.</param>
    public void Buy(Action done)
    {
        string wanted = item;
        if (wanted != "")
            PayQuestion.Ask(wanted, Pay);

        void Pay()
        {
            if (Core.Store.TryItemPurchaseForCurrency(wanted, 1))
                done();
            else
                Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
        }
    }
}
