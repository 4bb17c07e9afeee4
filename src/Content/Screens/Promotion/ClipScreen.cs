using Kerbline.Content.Look;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>
/// A clip about something of this game that the player does not have yet. The ring of kerb stones empties; the coins lie in it, and at
/// its end they are his.
/// </summary>
internal static class ClipScreen
{
    private const float ring = 148;

    public static void Build(SceneObject root) => Build(root, "Clip", isOver: false);

    /// <summary>Watched to the end.</summary>
    public static void BuildReward(SceneObject root) => Build(root, "ClipReward", isOver: true);

    /// <summary>After a won run a clip pays the coins of this run once more.</summary>
    public static void BuildDouble(SceneObject root)
    {
        ResultScreen.Build(root);
        var panel = root.Get<Window>()!.Area.Held(0.5f, 0.5f).Add<Area>("Double").At(808 + 36, 152 + 360, 976, 54);
        var button = panel.Row(0, TextAlign.Right).Covering().SecondButton("clipDouble", Icons.Clip).Wish(height: 54);
        button.caption!.Style = TextStyles.Strong(27, 0.012f);
        button.Area.CoinSum(Caption.Plain("+38"), 30);
        button.Key(new Shortcut(Keys.T, PadButton.LeftStick));
    }

    private static void Build(SceneObject root, string key, bool isOver) => root.Window<ModalWindow>(key, WindowGroups.Common, (_, page) =>
    {
        page.Add<PlateWidget>("Ground").Covering().Style = new PlateStyle(Palette.DeepInk);
        page.View("Halvesk_TrailerWide").Covering();
        page.Add<TownView.Shade>("Foot").Covering(new Margins(0, 0, 0, 480));
        if (isOver)
        {
            AddReward(page);
            return;
        }

        AddWords(page.Held(0, 0), 812);
        page.Held(1, 0).Text("clipSeconds", Style.Value, Palette.Text).FromRight(Style.Right, 964, 300);
        var line = page.Add<ProgressBar>("Way");
        line.Share = 0.4f;
        (line.Area.LowerAnchor, line.Area.UpperAnchor) = (Vector2.Zero, Vector2.UnitX);
        (line.Area.LowerOffset, line.Area.UpperOffset) = (new Vector2(Style.SideMargin, 64), new Vector2(-Style.SideMargin, 76));

        var corner = page.Held(1, 1).Row(20, TextAlign.Right).At(Style.Right - 900, 44, 900, ring);
        corner.IconButton(Icons.Sound).Wish(Style.IconButtonSize, Style.IconButtonSize);
        corner.SecondButton("clipClose").Key(Shortcut.Back).Wish(height: Style.IconButtonSize);
        var plate = corner.Add<PlateWidget>("Prize").Wish(ring, ring);
        plate.Style = Palette.HudPlate(ring / 2);
        plate.Area.Add<PrizeRing>("Ring").Covering(new Margins(10));
    });

    private static void AddWords(Area part, float middle)
    {
        var badges = part.Row(12).At(Style.SideMargin, middle - 116, 700, 32);
        badges.Badge("clipBadge", Palette.Main);
        part.Text("scenery03", TextStyles.Strong(104)).Capitals().FromLeft(Style.SideMargin, middle, 900);
        part.Text("scenery03Info", Style.Body with { Size = 32 }, Color.Hex(0xDCE6F5)).FromLeft(Style.SideMargin, middle + 84, 900);
    }

    private static void AddReward(Area page)
    {
        page.Add<PlateWidget>("Veil").Covering().Style = new PlateStyle(Palette.DeepInk.WithAlpha(0.35f));
        var part = page.Held(0, 0);
        page.OwnedSample();
        var prize = part.Row(30).At(Style.SideMargin, 250, 900, 190);
        prize.Add<Coin>("Coin").Wish(170, 170);
        prize.Text(Caption.Plain("+75"), TextStyles.Strong(190), Palette.Text);
        part.Text("clipLeft", Style.Body with { Size = 32 }, Color.Hex(0xDCE6F5)).FromLeft(Style.SideMargin + 6, 478, 900);
        AddWords(part, 744);
        var bottom = page.BottomBar();
        bottom.SecondButton("promoLook", Icons.Trailer).Key(Shortcut.Garage).Wish(least: Style.SecondLeast);
        page.MainCorner().MainButton("clipCollect").Key(Shortcut.Confirm).Wish(Style.MainButton.X);
    }
}

/// <summary>What a clip brings, in the ring of its remaining seconds.</summary>
public sealed class PrizeRing : Sign
{
    private const int stones = 20;

    public float SecondsLeft { get; set => Change(ref field, value); } = 12;

    public float Of { get; set => Change(ref field, value); } = 20;

    public int Coins { get; set => Change(ref field, value); } = 75;

    protected override void Paint(Painter painter, Vector2 size)
    {
        float side = Math.Min(size.X, size.Y), width = side * 0.09f, radius = side / 2 - width / 2;
        float left = SecondsLeft / Of * stones;
        for (int i = 0; i < stones; i++)
        {
            var color = i < left ? i % 2 == 0 ? Palette.Main : Color.Lerp(Palette.Main, Color.White, 0.62f) : Color.Hex(0x1A2438);
            painter.Arc(size / 2, radius, i * 360f / stones, 360f / stones - 1.4f, color, width);
        }

        Coin.Paint(painter, size / 2 + new Vector2(0, side * 0.13f), side * 0.16f);
        Span<char> text = stackalloc char[12];
        text.TryWrite($"+{Coins}", out int length);
        painter.Text(text[..length], TextStyles.Strong(side * 0.26f), size / 2 - new Vector2(0, side * 0.25f), Palette.Text, TextAlign.Centre);
    }
}
