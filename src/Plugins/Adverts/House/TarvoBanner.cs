using System.Globalization;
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
    private Widget full = null!, strip = null!, lights = null!;

    public static TarvoBanner? Instance => live.Value.Alive();

    /// <summary>One of the two is up.</summary>
    public bool TarvoBannersOn => full.Object.Active || strip.Object.Active;

    public bool IsFullScreen => full.Object.Active;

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
        SetBanners(full);
        PMLogger.Log("ShowFullScreen");
    }

    public void ShowSmallBanner() => ShowSmallBannerWithSpecificPosition(80, 270, 320, 50);

    /// <summary>From the upper left of a screen of 480 x 320.</summary>
    public void ShowSmallBannerWithSpecificPosition(float left, float top, float width, float height)
    {
        SetBanners(strip);
        strip.Area.LowerAnchor = new Vector2(left / actWidth, 1 - (top + height) / actHeight);
        strip.Area.UpperAnchor = new Vector2((left + width) / actWidth, 1 - top / actHeight);
        strip.Area.LowerOffset = strip.Area.UpperOffset = Vector2.Zero;
    }

    public void HideSmallBanner() => SetBanners(null);

    /// <summary>There is no third kind.</summary>
    public void ShowPopUp() => PMLogger.Log("Tarvo ShowPopUp");

    public void LightsOn() => lights.FadeTo(0, fade);

    public void LightsOff() => lights.FadeTo(dark, fade);

    /// <param name="kind">When it is shown.</param>
    /// <param name="entries">Digits: 0 nothing, 1 and 4 the large one, 2 a popup, 3 and 5 something of others.</param>
    public void UpdateSequence(SEQ_TYPE kind, string entries) =>
        sequences[kind] = ([.. entries.Select(sign => CharUnicodeInfo.GetDecimalDigitValue(sign))], 0);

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
        lights = page.Add<HouseVeil>("Lights");
        lights.TakesPointer = false;
        lights.FadeTo(0, 0);
        full = page.Add<HouseAdvert>("Full screen");
        ((HouseAdvert)full).Pressed += CloseFullScreen;
        strip = page.Add<HouseAdvert>("Strip");
        ((HouseAdvert)strip).Pressed += HideSmallBanner;
        foreach (var piece in (ReadOnlySpan<Widget>)[lights, full])
            piece.Area.Fill(default);

        SetBanners(null);
    }

    private void CloseFullScreen()
    {
        SetBanners(null);
        EndOfFullscreenAdEvent?.Invoke();
    }

    private void SetBanners(Widget? shown)
    {
        full.Object.Active = shown == full;
        strip.Object.Active = shown == strip;
    }

    private static readonly PerRun<TarvoBanner?> live = new();
}

public enum SEQ_TYPE
{
    MORE_SCREEN = 0,
    MAIN_MENU = 1,
    BACKGROUND = 2,
}
