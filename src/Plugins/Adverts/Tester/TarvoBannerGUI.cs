using Kerbline.Engine.Developer;

/// <summary>Drives the house's own adverts without anything that decides about them.</summary>
public sealed class TarvoBannerGUI() : DeveloperPanel("House adverts")
{
    private const string sequence = "122333444455555";

    private string news = "";

    protected override void Draw(PanelTools tools)
    {
        if (tools.Button("TarvoFullScreen"))
            TarvoBanner.Open().ShowFullScreen();

        if (tools.Button("TarvoSmallBanner"))
            TarvoBanner.Open().ShowSmallBanner();

        if (tools.Button("TarvoShowPopUp"))
        {
            TarvoBanner.Open().ShowPopUp();
            news = "The house has no popups; only the log has a line.";
        }

        if (tools.Button("ShowSmallBannerWithSpecificPosition"))
            TarvoBanner.Open().ShowSmallBannerWithSpecificPosition(100, 175, 320, 50);

        if (tools.Button($"Sequence test ({sequence})"))
            TestSequence();

        tools.Text(news);
    }

    private static void TestSequence()
    {
        var house = TarvoBanner.Open();
        house.moreScreenSeqString = house.backgroundSeqString = house.mainMenuSeqString = sequence;
        house.UpdateSequences();

        house.SeqAction(SEQ_TYPE.MAIN_MENU);
    }
}
