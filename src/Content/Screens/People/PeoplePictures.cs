using Kerbline.Content.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using TarvoStore;

namespace Kerbline.Content.Screens.People;

/// <summary>Faces, flags and coins as pictures with a path, by which the client of the service asks for them.</summary>
internal static class PeoplePictures
{
    private const int width = 192, height = 128;

    public static void Register()
    {
        foreach (var (number, face) in Faces.All.Index())
        {
            Assets.Register(DuelTables.FacesPath + face.PictureName,
                () => Picture.Paint(width, width, painter => Face.Paint(painter, new Vector2(width), number, Color.Clear)));
        }

        foreach (string country in Flag.Known)
            Assets.Register("Flags/" + country, () => Picture.Paint(width, height, painter => Flag.Paint(painter, new Vector2(width, height), country)));

        Assets.Register("Currencies/" + StoreKeys.Coins,
            () => Picture.Paint(width, width, painter => Coin.Paint(painter, new Vector2(width / 2f), width / 2f)));
    }
}
