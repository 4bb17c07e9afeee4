using Kerbline.Content.Levels;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>What stands on the end screen after a free drive: the coins that were found, and how it was driven.</summary>
public sealed class FreeDriveResult : Behaviour
{
    private const float side = 36;
    private const float inner = ResultScreen.RightWidth - 2 * side;

    private int foundBefore;

    public CoinBoard board = null!;
    public Label count = null!;
    public Label words = null!;
    public ResultRow time = null!;
    public ResultRow handling = null!;
    public ResultRow rules = null!;
    public Label coins = null!;

    internal static FreeDriveResult Make(Area middle)
    {
        var whole = middle.Add<Area>("Free drive").Covering();
        var result = whole.Object.Add<FreeDriveResult>();
        var left = whole.Panel("Coins").At(Style.SideMargin, 152, 720, 768);
        result.count = left.Text(Caption.Plain(""), TextStyles.Strong(110)).Centred(360, 92, 640);
        result.board = left.Add<CoinBoard>("Board").At(90, 164, 540, 450);
        result.words = left.Paragraph("", Style.Body, Palette.SoftText).At(60, 640, 600, 90);
        result.words.Align = TextAlign.Centre;

        var right = whole.Panel("Drive").At(808, 152, ResultScreen.RightWidth, 768);
        result.time = ResultRow.Make(right, "freeTime", Icons.Time, side, 42, inner);
        result.handling = ResultRow.Make(right, "resultHandling", Icons.Steering, side, 142, inner);
        result.rules = ResultRow.Make(right, "resultRules", Icons.TrafficLight, side, 242, inner);
        right.Dashes(side, 344, inner);
        right.Text("resultReward", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(side, 396, 400);
        var card = right.Add<PlateWidget>("Reward").At(side, 426, 309, 124);
        (card.Style, card.TakesPointer) =
            (new PlateStyle(Palette.Raised) { Radius = Style.CardRadius, Edge = Palette.ButtonEdge, EdgeWidth = 2 }, false);
        card.Area.Add<Coin>("Coin").At(26, 32, 60, 60);
        card.Area.Text("resultCoins", Style.Soft, Palette.SoftText).FromLeft(104, 90, 190);
        result.coins = card.Area.Text(Caption.Plain(""), TextStyles.Strong(50)).FromLeft(104, 48, 190);
        whole.Object.Active = false;
        return result;
    }

    /// <summary>A drive begins: what is found from now on is new.</summary>
    public void Begin() => foundBefore = CoinHunt.Now.Found;

    /// <param name="seconds">Of the drive.</param>
    /// <param name="bumps">Things that were hit.</param>
    public void Show(float seconds, int bumps)
    {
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
        coins.SetTextDirectly(TextUtils.Signed(CoinHunt.Value(found)));
    }
}
