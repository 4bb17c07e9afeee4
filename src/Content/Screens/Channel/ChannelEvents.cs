using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>What falls from the sky when the channel starts an event: lucky bags, or a few parcels with more in them.</summary>
internal static class ChannelEvents
{
    public const string Template = "Channel/Events";

    private const int pixels = 220;

    public static void Build(SceneObject root)
    {
        root.Add<Sheet>(sheet => sheet.Order = OverlayLayers.Icons);
        var page = root.GetOrAdd<Area>();
        var events = root.Add<JOperateFunction>();
        events.LBR = AddFall(page, JOperate.LBR, 24, 420, 100, (5, 5), Paint(Palette.Stop, "福"), Paint(Palette.Stop, "//"));
        events.RP = AddFall(page, JOperate.RP, 3, 210, 170, (20, 100), Paint(Palette.Info, "?"), Paint(Palette.Info, "?"));
    }

    private static SceneObject AddFall(Area page, string name, int count, float speed, float size, (int, int) coins, Picture chinese, Picture english)
    {
        var group = page.Add<Area>(name).Covering();
        var piece = group.Add<PictureWidget>("Piece");
        piece.Area.Size = new Vector2(size);
        piece.KeepAspect = true;
        piece.Object.Add<LanguageImageComponent>(picture => (picture.ChineseSprite, picture.EnglishSprite) = (chinese, english));
        piece.Object.Add<FallingGift>();
        piece.Object.Active = false;
        group.Object.Add<FallingGifts>(fall => (fall.piece, fall.count, fall.speed, fall.least, fall.most) = (piece.Object, count, speed, coins.Item1, coins.Item2));
        group.Object.Active = false;
        return group.Object;
    }

    /// <summary>A tied bag with a sign on it.</summary>
    private static Picture Paint(Color color, string sign) => Picture.Paint(pixels, pixels, painter =>
    {
        painter.Circle(new Vector2(110, 88), 84, color);
        painter.Fill(new Rect(66, 150, 88, 26), Palette.Main, 10);
        painter.Fill(new Rect(54, 172, 112, 34), color, 14);
        painter.Circle(new Vector2(110, 86), 58, Palette.Main);
        painter.Text(sign, TextStyles.Strong(84), new Vector2(110, 56), Palette.Ink, TextAlign.Centre);
    });
}
