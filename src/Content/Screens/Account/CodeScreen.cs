using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>A reward code is a car park ticket: type its number, and it is stamped.</summary>
internal static class CodeScreen
{
    private const float side = 48;
    private const float width = 1160;
    private const float ticketWidth = 760;
    private const float ticketHeight = 176;
    private const string letters = "ABCDEFGHJKLMNPRSTUVWXYZ23456789";

    private enum State { Typing, Wrong, Used, Checking, Given }

    public static void Build(SceneObject root) => Build(root, "RewardCode", "LAKE27", State.Typing);

    public static void BuildWrong(SceneObject root) => Build(root, "RewardCodeWrong", "LAKE27WS", State.Wrong);

    public static void BuildGiven(SceneObject root) => Build(root, "RewardCodeGiven", "LAKE27WR", State.Given);

    public static void BuildChecking(SceneObject root) => Build(root, "RewardCodeChecking", "LAKE27WR", State.Checking);

    private static void Build(SceneObject root, string name, string code, State state) => root.Window<ModalWindow>(name, WindowGroups.Common, (_, page) =>
    {
        bool isGiven = state == State.Given;
        var panel = page.Popup(width, 850);
        panel.Add<TitleBars>("Bars").At(side, 76 - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        panel.Text("codeTitle", Style.Title).Capitals().FromLeft(130, 76, 760);
        var ticket = panel.Add<Paper>("Ticket").At((width - ticketWidth) / 2, 136, ticketWidth, ticketHeight);
        (ticket.Edge, ticket.Tint) = (PaperEdge.Notched, state == State.Wrong ? Color.Hex(0xF6D9D6) : Color.Hex(0xFFE9B8));
        FillTicket(ticket.Area, code, state);

        var (line, color) = state switch
        {
            State.Wrong => ("codeWrong", Palette.Stop),
            State.Used => ("codeUsed", Palette.Stop),
            State.Given => ("codeGiven", Palette.Go),
            State.Checking => ("codeChecking", Palette.SoftText),
            _ => ("codeType", Palette.SoftText)
        };
        panel.Text(line, Style.Body, color).Centred(width / 2, 346, width - 2 * side);
        if (isGiven)
            AddGifts(panel);
        else if (state == State.Checking)
            panel.Add<Spinner>("Waiting").At(width / 2 - 60, 450, 120, 120);
        else
            panel.LetterKeys((width - 11 * 96 + 12) / 2, 390, letters, 11);

        if (!isGiven)
            panel.SecondButton("back", Icons.Back).Key(Shortcut.Back).At(side, 716, 250, 80);

        var main = panel.MainButton(isGiven ? "clipCollect" : "codeRedeem").Key(Shortcut.Confirm).At(width - side - 340, 708, 340, 96);
        main.Interactive = isGiven || code.Length == 8 && state == State.Typing;
    });

    private static void FillTicket(Area ticket, string code, State state)
    {
        ticket.Text("codeTicket", TextStyles.Value(24, 0.06f), Paper.SoftInk).Capitals().FromLeft(48, 38, 400);
        float step = 62;
        for (int i = 0; i < 8; i++)
        {
            float middle = 48 + step * (i + 0.5f);
            if (i < code.Length)
                ticket.Text(Caption.Plain(code[i..(i + 1)]), TextStyles.Strong(78), state == State.Wrong ? Color.Hex(0xB3262B) : Paper.Ink).Centred(middle, 104, step + 20);
            else
                ticket.Add<PlateWidget>("Gap").At(middle - 22, 132, 44, 7).Style = new PlateStyle(i == code.Length ? Color.Hex(0xC97A08) : Paper.SoftInk.WithAlpha(0.5f)) { Radius = 3 };
        }

        if (state == State.Given)
            ticket.Add<PaidStamp>("Stamp").At(ticketWidth * 0.74f + 4, 0, 184, ticketHeight);
        else
            ticket.Add<Bars>("Bars").At(ticketWidth * 0.74f + 30, 36, 124, 104).Code = code;
    }

    private static void AddGifts(Area panel)
    {
        const float card = 340;
        var coins = panel.Add<PlateWidget>("Coins").At(width / 2 - card - 12, 392, card, 270);
        coins.Style = Style.Button(ButtonLook.Card, Kerbline.Engine.Interface.ControlState.Normal);
        coins.Area.Add<People.CoinPile>("Pile").At(card / 2 - 92, 26, 184, 150).Level = 3;
        coins.Area.Text(Caption.Plain("+500"), TextStyles.Strong(56)).Centred(card / 2, 220, card);
        var car = panel.Add<PlateWidget>("Paint").At(width / 2 + 12, 392, card, 270);
        car.Style = coins.Style;
        car.Area.Vehicle("Marnik_Estate", -20, -14, card + 40);
        car.Area.Text("vehicle03", TextStyles.Strong(34)).Capitals().Centred(card / 2, 222, card - 30);
    }
}

/// <summary>An inked frame, set down by hand.</summary>
public sealed class PaidStamp : Sign
{
    protected override float Overhang => 30;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var ink = Color.Hex(0x1D7A43, 0.88f);
        painter.Move(size / 2, turn: -14);
        var rect = new Rect(-size.X * 0.48f, -size.Y * 0.25f, size.X * 0.96f, size.Y * 0.5f);
        painter.Frame(rect, ink, 7, 12);
        painter.Frame(rect.Inset(12), ink, 2.5f, 6);
        float letters = size.X * 0.2f;
        painter.Text("KERBLINE", TextStyles.Strong(letters, 0.03f), new Vector2(0, -0.356f * letters), ink, TextAlign.Centre);
        painter.Back();
    }
}
