using System.Globalization;
using System.Text;
using System.Text.Json;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using PM;

namespace Kerbline.Content.Promotion;

/// <summary>
/// What others would fetch from a service: a line for each thing that small signs and the window "More to drive" show, and a document with the
/// pictures that may stand between two drives and the songs of the radio. Made from <see cref="Promoted"/>, so that nothing stands twice.
/// </summary>
internal static class PromotionLists
{
    public const string Signs = "/signs", Campaigns = "/campaigns";

    private const string Pictures = "/pictures/", Vehicles = "/vehicles/", LookUp = "/lookup/";

    /// <summary>Between two showings of the same thing.</summary>
    public const int Days = 6;

    /// <summary>Before these a thing would push in front whenever the menu opens.</summary>
    private const int firstPriority = 10;

    private const int width = 1280, height = 720, signHeight = 260;

    /// <summary>Answers the calls to <see cref="OwnPromotion.Host"/>, and knows the pictures that they name.</summary>
    public static void Open()
    {
        foreach (var thing in Promoted.All)
            Assets.Register(thing.SignPath, () => VehiclePictures.Of(thing.Vehicle, VehicleSide.Front, height: signHeight)!);

        Web.AnswerLocally(OwnPromotion.Host, request => Answer(new Uri(request.Address).AbsolutePath) is { } found ? new(200, found) : new(404, []));
    }

    /// <summary>Puts all into the window "More to drive" at once, for pictures of it.</summary>
    public static void Fill()
    {
        PMMGAppList.ClearMGAppList();
        foreach (var thing in Promoted.All)
        {
            Add(PMMGAppList.II_PREFIX, thing.SignPath);
            PMMGAppList.AddMGApp(thing.Item, thing.Coins, thing.Item, thing.Item + "Info", thing.Skill);
            if (thing.HasWidePicture)
            {
                Add(PMMGAppList.IB_PREFIX, thing.WidePath);
                PMMGAppList.AddMGBanner(thing.Item, thing.Coins, thing.Skill);
            }

            void Add(string prefix, string path) => PMNewResourceManager.AddResourceFromPackage(PMNResourceType.texture, prefix + thing.Item, path);
        }
    }

    internal static byte[]? Answer(string path) => path switch
    {
        Signs => Encoding.UTF8.GetBytes(WriteSigns()),
        Campaigns => WriteCampaigns(),
        _ when path.StartsWith(LookUp) => Promoted.All.FirstOrDefault(thing => thing.Item == path[LookUp.Length..]) is { } thing ? About(thing) : null,
        _ when path.StartsWith(Vehicles) => Promoted.All.FirstOrDefault(thing => thing.Item == path[Vehicles.Length..]) is { } thing
            ? Assets.Load<Picture>(thing.SignPath)?.ToPng()
            : null,
        _ when path.StartsWith(Pictures) => Promoted.All.FirstOrDefault(thing => thing.Item == path[Pictures.Length..]) is { } thing ? WidePicture(thing) : null,
        _ => null
    };

    /// <summary>Each value ends with a comma, the last one too.</summary>
    private static string WriteSigns()
    {
        var lines = new StringBuilder();
        for (int i = 0; i < Promoted.All.Count; i++)
        {
            var thing = Promoted.All[i];
            string sign = OwnPromotion.AddressOf(thing.SignPath), wide = OwnPromotion.AddressOf(thing.WidePath);
            lines.Append(CultureInfo.InvariantCulture, $"{thing.Item},{sign},{sign},1,{firstPriority + i},{thing.Item},{thing.Item}Info,{thing.Skill},\n");
            if (thing.HasWidePicture)
                lines.Append(CultureInfo.InvariantCulture, $"{thing.Item},{wide},{wide},{firstPriority + i},b,{thing.Skill},\n");
        }

        return lines.ToString();
    }

    private static byte[] WriteCampaigns() => JsonSerializer.SerializeToUtf8Bytes(new
    {
        domain = "http://" + OwnPromotion.Host,
        campaigns = new[] { new { name = "DEFAULT", applications = Promoted.All.Select(WriteApplication) } },
        radioTracks = RadioSpot.All.Select(spot => new
        {
            title = spot.Title,
            artist = "moreTitle",
            trackUrl = OwnPromotion.AddressOf(spot.Sound),
            album = "",
            additionalLinks = new Dictionary<string, string>(),
            bannerUrl = OwnPromotion.AddressOf(spot.Picture)
        })
    });

    /// <summary>As the store of a phone tells it.</summary>
    private static byte[] About(Promoted thing) => JsonSerializer.SerializeToUtf8Bytes(
        new { results = new[] { new { artworkUrl60 = OwnPromotion.AddressOf(thing.SignPath), bundleId = "kerbline." + thing.Item } } });

    /// <summary>Id, pictures, kind, priority, first day, how often, links, keywords, videos. Those of the last kind are only for the trial's player.</summary>
    private static object?[] WriteApplication(Promoted thing)
    {
        const int rect = 2, daySeconds = 24 * 60 * 60;
        object[] picture = [(float)height / width, width, height, Pictures + thing.Item];
        object[] creative = [100, new[] { picture }, rect];
        var video = new { chance = 100, videoURL = OwnPromotion.AddressOf(thing.SignPath), videoDuration = 20, videoExitTime = 5, loop = "false" };
        var media = new { videoAds = new { all = new[] { video } }, interstitialVideoAds = new { all = new[] { video } } };
        return [thing.Item, new[] { creative }, 0, thing.HasWidePicture ? 0 : 1, "", -Days * daySeconds, null, null, null, media];
    }

    /// <summary>A packaged one, or its vehicle in the evening.</summary>
    private static byte[] WidePicture(Promoted thing)
    {
        if (thing.HasWidePicture && Assets.Bytes(thing.WidePath) is { } packaged)
            return packaged;

        var vehicle = VehiclePictures.Of(thing.Vehicle, VehicleSide.Front, height: height);
        return Picture.Paint(width, height, painter =>
        {
            const float left = width * 0.3f, wide = width * 0.72f;
            painter.Gradient(new Rect(0, 0, width, height), new(0, height), Vector2.Zero, Color.Hex(0x4A6596), Color.Hex(0x101A2C));
            if (vehicle != null)
                painter.Picture(vehicle, new Rect(left, height * 0.22f, wide, wide * vehicle.Height / vehicle.Width), Color.White);
        }).ToPng();
    }
}
