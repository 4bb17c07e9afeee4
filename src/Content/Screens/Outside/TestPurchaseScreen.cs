using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Stands for the window of a shop. The slip says what would be paid, and that nothing is.</summary>
internal static class TestPurchaseScreen
{
    private const float width = 1120;
    private const float height = 700;
    private const float side = 44;

    public static void Build(SceneObject root) => root.Window<TestPurchaseView>("TestPurchase", WindowGroups.System, (window, page) =>
    {
        var panel = page.OutsidePanel("trialShop", "", width, height);
        window.asked = panel.Object.GetAllInChildren<Label>(inactiveToo: true)[^1];
        AddSlip(window, panel.Add<Paper>("Slip").At(side, 96, 400, 556).Area);

        const float left = side + 400 + 52, room = width - left - side;
        window.question = panel.Text("", Style.PopupTitle).Capitals().FromLeft(left, 130, room);
        panel.Paragraph("trialPurchaseText", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(left, 172, room, 116);
        panel.MainButton("trialPay").Key(Shortcut.Confirm).At(left, 306, room, 92).Do(window.Answer, (int)TrialEnd.Done);
        panel.SecondButton("trialCancel").Key(Shortcut.Back).At(left, 418, room, 76).Do(window.Answer, (int)TrialEnd.Cancelled);
        panel.Dashes(left, 530, room);
        panel.Text("trialInstead", Style.SmallCapitals, Palette.Special).Capitals().FromLeft(left, 560, room);
        var others = panel.ButtonRow().At(left, 584, room, 68);
        others.OtherAnswers("trialRefuse", "trialSilent", "trialSlow");
        TrialEnd[] ends = [TrialEnd.Failed, TrialEnd.Silent, TrialEnd.Late];
        foreach (var (i, button) in others.Object.GetAllInChildren<PlateButton>(inactiveToo: true).Index())
            button.Do(window.Answer, (int)ends[i]);
    });

    private static void AddSlip(TestPurchaseView window, Area slip)
    {
        slip.Text("trialSlipHead", TextStyles.Strong(40), Paper.Ink).Capitals().Centred(200, 52, 340);
        window.slipHead = slip.Text("", TextStyles.Value(22), Paper.SoftInk).Centred(200, 94, 340);
        (window.product, window.price) = Line(slip, 150, "", 27);
        (_, window.tax) = Line(slip, 192, "trialTax", 24, Paper.SoftInk);
        slip.Add<PlateWidget>("Line").At(36, 226, 328, 3).Style = new PlateStyle(Paper.Ink);
        (_, window.sum) = Line(slip, 262, "trialWould", 27);
        var field = slip.Add<PlateWidget>("Paid").At(30, 296, 340, 76);
        field.Style = new PlateStyle(Color.Hex(0xDDF3E4)) { Radius = 8, Edge = Color.Hex(0x1D8A4C), EdgeWidth = 3 };
        field.Area.Text("trialPaid", TextStyles.Strong(34), Color.Hex(0x12602F)).Capitals().FromLeft(18, 38, 200);
        field.Area.Text(Caption.Plain("€0.00"), TextStyles.Strong(40), Color.Hex(0x12602F)).FromRight(322, 38, 130);
        window.bars = slip.Add<Bars>("Bars").At(60, 408, 280, 70);
        window.code = slip.Text("", TextStyles.Value(22, 0.05f), Paper.SoftInk).Centred(200, 500, 300);
    }

    private static (Label Name, Label Sum) Line(Area slip, float middle, Caption name, float size, Color? color = null)
    {
        var style = TextStyles.Bold(size) with { Width = 80 };
        return (slip.Text(name, style, color ?? Paper.Ink).FromLeft(36, middle, 240), slip.Text("", style, color ?? Paper.Ink).FromRight(364, middle, 120));
    }
}
