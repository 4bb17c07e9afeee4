using System.Globalization;
using Kerbline.Plugins.Analytics;
using OBRIN;
using PM;
using TarvoGhost;
using Velmorin.Hosting;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>Writes what the game knows about the player, as long as its page stands.</summary>
public sealed class KnownFacts : Behaviour
{
    public Label name = null!;
    public Label drives = null!;
    public Label number = null!;
    public Label service = null!;
    public Label figures = null!;

    /// <summary>Deletes the figures.</summary>
    public Button delete = null!;

    /// <summary>Opens the question for consents.</summary>
    public Button ask = null!;

    private (string Name, string? Service, int Figures) shown;

    private static (string, string?, int) Now => (PlayerProfile.myNickname, ServiceAddress.Current, UsageFile.Count);

    protected override void Switched(bool on)
    {
        if (on)
            Show();
    }

    /// <summary>He may answer the question on this page, and each press may be a figure.</summary>
    protected override void Frame()
    {
        if (shown != Now)
            Show();
    }

    private void Show()
    {
        shown = Now;
        name.SetTextDirectly(PlayerProfile.myNickname is { Length: > 0 } known ? known : "–");
        number.SetTextDirectly(Plate(ConsentManager.GetUserConsentId()));
        service.SetTextDirectly(ServiceAddress.Current is { } address ? new Uri(address).Host : "–");
        var recorded = GhostFiles.OwnSizes();
        double megabytes = recorded.Sum() / 1e6;
        drives.SetTextDirectly(string.Create(CultureInfo.InvariantCulture, $"{recorded.Count}  ·  {megabytes:0.0} MB"));
        figures.SetTextDirectly(string.Create(CultureInfo.InvariantCulture, $"{UsageFile.Count}"));
        delete.Interactive = UsageFile.Count > 0;
        ask.Interactive = ConsentManager.instance is { IsInForce: true };
    }

    /// <summary>Long enough to tell players apart, short enough to be read out.</summary>
    private static string Plate(string id) => $"KL-{id[..4]}-{id[4..8]}".ToUpperInvariant();
}
