using System.Globalization;
using System.Text.Json;
using ExponeaImplementation;
using Kerbline.Plugins.Channel;
using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Plays the phone on which the edition for app stores runs, and the store's own program there. It takes commands by name, and answers with messages.
/// Its adverts show things of this game, and only in the trial.
/// </summary>
public sealed class ChannelPhone : IForeignClass
{
    public const string ClassName = "com.kerbline.channel.Activity";

    /// <summary>Where the packaged pictures lie that are loaded before the game opens.</summary>
    public const string Packs = "Pictures/Packs";

    /// <summary>Seconds between two adverts that nobody has asked for.</summary>
    private const float rest = 150;

    /// <summary>Seconds after which such an advert goes by itself, since it has no key.</summary>
    private const float longest = 15;

    /// <summary>Those that pay coins.</summary>
    private const int clipsOfADay = 3;

    private const string clipDayKey = "ChannelClipDay", clipCountKey = "ChannelClips";

    /// <summary>Seconds between two events.</summary>
    private const float eventRest = 600;

    /// <summary>Seconds for which the menu has stood before something comes unasked.</summary>
    private const float calm = 3;

    /// <summary>Seconds in which the game has heard an answer and has said something to it.</summary>
    private const float answerTime = 0.2f;

    /// <summary>The player is on his way to the menu. At all other places he has something to do, and the channel leaves him alone.</summary>
    private const string home = "106";

    public static ChannelPhone Current => live.Value;

    private readonly AdvertNetwork network = new("Channel");
    private double lastAdvert = Clock.RealNow, lastEvent = Clock.RealNow;
    private int adverts, events;

    /// <summary>Who gets the end of the video that was asked for last, and what it was for.</summary>
    private (string Receiver, string Purpose)? video;

    private ChannelPhone() => network.Told += Hear;

    /// <summary>Places of the game that told it of themselves, by their codes, and how often.</summary>
    public SortedDictionary<string, int> HeardPlaces { get; } = [];

    /// <summary>A press beside the cross of an advert counts as one on the advert.</summary>
    public bool IsNearMissAClick { get; set; }

    public object? Call(string method, params object?[] arguments)
    {
        string parameter = (string)arguments[0]!;
        switch (method)
        {
            case ClientIde.Ready:
                Answer(AdAndroidMessage.ObjectName, nameof(AdAndroidMessage.callChannel), Record());
                break;
            case ClientIde.ChannelInfo:
                Answer(nameof(ClientIdeMessage.callChannel), Record());
                break;
            case ClientIde.ABPath:
                AnswerPacks();
                break;
            case ClientIde.Yscl:
                JPPDetails.show();
                break;
            case ClientIde.YsclVal:
                Answer(nameof(ClientIdeMessage.callYSVal), Policy());
                break;
            case ClientIde.MoreExciting:
                Core.Adverts.MoreGames.Show();
                break;
            case ClientIde.Alert or ClientIde.Toast:
                ShortMessage.Show(parameter);
                break;
            case ClientIde.Quit:
                Application.Quit();
                break;
            case ClientIde.Video or ClientIde.TestVideo:
                ShowVideo(parameter);
                break;
            case ClientIde.Interstitial or ClientIde.TestInterstitial:
                if (IsTime())
                    network.Load(ClientIde.Interstitial, AdvertKind.Interstitial);

                break;
            case ClientIde.Native or ClientIde.TestNative:
                HearPlace(parameter);
                break;
            case ClientIde.iconNative:
                ShowIcon(parameter);
                break;
            case ClientIde.HideNative:
                Answer(nameof(ClientIdeMessage.hideNavite));
                break;
            case "reportAdClick" or "startDownload" or "icon_reportAdClick" or "icon_startDownload":
                Report(method, parameter);
                Open(parameter, isSmall: method.StartsWith("icon", StringComparison.Ordinal));
                break;
            case "reportAdShow" or "reportAdclose" or "icon_reportAdShow" or "icon_reportAdclose":
                Report(method, parameter);
                break;
            default:
                throw new ArgumentException("There is no such command.");
        }

        return null;
    }

    /// <summary>A whole advert, over the menu.</summary>
    public void ShowNative()
    {
        if (Next() is not { } id)
            return;

        lastAdvert = Clock.RealNow;
        int shown = ++adverts;
        Answer(nameof(ClientIdeMessage.callNaviteData), Advert(id, picture: "pictures", creative: 2, place: null));
        Core.BehaviourHost.InvokeAfterRealtime(() =>
        {
            if (shown == adverts)
                Answer(nameof(ClientIdeMessage.hideNavite));
        }, longest);
    }

    /// <summary>A small one in a corner.</summary>
    /// <param name="place">Side, height and distances: "right_top_0_10".</param>
    public void ShowIcon(string place)
    {
        if (!HasAdverts || Next() is not { } id || place.Split('_') is not [var side, var height, var fromSide, var fromHeight])
            return;

        var icon = new WUMIconAd
        {
            type = WUMIconAd.Small,
            horizontal = side,
            vertical = height,
            horizontal_num = int.TryParse(fromSide, out int x) ? x : 0,
            vertical_num = int.TryParse(fromHeight, out int y) ? y : 0
        };
        Answer(nameof(ClientIdeMessage.callIconNaviteData), Advert(id, picture: "vehicles", creative: 5, icon));
    }

    public void StartEvent(string type) => Answer(nameof(ClientIdeMessage.callAcceptOperate), type);

    /// <summary>Any message to the present bridge.</summary>
    public void Answer(string message, object? argument = null) => Answer(ClientIdeMessage.ObjectName, message, argument);

    /// <summary>A message to one of the two bridges. It arrives in the next frame.</summary>
    public void Answer(string receiver, string message, object? argument) => ForeignMessages.Send(receiver, message, argument);

    private static bool HasAdverts => OutsideChoice.Current.IsTrial;

    private static string Record() => JsonSerializer.Serialize(new
    {
        channelName = nameof(Channel.Channel.other),
        platform = nameof(Platform.Pc),
        mail = HasAdverts ? "help@" + OwnPromotion.Host : "",
        showMail = HasAdverts,
        moreGames = true,
        ysclBtn = true,
        yscl = true,
        showAdIcon = HasAdverts,
        showLogout = false,
        showExit = true
    });

    /// <summary>As bad as the trial wants it: one that is missing, or no answer at all.</summary>
    private void AnswerPacks()
    {
        if (HasAdverts && TrialRules.Current.End == TrialEnd.Silent)
            return;

        List<string> paths = [.. Assets.FilePaths(Packs).Where(path => !path.EndsWith("Wide", StringComparison.Ordinal))];
        if (HasAdverts && TrialRules.Current.End == TrialEnd.Failed)
            paths.Add(Packs + "/missing");

        Answer(nameof(ClientIdeMessage.callAbPath), paths);
    }

    private static string Policy() => string.Join(
        "\n\n", Enumerable.Range(1, 5).Select(part => $"{Core.Locale.GetString($"read{part}")}\n{Core.Locale.GetString($"read{part}Text")}"));

    /// <summary>What the player does not have, in turn.</summary>
    private string? Next() => IOwnThings.Current?.Missing is { Count: > 0 } things ? things[adverts % things.Count] : null;

    private string Advert(string id, string picture, int creative, WUMIconAd? place)
    {
        var item = Core.Store.GetStoreItem(id);
        string address = $"http://{OwnPromotion.Host}/{picture}/{id}";
        return JsonSerializer.Serialize(new WUMNaviteAdData
        {
            code = WUMNaviteAdData.Delivered,
            adList =
            [
                new WUMNaviteAdItem
                {
                    adId = id, title = Core.Locale.GetString(item?.ItemNameLocaleKey ?? id), desc = Core.Locale.GetString(item?.ItemDescriptionLocaleKey ?? ""),
                    source = Core.Locale.GetString("channelAdvert"), clickBtnTxt = Core.Locale.GetString("promoLook"), icon = address, imgUrlList = [address],
                    creativeType = creative
                }
            ],
            config = place == null
                ? new WUMADConfig { isTextBtn = true, closeBgBtn = IsNearMissAClick, closeBtnWidth = 40, closeBtnHeight = 40, closePosX = -8, closePosY = 8 }
                : new WUMADConfig { closeBgBtn = IsNearMissAClick, closeBtnWidth = 28, closeBtnHeight = 28 },
            icon = place
        });
    }

    /// <summary>Never for whoever has paid for a game without adverts.</summary>
    private bool IsTime()
    {
        if (!HasAdverts || Core.Adverts.DisplayRestrictions.IsLocked || Clock.RealNow - lastAdvert < rest)
            return false;

        lastAdvert = Clock.RealNow;
        return true;
    }

    /// <summary>Most of the time the channel lets it pass.</summary>
    private void HearPlace(string place)
    {
        HeardPlaces[place] = HeardPlaces.GetValueOrDefault(place) + 1;
        Answer(nameof(ClientIdeMessage.hideNavite)); // it belongs to the screen before
        if (!HasAdverts || place != home)
            return;

        if (Clock.RealNow - lastEvent > eventRest)
        {
            lastEvent = lastAdvert = Clock.RealNow;
            InMenu(() => StartEvent(events++ % 2 == 0 ? JOperate.LBR : JOperate.RP));
        }
        else if (IsTime())
        {
            InMenu(ShowNative);
        }
    }

    private static void InMenu(Action call)
    {
        Core.BehaviourHost.StartTask(Wait());

        IEnumerator<Wait> Wait()
        {
            yield return Engine.Wait.Until(() => !Core.States.IsSwitchingState);
            yield return Engine.Wait.RealSeconds(calm);
            if (IOwnThings.Current is { IsMenuOpen: true })
                call();
        }
    }

    private void ShowVideo(string purpose)
    {
        string receiver = purpose is ChannelVideo.Pack or ChannelVideo.ForCountdown ? AdAndroidMessage.ObjectName : ClientIdeMessage.ObjectName;
        video = (receiver, purpose);
        bool isLeft = purpose == ChannelVideo.ForCountdown || ClipsToday < clipsOfADay;
        if (HasAdverts && isLeft)
        {
            network.Load(ClientIde.Video, AdvertKind.Video);
            return;
        }

        EndVideo(isSeen: false);
        if (!isLeft)
            Core.BehaviourHost.InvokeAfterRealtime(static () => ShortMessage.Show(Core.Locale.GetString("clipNoneText")), answerTime);
    }

    private static string Today => Clock.Wall.GetLocalNow().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private static int ClipsToday
    {
        get => Prefs.GetText(clipDayKey) == Today ? Prefs.GetInt(clipCountKey) : 0;
        set
        {
            Prefs.Set(clipDayKey, Today);
            Prefs.Set(clipCountKey, value);
        }
    }

    private void Hear(AdvertNews news, string unit, AdvertKind kind)
    {
        if (news == AdvertNews.Loaded)
            network.Show(unit, video?.Purpose ?? "");
        else if (kind == AdvertKind.Video && news is AdvertNews.Completed or AdvertNews.Left or AdvertNews.ShowFailed or AdvertNews.LoadFailed)
            EndVideo(news == AdvertNews.Completed);
    }

    private void EndVideo(bool isSeen)
    {
        if (video is not var (receiver, purpose))
            return;

        video = null;
        if (isSeen && purpose != ChannelVideo.ForCountdown)
            ClipsToday++;

        Answer(receiver, isSeen ? nameof(ClientIdeMessage.callMsg) : nameof(ClientIdeMessage.callFail), isSeen ? purpose : "not seen to its end");
    }

    private static void Report(string name, string id) => EventFile.Add("channel", name, new Dictionary<string, string> { ["id"] = id });

    /// <summary>The store's page of it is the thing itself.</summary>
    private void Open(string id, bool isSmall)
    {
        Answer(isSmall ? nameof(ClientIdeMessage.hideIconNavite) : nameof(ClientIdeMessage.hideNavite));
        IOwnThings.Current?.Open(id);
    }

    private static readonly PerRun<ChannelPhone> live = new(() => new ChannelPhone());
}
