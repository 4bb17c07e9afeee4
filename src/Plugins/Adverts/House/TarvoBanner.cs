using System.Globalization;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using PM;

/// <summary>The maker's own advert, over the game: one that fills the window, or a strip. One for all who show it.</summary>
public sealed class TarvoBanner : Behaviour
{
    /// <summary>Size of the screen in which places of the strip are given.</summary>
    private const float actWidth = 480, actHeight = 320;
    private const float dark = 0.4f, fade = 0.6f; // seconds

    private readonly Dictionary<SEQ_TYPE, (int[] Entries, int Position)> sequences = [];
    private Widget TarvoFullScreenBanner = null!, TarvoSmallBanner = null!, Lights = null!;

    /// <summary>What is shown one after another, see <see cref="UpdateSequences"/>.</summary>
    public string moreScreenSeqString = "", backgroundSeqString = "", mainMenuSeqString = "";

    /// <summary>For which network it stands right now.</summary>
    [Copied(false)] public InterestitialProvider interestitialProvider { get; set; } = InterestitialProvider.whatever;

    public static TarvoBanner? Instance => live.Value.Alive();

    /// <summary>One of the two is up.</summary>
    public bool TarvoBannersOn => TarvoFullScreenBanner.Object.Active || TarvoSmallBanner.Object.Active;

    public bool IsFullScreen => TarvoFullScreenBanner.Object.Active;

    /// <summary>The player has closed the one that fills the window.</summary>
    public event Action? EndOfFullscreenAdEvent;

    /// <summary>Finds it, or makes it.</summary>
    public static TarvoBanner Open()
    {
        if (Instance is { } known)
            return known;

        var ground = new SceneObject(nameof(TarvoBanner));
        World.KeepAcrossLoads(ground);
        return live.Value = ground.Add<TarvoBanner>();
    }

    public void ShowFullScreen()
    {
        SetBanners(TarvoFullScreenBanner);
        PMLogger.Log("ShowFullScreen");
    }

    public void ShowSmallBanner() => ShowSmallBannerWithSpecificPosition(80, 270, 320, 50);

    /// <summary>From the upper left of a screen of 480 x 320.</summary>
    public void ShowSmallBannerWithSpecificPosition(float left, float top, float width, float height)
    {
        SetBanners(TarvoSmallBanner);
        TarvoSmallBanner.Area.LowerAnchor = new Vector2(left / actWidth, 1 - (top + height) / actHeight);
        TarvoSmallBanner.Area.UpperAnchor = new Vector2((left + width) / actWidth, 1 - top / actHeight);
        TarvoSmallBanner.Area.LowerOffset = TarvoSmallBanner.Area.UpperOffset = Vector2.Zero;
    }

    public void HideSmallBanner() => SetBanners(null);

    /// <summary>There is no third kind.</summary>
    public void ShowPopUp() => PMLogger.Log("Tarvo ShowPopUp");

    public void LightsOn() => Lights.FadeTo(0, fade);

    public void LightsOff() => Lights.FadeTo(dark, fade);

    /// <summary>The three texts count from now on. Their digits: 0 nothing, 1 and 4 the large one, 2 a popup, 3 and 5 something of others.</summary>
    public void UpdateSequences()
    {
        Update(SEQ_TYPE.MORE_SCREEN, moreScreenSeqString);
        Update(SEQ_TYPE.BACKGROUND, backgroundSeqString);
        Update(SEQ_TYPE.MAIN_MENU, mainMenuSeqString);

        void Update(SEQ_TYPE kind, string entries) => sequences[kind] = ([.. entries.Select(sign => CharUnicodeInfo.GetDecimalDigitValue(sign))], 0);
    }

    /// <summary>The next entry of its kind; after the last one it begins again.</summary>
    public void SeqAction(SEQ_TYPE actType)
    {
        if (!sequences.TryGetValue(actType, out var sequence) || sequence.Entries.Length == 0)
            return;

        int place = sequence.Position % sequence.Entries.Length;
        sequences[actType] = (sequence.Entries, place + 1);
        int entry = sequence.Entries[place];
        if (entry == 2)
            ShowPopUp();
        else if (entry == 1 || entry is not (0 or 3 or 5) && actType != SEQ_TYPE.MORE_SCREEN)
            ShowFullScreen();
    }

    protected override void Created()
    {
        Object.Add<Sheet>(sheet => sheet.Order = OverlayLayers.Promotions);
        var page = Object.GetOrAdd<Area>();
        Lights = page.Add<HouseVeil>("Lights");
        Lights.TakesPointer = false;
        Lights.FadeTo(0, 0);
        TarvoFullScreenBanner = page.Add<HouseAdvert>("Full screen");
        ((HouseAdvert)TarvoFullScreenBanner).Pressed += CloseFullScreen;
        TarvoSmallBanner = page.Add<HouseAdvert>("Strip");
        ((HouseAdvert)TarvoSmallBanner).Pressed += HideSmallBanner;
        foreach (var piece in (ReadOnlySpan<Widget>)[Lights, TarvoFullScreenBanner])
            piece.Area.Fill(default);

        SetBanners(null);
    }

    protected override void Frame()
    {
        OverlayLayers.MakeRoomForQuestions(Object.Get<Sheet>()!, isStrip: TarvoSmallBanner.Object.Active);
        if (IsFullScreen && (Keyboard.WentDown(Keys.Escape) || Pads.Current?.WentDown(PadButton.East) == true))
            CloseFullScreen();
    }

    private void CloseFullScreen()
    {
        SetBanners(null);
        EndOfFullscreenAdEvent?.Invoke();
    }

    private void SetBanners(Widget? shown)
    {
        TarvoFullScreenBanner.Object.Active = shown == TarvoFullScreenBanner;
        TarvoSmallBanner.Object.Active = shown == TarvoSmallBanner;
    }

    private static readonly PerRun<TarvoBanner?> live = new();
}

/// <summary>Networks whose place the house's own advert can take.</summary>
public enum InterestitialProvider
{
    Quorv = 0,
    RM = 1,
    CB = 2,
    PH = 3,
    IA = 4,
    MP = 5,
    MM = 6,
    BP = 7,
    AL = 8,
    whatever = 9,
}

public enum SEQ_TYPE
{
    MORE_SCREEN = 0,
    MAIN_MENU = 1,
    BACKGROUND = 2,
}
