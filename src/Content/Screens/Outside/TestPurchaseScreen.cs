using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Stands for the window of a shop. The slip says what would be paid, and that nothing is.</summary>
internal static class TestPurchaseScreen
{
    private const float width = 1120;
    private const float height = 700;
    private const float side = 44;

    public static void Build(SceneObject root) => root.Window<ModalWindow>("TestPurchase", WindowGroups.System, (_, page) =>
    {
        var panel = page.OutsidePanel("trialShop", Caption.Plain("billing.purchase  coins_2000"), width, height);
        AddSlip(panel.Add<Paper>("Slip").At(side, 96, 400, 556).Area);

        const float left = side + 400 + 52, room = width - left - side;
        panel.Text("trialPurchase", Style.PopupTitle).Capitals().FromLeft(left, 130, room);
        panel.Paragraph("trialPurchaseText", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(left, 172, room, 116);
        panel.MainButton("trialPay").Key(Shortcut.Confirm).At(left, 306, room, 92);
        panel.SecondButton("trialCancel").Key(Shortcut.Back).At(left, 418, room, 76);
        panel.Dashes(left, 530, room);
        panel.Text("trialInstead", Style.SmallCapitals, Palette.Special).Capitals().FromLeft(left, 560, room);
        panel.ButtonRow().At(left, 584, room, 68).OtherAnswers("trialRefuse", "trialSilent", "trialSlow");
    });

    private static void AddSlip(Area slip)
    {
        slip.Text("trialSlipHead", TextStyles.Strong(40), Paper.Ink).Capitals().Centred(200, 52, 340);
        slip.Text(Caption.Plain("30.12.2026   14:52   No. 0047"), TextStyles.Value(22), Paper.SoftInk).Centred(200, 94, 340);
        Line(slip, 150, "shopQueryItem", "€2.99", 27);
        Line(slip, 192, "trialTax", "€0.48", 24, Paper.SoftInk);
        slip.Add<PlateWidget>("Line").At(36, 226, 328, 3).Style = new PlateStyle(Paper.Ink);
        Line(slip, 262, "trialWould", "€2.99", 27);
        var field = slip.Add<PlateWidget>("Paid").At(30, 296, 340, 76);
        field.Style = new PlateStyle(Color.Hex(0xDDF3E4)) { Radius = 8, Edge = Color.Hex(0x1D8A4C), EdgeWidth = 3 };
        field.Area.Text("trialPaid", TextStyles.Strong(34), Color.Hex(0x12602F)).Capitals().FromLeft(18, 38, 200);
        field.Area.Text(Caption.Plain("€0.00"), TextStyles.Strong(40), Color.Hex(0x12602F)).FromRight(322, 38, 130);
        slip.Add<Bars>("Bars").At(60, 408, 280, 70).Code = "coins_2000";
        slip.Text(Caption.Plain("coins_2000"), TextStyles.Value(22, 0.05f), Paper.SoftInk).Centred(200, 500, 300);
    }

    private static void Line(Area slip, float middle, Caption name, string sum, float size, Color? color = null)
    {
        slip.Text(name, TextStyles.Bold(size) with { Width = 80 }, color ?? Paper.Ink).FromLeft(36, middle, 240);
        slip.Text(Caption.Plain(sum), TextStyles.Bold(size) with { Width = 80 }, color ?? Paper.Ink).FromRight(364, middle, 120);
    }
}
