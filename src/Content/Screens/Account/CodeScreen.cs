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

    public static void Build(SceneObject root) => root.Window<CodeWindow>("RewardCode", WindowGroups.Common, (window, page) =>
    {
        var panel = page.Popup(width, 850);
        panel.Add<TitleBars>("Bars").At(side, 76 - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        panel.Text("codeTitle", Style.Title).Capitals().FromLeft(130, 76, 760);
        window.ticket = panel.Add<Paper>("Ticket").At((width - ticketWidth) / 2, 136, ticketWidth, ticketHeight);
        window.ticket.Edge = PaperEdge.Notched;
        FillTicket(window, window.ticket.Area);
        window.line = panel.Text("", Style.Body).Centred(width / 2, 346, width - 2 * side);
        var gifts = panel.Add<Area>("Gifts").At(0, 0, width, 690);
        AddGift(window, gifts);
        window.gifts = gifts.Object;
        window.waiting = panel.Add<Spinner>("Waiting").At(width / 2 - 60, 450, 120, 120).Object;
        var keys = panel.Add<Area>("Keys").At(0, 0, width, 690);
        window.erase = keys.LetterKeys((width - 11 * 96 + 12) / 2, 390, CodeWindow.Letters, 11, window.Type);
        window.erase.Do(window.Erase);
        window.keys = keys.Object;
        window.back = panel.SecondButton("back", Icons.Back).Key(Shortcut.Back).At(side, 716, 250, 80).Closes("RewardCode").Object;
        window.main = panel.MainButton("codeRedeem").Key(Shortcut.Confirm).At(width - side - 340, 708, 340, 96).Do(window.GoOn);
        window.firstControl = keys.Object.GetInChildren<PlateButton>(inactiveToo: true);
    });

    public static void ShowWrong(Window window) => ((CodeWindow)window).Become(CodeWindow.CodeState.Wrong, "LAKE27WS");

    public static void ShowChecking(Window window) => ((CodeWindow)window).Become(CodeWindow.CodeState.Checking, "LAKE27WR");

    public static void ShowGiven(Window window)
    {
        ((CodeWindow)window).ShowGift(500);
        ((CodeWindow)window).Become(CodeWindow.CodeState.Given, "LAKE27WR");
    }

    private static void FillTicket(CodeWindow window, Area ticket)
    {
        const float step = 62;
        ticket.Text("codeTicket", TextStyles.Value(24, 0.06f), Paper.SoftInk).Capitals().FromLeft(48, 38, 400);
        window.signs = new Label[CodeWindow.Length];
        window.gaps = new PlateWidget[CodeWindow.Length];
        for (int i = 0; i < CodeWindow.Length; i++)
        {
            float middle = 48 + step * (i + 0.5f);
            window.signs[i] = ticket.Text("", TextStyles.Strong(78), Paper.Ink).Centred(middle, 104, step + 20);
            window.gaps[i] = ticket.Add<PlateWidget>("Gap").At(middle - 22, 132, 44, 7);
        }

        window.stamp = ticket.Add<PaidStamp>("Stamp").At(ticketWidth * 0.74f + 4, 0, 184, ticketHeight).Object;
        window.bars = ticket.Add<Bars>("Bars").At(ticketWidth * 0.74f + 30, 36, 124, 104).Object;
    }

    private static void AddGift(CodeWindow window, Area panel)
    {
        const float card = 340;
        var coins = panel.Add<PlateWidget>("Coins").At((width - card) / 2, 392, card, 270);
        coins.Style = Style.Button(ButtonLook.Card, Kerbline.Engine.Interface.ControlState.Normal);
        coins.Area.Add<People.CoinPile>("Pile").At(card / 2 - 92, 26, 184, 150).Level = 3;
        window.coins = coins.Area.Text("", TextStyles.Strong(56)).Centred(card / 2, 220, card);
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
