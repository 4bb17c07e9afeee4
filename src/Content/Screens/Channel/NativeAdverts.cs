using Kerbline.Content.Look;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>
/// Adverts that the channel hands over as data, at the right side of the menu. They take no focus: keys and pads never meet them. Measured in the
/// channel's own units, a screen 576 high.
/// </summary>
internal static class NativeAdverts
{
    public const string Whole = "Channel/Advert", Small = "Channel/SmallAdvert";

    private const float width = 400, height = 225, right = 236, top = 182, radius = 9, sign = 76, signTop = 292;

    private sealed record Card(
        Area Root, SceneObject Large, PictureWidget LargePicture, SceneObject Beside, PictureWidget BesidePicture, SceneObject Row,
        PictureWidget[] RowPictures, SceneObject Video, PictureWidget VideoPicture, Widget Close, Label Title, Label Source, Area Foot);

    public static void BuildWhole(SceneObject root)
    {
        var (page, canvas) = Make<ADCanvasInfo>(root);
        var cover = page.Add<PlateWidget>("Mask").Covering();
        cover.Style = new PlateStyle(Palette.DeepInk);
        root.Add<JADMask>(mask => mask.View = cover.Object);

        var card = AddCard(page, canvas);
        (card.Root.LowerAnchor, card.Root.UpperAnchor, card.Root.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        card.Root.Position = new Vector2(-right, -top);
        (canvas.NativeAd, canvas.AdImageGroup, canvas.AdImage) = (card.Root.Object, card.Large, card.LargePicture);
        (canvas.AdSmallGroup, canvas.AdSmallImage) = (card.Beside, card.BesidePicture);
        (canvas.AdThreeGroup, canvas.AdThreeImages) = (card.Row, card.RowPictures);
        (canvas.AdVideoGroup, canvas.Advideo) = (card.Video, card.VideoPicture);
        (canvas.AdCloseBtn, canvas.AdTitle, canvas.AdSourceText) = (card.Close, card.Title, card.Source);
        var button = card.Foot.Add<PlateWidget>("Look").At(width - 134, 14, 120, 32);
        button.Style = Style.Button(ButtonLook.Main, ControlState.Normal) with { Radius = 6 };
        canvas.AdBtnText = button.Area.Text(Caption.Plain(""), TextStyles.Strong(17), Palette.Ink).Capitals().Centred(60, 16, 108);
        Press(button).Do(canvas.onNativeDownload);
    }

    public static void BuildSmall(SceneObject root)
    {
        var (page, canvas) = Make<ADCanvasIconInfo>(root);
        var group = page.Add<Area>("Adverts").Covering();
        canvas.Icon_NativeGroup = group.Object;

        // It hangs from the corner, below what the menu has there.
        var mini = canvas.Icon_miniAD = group.Add<Area>("Small");
        mini.Size = new Vector2(sign + 34, signTop + sign - 10);
        var field = mini.Add<PlateWidget>("Field").At(0, signTop - 10, sign, sign);
        field.Style = Style.Button(ButtonLook.Card, ControlState.Normal) with { Radius = radius };
        Press(field).Do(canvas.clickNativeBtn);
        canvas.Icon_miniAdImage = field.Area.Add<PictureWidget>("Picture").Covering(new Margins(-12, 2, -12, -8)); // it has an empty border
        (canvas.Icon_miniAdImage.KeepAspect, canvas.Icon_miniAdImage.TakesPointer) = (true, false);
        var foot = field.Area.Add<PlateWidget>("Foot").At(8, sign - 19, sign - 16, 15);
        (foot.Style, foot.TakesPointer) = (new PlateStyle(Palette.Special) { Radius = 4 }, false);
        foot.Area.Text("channelAdvert", TextStyles.Strong(12), Palette.Ink).Capitals().Centred(sign / 2 - 8, 7.5f, sign - 20);
        canvas.Icon_miniAdCloseBtn = AddCross(field.Area, canvas, around: 34);

        var card = AddCard(group, canvas);
        (canvas.Icon_NativeAd, canvas.Icon_AdImageGroup, canvas.Icon_AdImage) = (card.Root, card.Large, card.LargePicture);
        (canvas.Icon_AdSmallGroup, canvas.Icon_AdSmallImage) = (card.Beside, card.BesidePicture);
        (canvas.Icon_AdThreeGroup, canvas.Icon_AdThreeImages) = (card.Row, card.RowPictures);
        (canvas.Icon_AdVideoGroup, canvas.Icon_Advideo) = (card.Video, card.VideoPicture);
        (canvas.Icon_AdCloseBtn, canvas.Icon_AdTitle, canvas.Icon_AdSourceText) = (card.Close, card.Title, card.Source);
    }

    /// <summary>A line over everything, as phones show them.</summary>
    public static void BuildMessage(SceneObject root)
    {
        root.Add<Sheet>(sheet => (sheet.Order, sheet.TakesPointers) = (OverlayLayers.Promotions, false));
        var column = root.GetOrAdd<Area>().Held(0.5f, 0).Column(0).At(260, 850, 1400, 76);
        var stack = column.Object.Get<StackLayout>()!;
        (stack.StretchesAcross, stack.Align) = (false, TextAlign.Centre);
        var plate = column.Add<PlateWidget>("Plate").Wish(height: 76);
        plate.Style = new PlateStyle(Color.Hex(0x0A101C, 0.95f)) { Radius = 38, Edge = Color.White.WithAlpha(0.18f), EdgeWidth = 2 };
        plate.Object.Add<StackLayout>(row => (row.IsRow, row.Padding, row.VerticalAlign) = (true, new Margins(40, 0, 40, 0), VerticalAlign.Middle));
        var text = plate.Area.Text(Caption.Plain(""), Style.Body);
        root.Add<ShortMessage>(message => message.text = text);
    }

    private static (Area Page, T Canvas) Make<T>(SceneObject root) where T : AdCanvas, new()
    {
        root.Add<Sheet>(sheet => sheet.Order = OverlayLayers.Icons);
        return (root.GetOrAdd<Area>(), root.Add<T>());
    }

    private static Card AddCard(Area parent, AdCanvas canvas)
    {
        var root = parent.Add<PlateWidget>("Advert");
        root.Style = Style.Panel with { Radius = radius };
        root.Area.Size = new Vector2(width, height);
        Press(root).Do(canvas.clickNativeBtn);
        var frame = root.Area.Add<Area>("Frame").Covering(new Margins(1));
        (frame.Clips, frame.ClipRadius) = (true, radius - 1);
        var (large, largePicture) = AddPicture(frame, "Large", 0, 0, width, height);
        var (beside, besidePicture) = AddPicture(frame, "Beside", 14, 40, 160, 110);
        var (video, videoPicture) = AddPicture(frame, "Video", 0, 0, width, height);
        var row = frame.Add<Area>("Row").Covering();
        PictureWidget[] three = [.. Enumerable.Range(0, 3).Select(i => AddPicture(row, $"{i + 1}", 12 + i * 128, 40, 120, 110).Picture)];

        var foot = frame.Add<TownView.Shade>("Foot").At(0, height - 96, width, 96).Area;
        var words = foot.Add<Area>("Words").At(0, 0, width - 140, 96);
        words.Object.Add<PlateWidget>(ground => ground.Style = new PlateStyle(Color.Clear));
        Press(words).Do(canvas.clickNativeTextGroup);
        var title = words.Text(Caption.Plain(""), TextStyles.Strong(26)).Capitals().FromLeft(14, 62, width - 160);
        var badge = frame.Add<PlateWidget>("Badge").At(12, 12, 70, 20);
        badge.Style = new PlateStyle(Palette.Special) { Radius = 4 };
        var source = badge.Area.Text(Caption.Plain(""), TextStyles.Strong(13), Palette.Ink).Capitals().Centred(35, 10, 62);
        foreach (var part in (ReadOnlySpan<Widget>)[title, source, badge])
            part.TakesPointer = false;

        return new Card(
            root.Area, large, largePicture, beside, besidePicture, row.Object, three, video, videoPicture, AddCross(root.Area, canvas), title, source,
            foot.Add<Area>("Buttons").At(0, 40, width, 56));
    }

    private static (SceneObject Group, PictureWidget Picture) AddPicture(Area parent, string name, float left, float top, float width, float height)
    {
        var group = parent.Add<Area>(name).At(left, top, width, height);
        var picture = group.Add<PictureWidget>("Picture").Covering();
        (picture.KeepAspect, picture.TakesPointer) = (true, false);
        return (group.Object, picture);
    }

    /// <summary>Its field is as large as the channel says; the sign in it is always seen. Whoever just misses it may have clicked the advert.</summary>
    /// <param name="card">The advert, in whose corner it stands.</param>
    /// <param name="canvas">Hears of both.</param>
    /// <param name="around">How far a near miss reaches. The middle of the advert stays free.</param>
    private static PlateWidget AddCross(Area card, AdCanvas canvas, float around = 64)
    {
        var ground = card.Add<PlateWidget>("Close ground").At(0, 0, around, around);
        ground.Style = new PlateStyle(Color.Clear);
        (ground.Area.LowerAnchor, ground.Area.UpperAnchor, ground.Area.Pivot, ground.Area.Position) = (Vector2.One, Vector2.One, Vector2.One, Vector2.Zero);
        Press(ground).Do(canvas.clickNativeCloseBg);
        var field = card.Add<PlateWidget>("Close");
        field.Style = new PlateStyle(Color.White) { Radius = 6 };
        (field.Area.LowerAnchor, field.Area.UpperAnchor, field.Area.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        Press(field).Do(canvas.onNativeClose);
        var disc = card.Add<PlateWidget>("Cross").At(0, 0, 22, 22);
        (disc.Area.LowerAnchor, disc.Area.UpperAnchor, disc.Area.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        (disc.Area.Position, disc.Style, disc.TakesPointer) = (new Vector2(-4, -4), new PlateStyle(Palette.DeepInk.WithAlpha(0.8f)) { Radius = 11 }, false);
        disc.Area.Icon(Icons.No, Palette.Text, 2.6f).Covering(new Margins(5));
        return field;
    }

    private static Button Press(Component piece)
    {
        var button = piece.Object.Add<Button>();
        button.TakesFocus = false;
        return button;
    }
}
