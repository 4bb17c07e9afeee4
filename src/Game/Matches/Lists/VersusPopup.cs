namespace OBRIN;

/// <summary>The player's row of a ranking, and that of the one he measures himself against.</summary>
public sealed class VersusPopup : Behaviour
{
    public RankingPanelBase myRanking = null!;
    public RankingPanelBase opponentRanking = null!;

    /// <summary>Shows nothing, and says so, without two different players.</summary>
    public bool Show(Ranking? myRank, Ranking? opponentRank)
    {
        if (myRank == null || opponentRank == null || myRank == opponentRank)
            return false;

        Transform.Parent?.Object.Active = true;
        Object.Active = true;
        myRanking.DisplayValue((object)myRank);
        opponentRanking.DisplayValue((object)opponentRank);
        return true;
    }

    /// <summary>Only what the screen says around the rows.</summary>
    public void ShowAlone()
    {
        Object.Active = true;
        myRanking.DisplayValue((object?)null);
        opponentRanking.DisplayValue((object?)null);
    }

    public void Hide() => Object.Active = false;
}
