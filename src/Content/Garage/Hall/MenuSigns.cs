using Garage;
using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using PluginAgents;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>
/// Old number plates over the workbench, two to a row; a click on one does what the menu's line of that name does. They have the light of the
/// hall, not that of the menu.
/// </summary>
internal static class MenuSigns
{
    private const float width = 118, height = 28, gap = 6; // hundredths of a metre; the menu shows all three rows
    private const float lowest = 2.84f; // metres

    private static readonly Color tin = Color.Hex(0xA39C88), shade = Color.Hex(0x8A8472), paint = Color.Hex(0x1B1F26), faded = Color.Hex(0x6F6A5B);

    public static SceneObject Add(Transform root)
    {
        var board = new SceneObject("Menu signs", root);
        var seen = new SceneObject("In sight", board.Transform);
        board.Add<ShownGate>(gate => gate.signs = seen);

        // For whoever has his licence, as the menu's own lines are; and never shining through another window.
        var licence = new SceneObject("With a licence", seen.Transform);
        licence.Add<ShowElementWithFirstMapUnlocked>();
        var signs = new SceneObject("Signs", licence.Transform);
        signs.Add<ShowElementOnMenu>(shown => (shown.menuNames, shown.ignorePopUpMenus) = ([WindowKeys.MainMenu], false));
        AddSign<GarageMenuContinueButton>(0, 2, "menuContinue");
        AddSign<GarageMenuPlayButton>(1, 2, "menuPlay");
        AddSign<GarageMenuFreeRoamButton>(0, 1, "menuFree");
        AddSign<GarageMenuEasyButton>(0, 0, "easyOff").Add<GarageEasyMode>(easy =>
            (easy.paramName, easy.targetValue, easy.easyModeIapKey) = (RemoteParamName.ENABLE_EASY_MODE, "true", StoreKeys.EasyMode));
        AddSign<GarageMenuMultiplayerButton>(1, 1, "togetherTitle");
        AddClip(AddPlace(signs, 1, 0, "Clip"));
        return board;

        SceneObject AddSign<TButton>(int column, int row, string text) where TButton : GarageMenuButton, new()
        {
            var (plate, words) = AddPlate(AddPlace(signs, column, row, text), text);
            plate.Object.Add<TButton>(button => (button.text, button.baseColor, button.disabledColor) = (words, paint, faded));
            return plate.Object;
        }
    }

    private static Area AddPlace(SceneObject signs, int column, int row, string name)
    {
        const float unit = 0.01f;
        var sign = new SceneObject(name, signs.Transform);
        sign.Transform.LocalPosition = new Vector3(
            -GatePitch / 2 + (column - 0.5f) * (width + gap) * unit, lowest + row * (height + gap) * unit, Back - 0.06f);
        sign.Add<Sheet>(sheet => (sheet.InWorld, sheet.TakesPointers, sheet.Order) = (true, true, -1)); // below all screens
        var area = sign.GetOrAdd<Area>();
        area.Size = new Vector2(width, height);
        return area;
    }

    private static (PlateWidget Plate, Label Words) AddPlate(Area place, string text)
    {
        var plate = place.Add<PlateWidget>("Plate").Covering();
        plate.Style = new PlateStyle(tin) { FillBelow = shade, Radius = 3, Edge = paint, EdgeWidth = 1.2f };
        var words = plate.Area.Text(text, TextStyles.Strong(21), paint).Capitals().Centred(width / 2, height / 2, width - 10);
        words.SmallestShare = 0.5f;
        return (plate, words);
    }

    /// <summary>Coins for a clip, while there is one. Nobody knows yet which words players understand sooner, so there are two signs.</summary>
    private static void AddClip(Area place)
    {
        var home = place.Add<Area>("Clip for coins").Covering();
        var (amount, words) = (AddPlate(home, "signCoins"), AddPlate(home, "coinsClip"));
        var button = home.Object.Add<VariantsVideoForCoins>(clip =>
        {
            (clip.VariantType, clip.windowName, clip.TakesFocus) = ("SIGN_CLIP", WindowKeys.MainMenu, false);
            (clip.ButtonVariants, clip.itemValueCountLabel) = ([amount.Plate.Object, words.Plate.Object], [amount.Words]);
            clip.wideoKey = AdvertPlaces.SignCoins;
        });
        home.Object.Add<ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.SignCoins);
        place.Object.Add<VariantsManager>(chooser => chooser.ExperimentsTable = [button]);
    }
}
