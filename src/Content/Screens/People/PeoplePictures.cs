using Kerbline.Content.Duels;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using OBRIN;
using TarvoStore;

namespace Kerbline.Content.Screens.People;

/// <summary>Faces, flags and coins as pictures with a path, by which the client of the service asks for them.</summary>
internal static class PeoplePictures
{
    /// <summary>Path of the sign for what somebody plays on; its name follows.</summary>
    public const string Platforms = "People/Platforms/";

    private const int width = 192, height = 128, face = 256;

    public static void Register()
    {
        foreach (var (number, plan) in Faces.All.Index())
        {
            Assets.Register(DuelTables.FacesPath + plan.PictureName,
                () => Picture.Paint(face, face, painter => Face.Paint(painter, new Vector2(face), number, Color.Clear)));
        }

        foreach (var (number, name) in PlateFrame.Names.Index())
            Assets.Register(DuelTables.FramesPath + name, () => Picture.Paint(512, 144, painter => PlateFrame.Paint(painter, new Vector2(512, 144), number)));

        for (int place = 1; place <= PlaceSign.metals.Count; place++)
        {
            int shown = place;
            Assets.Register(DuelTables.MedalsPath + place,
                () => Picture.Paint(height, height, painter => PlaceSign.Paint(painter, new Vector2(height), shown, Palette.Text)));
        }

        for (int level = 0; level < CoinPile.Levels; level++)
        {
            int shown = level;
            Assets.Register(DuelTables.PilesPath + level, () => Picture.Paint(240, 190, painter => CoinPile.Paint(painter, new Vector2(240, 190), shown)));
        }

        foreach (string country in Flag.Known)
            Assets.Register("Flags/" + country, () => Picture.Paint(width, height, painter => Flag.Paint(painter, new Vector2(width, height), country)));

        foreach (var platform in Enum.GetValues<PlayerPlatform>().Where(platform => platform != PlayerPlatform.Unknown))
        {
            Assets.Register(Platforms + platform, () => Picture.Paint(width / 2, width / 2, painter => painter.Shape(
                platform switch { PlayerPlatform.Windows => Icons.Computer, PlayerPlatform.Facebook => Icons.Person, _ => Icons.Phone },
                new Rect(0, 0, width / 2, width / 2), Palette.SoftText, 2)));
        }

        Assets.Register("Currencies/" + StoreKeys.Coins,
            () => Picture.Paint(width, width, painter => Coin.Paint(painter, new Vector2(width / 2f), width / 2f)));
    }
}
