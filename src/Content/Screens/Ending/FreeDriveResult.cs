using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Selection;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>What stands on the end screen after a free drive: the coins that were found, and how it was driven.</summary>
public sealed class FreeDriveResult : Behaviour
{
    private const float side = 36;
    private const float inner = ResultScreen.RightWidth - 2 * side;

    private const float viewWidth = 720;
    private const float height = 768;

    private int foundBefore;

    public PictureWidget view = null!;
    public CoinBoard board = null!;
    public Label count = null!;
    public Label words = null!;
    public ResultRow time = null!;
    public ResultRow handling = null!;
    public ResultRow rules = null!;
    public Label coins = null!;

    /// <summary>The way to others who drive freely; only after such a drive.</summary>
    public SceneObject company = null!;

    internal static FreeDriveResult Make(Area middle)
    {
        var whole = middle.Add<Area>("Free drive").Covering();
        var result = whole.Object.Add<FreeDriveResult>();
        AddView(result, whole.Panel("View").At(Style.SideMargin, 152, viewWidth, height));

        var right = whole.Panel("Drive").At(808, 152, ResultScreen.RightWidth, height);
        result.time = ResultRow.Make(right, "freeTime", Icons.Time, side, 42, inner);
        result.handling = ResultRow.Make(right, "resultHandling", Icons.Steering, side, 142, inner);
        result.rules = ResultRow.Make(right, "resultRules", Icons.TrafficLight, side, 242, inner);
        right.Dashes(side, 344, inner);
        right.Text("freeCoins", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(side, 396, 400);
        result.coins = right.Text(Caption.Plain(""), Style.Value, Palette.Main).FromRight(side + inner, 396, 300);
        result.board = right.Add<CoinBoard>("Board").At(side, 436, inner, inner / CoinBoard.Columns * 3);
        whole.Object.Active = false;
        return result;
    }

    /// <summary>The place itself, and how much of it the player knows.</summary>
    private static void AddView(FreeDriveResult result, Area panel)
    {
        const float footer = 226, pictureWidth = height * 16 / 9;
        var frame = panel.Add<Area>("Picture").Covering(new Margins(2));
        (frame.Clips, frame.ClipRadius) = (true, Style.PanelRadius - 2);
        frame.Add<PackSky>("Sky").Covering();
        result.view = frame.Add<PictureWidget>("View").At((viewWidth - pictureWidth) / 2, 0, pictureWidth, height);
        var ground = frame.Add<PlateWidget>("Ground").At(0, height - footer, viewWidth, footer);
        (ground.Style, ground.TakesPointer) = (new PlateStyle(Palette.DeepInk.WithAlpha(0.86f)), false);
        var number = panel.Row(26, TextAlign.Centre).At(0, height - footer + 14, viewWidth, 120);
        number.Add<Coin>("Coin").Wish(84, 84);
        result.count = number.Text(Caption.Plain(""), TextStyles.Strong(110));
        result.words = panel.Paragraph("", Style.Soft with { Size = 26 }, Palette.SoftText).At(50, height - 84, viewWidth - 100, 66);
        result.words.Align = TextAlign.Centre;
    }

    /// <summary>A drive begins: what is found from now on is new.</summary>
    public void Begin() => foundBefore = CoinHunt.Now.Found;

    /// <param name="seconds">Of the drive.</param>
    /// <param name="bumps">Things that were hit.</param>
    public void Show(float seconds, int bumps)
    {
        if (GameplaySettings.MissionPack.Value?.PackImagePath is { } picture)
            view.Picture = Assets.Load<Picture>(picture);

        var hunt = CoinHunt.Now;
        int found = hunt.Found - foundBefore;
        (board.All, board.Found, board.New) = (hunt.All, hunt.Found, found);
        count.SetTextDirectly($"{hunt.Found} / {hunt.All}");
        if (hunt.Found == hunt.All)
            words.SetText("freeAllFound");
        else
            words.SetText(found == 0 ? "freeNoneFound" : "freeSomeFound", $"{found}", $"{hunt.All - hunt.Found}");

        time.value.SetTextDirectly($"{(int)seconds / 60}:{(int)seconds % 60:00}");
        time.remark.SetText("freeTimeRemark");
        handling.remark.SetText(bumps switch { 0 => "freeNoBumps", 1 => "freeOneBump", _ => "freeBumps" }, $"{bumps}");
        coins.SetTextDirectly(found == 0 ? "" : TextUtils.Signed(CoinHunt.Value(found)));
    }
}
