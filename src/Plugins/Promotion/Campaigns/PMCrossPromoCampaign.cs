using System.Text.Json;
using PM;

/// <summary>What is promoted at one place.</summary>
public sealed class PMCrossPromoCampaign
{
    private readonly IPMCrossPromoLogic logicModule = new PMCrossPromoStandardLogic();

    /// <param name="name">The place.</param>
    /// <param name="applicationsConfig">Its part of the document. After a mistake in it, what stands before still holds.</param>
    /// <param name="domainName">Before the address of each picture.</param>
    /// <param name="trackerDomain">Before each link that counts clicks.</param>
    internal PMCrossPromoCampaign(string name, JsonElement applicationsConfig, string domainName, string trackerDomain)
    {
        Name = name;
        try
        {
            PMLogger.Log($"applicationsConfig.Count={applicationsConfig.GetArrayLength()}");
            foreach (var entry in applicationsConfig.EnumerateArray())
            {
                if (ApplicationReader.Read(entry, domainName, trackerDomain) is { } app)
                    logicModule.AddApplication(app);
            }
        }
        catch (Exception e) when (DocumentValues.IsMistake(e))
        {
            PMLogger.Log($"Exception while parsing campaign: {e.Message}");
        }
    }

    public string Name { get; }

    public PMCrossPromoApplication? GetNextCrossPromo() => logicModule.GetNextApp();

    public PMCrossPromoApplication? GetNextCrossPromoWithVideo() => logicModule.GetNextAppWithVideoAd();

    public PMCrossPromoApplication? GetNextCrossPromoWithInterstitialVideo() => logicModule.GetNextAppWithInterstitialVideoAd();

    public PMCrossPromoApplication? GetNextCrossPromoWithBanner(PMCrossPromoApplication? lastApp) => logicModule.GetNextAppWithBanner(lastApp);

    public PMCrossPromoApplication? GetNextCrossPromoWithScreenAd() => logicModule.GetNextAppWithScreenAd();

    public void CrossPromoWasClicked(PMCrossPromoApplication app) => logicModule.CrossPromoWasClicked(app);

    public bool CanShowApp(PMCrossPromoApplication app) => !app.AppIsInstalled() && logicModule.CanShowApp(app);
}
