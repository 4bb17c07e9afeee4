using PM;
using Velmorin.Hosting;

// Lists of tasks that pay points, and the question how many there are.
public sealed partial class PMFreePointsEarning
{
    private readonly Dictionary<string, IOfferWallProvider> offerWallsProviders = [];
    private readonly Dictionary<string, AdSequenceReader> offerWalls = [];
    private Ad? actualOfferwall;

    /// <summary>Providers that still have to answer the present question; null: there is none.</summary>
    private PMSemafor? offerWallGetPointPMSemafor;
    private int? offerWallGetPoints;

    public event AdAction? FailWhileShowingOfferWallEvent;

    public event AdActionInt? EarnPointsByOfferWallEvent;

    public event AdAction<int, string>? GetOfferWallPointsEvent;

    public event AdActionInt? GetAllOfferWallPointsEvent;

    public event AdAction? FailToGetOfferWallPointsEvent;

    public void AddOfferWallsSequence(string variant, string sequence) => offerWalls[variant] = Read(variant, sequence);

    public void ClearOfferWallsSequences() => offerWalls.Clear();

    /// <summary>Points come while it is open or when it closes; only a failure is told otherwise, never inside the call.</summary>
    public void ShowOfferWall(string variant)
    {
        var sequence = offerWalls.GetValueOrDefault(variant);
        for (int tries = sequence?.Count + 2 ?? 0; tries > 0; tries--)
        {
            var ad = sequence!.GetNextAd();
            if (Offers(ad) is not { } provider)
                continue;

            (actualOfferwall, IsDisplayed) = (ad, true);
            provider.ShowOfferWall();
            return;
        }

        PMLogger.Log($"SEQUENCE {variant} {(sequence == null ? "DONT EXIST" : "HAVE 0 OFFER WALLS")}");
        AtFrameEnd(FailOffers);
    }

    /// <summary>Of all networks at this place together.</summary>
    public void GetOfferWallPoints(string variant)
    {
        var sequence = offerWalls.GetValueOrDefault(variant);
        var asked = new List<IOfferWallProvider>();
        for (int i = 0; i < sequence?.Count; i++)
        {
            if (Offers(sequence.Item(i)) is { } provider)
                asked.Add(provider);
        }

        if (asked.Count == 0)
        {
            AtFrameEnd(FailPoints);
            return;
        }

        (offerWallGetPointPMSemafor, offerWallGetPoints) = (new PMSemafor("points"), null);
        asked.ForEach(_ => offerWallGetPointPMSemafor.Block());
        asked.ForEach(provider => provider.GetOfferWallPoints());
    }

    private void AddOffers(string tag, IProvider provider, bool isAlternative)
    {
        if (provider is not IOfferWallProvider offers || !offerWallsProviders.TryAdd(tag, offers) || isAlternative)
            return;

        offers.OfferwallDisplayEvent += () => actualOfferwall?.AdShowed();
        offers.EndOfOfferWallEvent += () => CloseOffers();
        offers.FailWhileOfferWallEvent += () =>
        {
            if (CloseOffers())
                FailOffers();
        };
        offers.EarnOfferWallRewardEvent += points => EachHandler.Call(EarnPointsByOfferWallEvent, handler => handler(points));
        offers.GetOfferWallPointsEvent += (points, teller) =>
        {
            EachHandler.Call(GetOfferWallPointsEvent, handler => handler(points, teller));
            Count(points);
        };
        offers.FailToGetOfferWallPointsEvent += () => Count(null);
    }

    private IOfferWallProvider? Offers(Ad ad) =>
        providers.ContainsKey(ad.Name) && providers[ad.Name] is { IsProviderEnable: true } ? offerWallsProviders.GetValueOrDefault(ad.Name) : null;

    /// <summary>False: none was open.</summary>
    private bool CloseOffers()
    {
        if (actualOfferwall == null)
            return false;

        (actualOfferwall, IsDisplayed) = (null, false);
        return true;
    }

    /// <param name="points">Null: the provider could not tell.</param>
    private void Count(int? points)
    {
        if (offerWallGetPointPMSemafor is not { } open)
            return;

        offerWallGetPoints = points == null ? offerWallGetPoints : (offerWallGetPoints ?? 0) + points;
        open.Unblock();
        if (open.IsBlocked)
            return;

        offerWallGetPointPMSemafor = null;
        if (offerWallGetPoints is { } sum)
            EachHandler.Call(GetAllOfferWallPointsEvent, handler => handler(sum));
        else
            FailPoints();
    }

    private void FailOffers() => EachHandler.Call(FailWhileShowingOfferWallEvent, handler => handler());

    private void FailPoints() => EachHandler.Call(FailToGetOfferWallPointsEvent, handler => handler());
}
