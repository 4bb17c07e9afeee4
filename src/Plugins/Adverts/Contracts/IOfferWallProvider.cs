/// <summary>A list of offers that pay points.</summary>
public interface IOfferWallProvider
{
    event AdAction? EndOfOfferWallEvent;

    event AdAction? OfferwallDisplayEvent;

    event AdAction? FailWhileOfferWallEvent;

    event AdActionInt? EarnOfferWallRewardEvent;

    /// <summary>Points and provider tag.</summary>
    event AdAction<int, string>? GetOfferWallPointsEvent;

    event AdAction? FailToGetOfferWallPointsEvent;

    void ShowOfferWall();

    /// <summary>Answered by one of the last two events.</summary>
    void GetOfferWallPoints();
}
