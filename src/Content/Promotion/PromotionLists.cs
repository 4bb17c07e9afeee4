using System.Globalization;
using System.Text;
using System.Text.Json;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using PM;
using Velmorin.Utility;

namespace Kerbline.Content.Promotion;

/// <summary>
/// What others would fetch from a service: a line for each thing that small signs and the window "More to drive" show, and a document with the
/// pictures that may stand between two drives and the songs of the radio. Made from <see cref="Promoted"/>, so that nothing stands twice.
/// </summary>
internal static class PromotionLists
{
    public const string Signs = "/signs", Campaigns = "/campaigns";

    private const string Pictures = "/pictures/", Strips = "/strips/", Vehicles = "/vehicles/", LookUp = "/lookup/";

    /// <summary>So many things that come next by themselves take turns, one a day.</summary>
    public const int Near = 2;

    /// <summary>Before these a thing would push in front whenever the menu opens.</summary>
    private const int firstPriority = 10;

    private const int width = 1280, height = 720, signHeight = 260, stripHeight = 160;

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
        _ when path.StartsWith(Strips) => Promoted.All.FirstOrDefault(thing => thing.Item == path[Strips.Length..]) is { } thing ? Strip(thing) : null,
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

    /// <summary>The trial promotes everything. Other players are not shown what they cannot have for long.</summary>
    private static IEnumerable<Promoted> Listed =>
        OutsideChoice.Current.IsTrial ? Promoted.All : Promoted.All.Where(thing => OwnThings.IsNear(thing.Item));

    private static byte[] WriteCampaigns() => JsonSerializer.SerializeToUtf8Bytes(new
    {
        domain = "http://" + OwnPromotion.Host,
        campaigns = new[] { new { name = "DEFAULT", applications = Listed.Select(WriteApplication) } },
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

    /// <summary>Cheap things come first, and of those the ones with a view of their town.</summary>
    private static int PriorityOf(Promoted thing, int place) => place / Near * 2 + (thing.HasWidePicture ? 0 : 1);

    /// <summary>Id, pictures, kind, priority, first day, how often, links, keywords, clips. Strips and clips are only for the trial's player.</summary>
    private static object?[] WriteApplication(Promoted thing, int place)
    {
        const int rect = 2, banner = 3, screenAd = 4, daySeconds = 24 * 60 * 60;
        const int rest = (2 * Near - 1) * daySeconds / 2; // half a day more than the turns of the others take: nobody comes back at the same minute
        const int middle = 1, screenAdHeight = 16; // of the window, in hundredths
        object[] picture = [(float)height / width, width, height, Pictures + thing.Item];
        object[] strip = [(float)stripHeight / width, width, stripHeight, Strips + thing.Item];
        object[][] creatives = [[100, new[] { picture }, rect], [100, new[] { strip }, banner], [100, new[] { strip }, screenAd, 0, 0, screenAdHeight, middle]];
        var video = new { chance = 100, videoURL = OwnPromotion.AddressOf(thing.SignPath), videoDuration = 20, videoExitTime = 5, loop = "false" };
        var videos = new { all = new[] { video } };
        var playables = new { all = new[] { new { chance = 100, playableURL = OwnPromotion.AddressOf(thing.SignPath) } } };
        var media = new { videoAds = videos, interstitialVideoAds = videos, playableAds_inter = playables, playableAds_video = playables };
        return [thing.Item, creatives, 0, PriorityOf(thing, place), "", -rest, null, null, null, media];
    }

    /// <summary>Its vehicle and its name. Nothing else can be said on a strip, so the name stands in the picture.</summary>
    private static byte[] Strip(Promoted thing)
    {
        const float left = 24, wide = 330, textLeft = left + wide + 36, textSize = 84, capitals = 0.7f;
        var vehicle = VehiclePictures.Of(thing.Vehicle, VehicleSide.Front, height: signHeight);
        return Picture.Paint(width, stripHeight, painter =>
        {
            painter.Gradient(new Rect(0, 0, width, stripHeight), Vector2.Zero, new(width, 0), Color.Hex(0x4A6596), Color.Hex(0x101A2C));
            if (vehicle != null)
            {
                float high = wide * vehicle.Height / vehicle.Width;
                painter.Picture(vehicle, new Rect(left, (stripHeight - high) / 2, wide, high), Color.White);
            }

            string name = TextUtility.ToCase(Core.Locale.GetString(thing.Item), TextCaseFormat.Upper);
            painter.Text(name, TextStyles.Strong(textSize), new Vector2(textLeft, (stripHeight - capitals * textSize) / 2), Color.White);
        }).ToPng();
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
