using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Pieces that shop, clips, promotion and accounts have in common.</summary>
internal static class ServiceBlocks
{
    /// <summary>A packaged picture of a pack or town that fills a field of any shape.</summary>
    /// <param name="parent">Panel, card or page.</param>
    /// <param name="picture">Below "Pictures/Packs/".</param>
    /// <param name="radius">Of the corners.</param>
    /// <param name="upright">What is cut off above: 0 nothing, 1 all that is too much.</param>
    public static CoverPicture View(this Area parent, string picture, float radius = 0, float upright = 0.5f)
    {
        var view = parent.Add<CoverPicture>("View");
        (view.Picture, view.Radius, view.Upright) = (Assets.Load<Picture>($"Pictures/Packs/{picture}"), radius, upright);
        return view;
    }

    /// <summary>A vehicle alone on nothing.</summary>
    public static PictureWidget Vehicle(this Area parent, string id, float left, float top, float width, VehicleSide side = VehicleSide.Front)
    {
        var widget = parent.Add<PictureWidget>(id).At(left, top, width, width / 1.6f);
        (widget.Picture, widget.KeepAspect, widget.TakesPointer) = (VehiclePictures.Of(id, side), true, false);
        return widget;
    }

    /// <summary>A coin and how many.</summary>
    public static Label CoinSum(this Area row, Caption sum, float size = 40, Color? color = null)
    {
        var pair = row.Row(size * 0.25f);
        pair.Add<Coin>("Coin").Wish(size, size);
        return pair.Text(sum, TextStyles.Strong(size), color ?? Palette.Main);
    }

    /// <summary>A sign in a dark field, as on the cards of all ways to something.</summary>
    public static PlateWidget IconField(this Area parent, Outline icon, float left, float top, float side, Color? color = null)
    {
        var field = parent.Add<PlateWidget>("Field").At(left, top, side, side);
        (field.Style, field.TakesPointer) = (new PlateStyle(Palette.Ink.WithAlpha(0.55f)) { Radius = Style.ButtonRadius }, false);
        field.Area.Icon(icon, color ?? Palette.Main, 2.1f).Covering(new Margins(side * 0.19f));
        return field;
    }

    /// <summary>A way that the player can take: sign, name, one line, and what it brings at the right end.</summary>
    /// <returns>The button, and the row at its right end.</returns>
    public static (PlateButton Button, Area Gain) WayRow(this Area column, Outline icon, Caption name, Caption text, float height = 112)
    {
        var button = column.Card(name.Text).Wish(height: height);
        float side = height - 40;
        button.Area.IconField(icon, 20, 20, side);
        var words = button.Area.Column(2).At(side + 48, height / 2 - 36, 640, 74);
        words.Text(name, TextStyles.Value(34)).Wish(height: 38);
        words.Text(text, Style.Soft, Palette.SoftText).Wish(height: 32);
        var gain = button.Area.Row(20, TextAlign.Right);
        (gain.LowerAnchor, gain.UpperAnchor) = (new Vector2(1, 0), Vector2.One);
        (gain.LowerOffset, gain.UpperOffset) = (new Vector2(-460, 0), new Vector2(-28, 0));
        return (button, gain);
    }

    /// <summary>The line of a list whose page is open, as in the settings.</summary>
    /// <returns>What marks it.</returns>
    public static SceneObject ChooseRow(this PlateButton row)
    {
        var field = row.Area.Frame("Chosen", Color.Hex(0x3D5482, 0.5f), Color.Clear, 0);
        field.Object.Add<LayoutSize>(size => size.Ignored = true);
        field.Transform.ChildIndex = 0;
        field.Area.Add<PlateWidget>("Bar").At(0, 8, 6, Style.RowHeight - 16).Style = new PlateStyle(Palette.Main) { Radius = 3 };
        row.IsChosen = true;
        return field.Object;
    }

    /// <summary>Rank and coins, for pictures in which the window that shows them is not there.</summary>
    public static void OwnedSample(this Area page)
    {
        var owned = page.Edge(1, 1).Row(28, TextAlign.Right).At(Style.Right - 800, 54, 800, 60);
        var (shield, name, points, bar) = owned.Rank();
        (shield.Rank, bar.Share) = (12, 0.53f);
        name.SetText("menuRank", "12");
        points.SetTextDirectly("480 / 900");
        owned.Coins().SetTextDirectly("1,240");
    }

    /// <summary>The round edge of a card whose picture reaches to its border.</summary>
    public static PlateWidget Rim(this Area card, Color color, float width, float radius = Style.CardRadius)
    {
        var rim = card.Add<PlateWidget>("Rim").Covering();
        (rim.Style, rim.TakesPointer) = (new PlateStyle(Color.Clear) { Radius = radius, Edge = color, EdgeWidth = width }, false);
        return rim;
    }
}
