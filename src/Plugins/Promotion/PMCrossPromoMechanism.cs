/// <summary>Promotes packs and vehicles of this game. Without a list of them it shows nothing and answers so.</summary>
public sealed class PMCrossPromoMechanism : Behaviour
{
    public static PMCrossPromoMechanism? instance => live.Value.Alive();

    /// <summary>There is a list, or it is known that there is none.</summary>
    public static bool IsAfterInitialization => instance != null;

    /// <summary>The first promotion of this run covers the game.</summary>
    public static bool firstInterstitialOn => false;

    public void ShowScreenAd(string location) { }

    public void HideScreenAd() { }

    /// <param name="config">Address of the list.</param>
    public void RefreshConfig(string config) => throw new NotImplementedException();

    protected override void Created() => live.Value = this;

    private static readonly PerRun<PMCrossPromoMechanism?> live = new();
}
