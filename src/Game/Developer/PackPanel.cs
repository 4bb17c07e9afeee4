using System.IO.Compression;
using Kerbline.Engine.Developer;
using Velmorin;
using VirovovIror.UI;

namespace VirovovIror;

/// <summary>
/// Opens the window that fetches packs: for one that the service has (a ZIP file in its folder "documents/packs"), or for invented
/// ones, of which one is missing and one stops half way.
/// </summary>
public sealed class PackPanel() : DeveloperPanel("Packs")
{
    /// <summary>A pack that stops half way.</summary>
    public const string Stuck = "stuck";

    private const string host = "packs.invalid", missing = "missing";
    private const float timeOfOne = 2; // seconds

    private string name = "winter";
    private string answer = "";

    public void Fetch(params List<string> packs) => Open($"http://{host}/", packs);

    protected override void Draw(PanelTools tools)
    {
        tools.Field("Pack", ref name);
        if (tools.Button("From the service"))
            Open(null, [name]);

        if (tools.Button("One"))
            Fetch("first");

        tools.SameLine();
        if (tools.Button("Three"))
            Fetch("first", "second", "third");

        tools.SameLine();
        if (tools.Button("A missing one"))
            Fetch("first", missing, "third");

        tools.SameLine();
        if (tools.Button("One that stops"))
            Fetch(Stuck);

        tools.Text(answer);
    }

    private void Open(string? address, List<string> packs)
    {
        answer = "";
        Web.AnswerLocally(host, Answer);
        AssetPacks.Address = address;
        var window = Core.UI.GetWindow<DownloadingModal>(WindowKeys.DownloadContent)!;
        (window.bundleToLoad, window.bundlesToLoad, window.downloadMultiple) = (packs[0], packs, packs.Count > 1);
        window.downloadCompleted = () => answer = $"Fetched: {string.Join(", ", packs)}";
        window.Show();
    }

    private static WebAnswer Answer(WebRequest request)
    {
        string pack = Path.GetFileNameWithoutExtension(new Uri(request.Address).AbsolutePath);
        if (pack == missing)
            return new WebAnswer(404, []);

        float share = began.Value.TryGetValue(request, out double start) ? (float)(Clock.RealNow - start) / timeOfOne : 0;
        if (share == 0)
            began.Value[request] = Clock.RealNow;

        if (pack == Stuck)
            share = Math.Min(share, 0.5f);

        return new WebAnswer(200, share < 1 ? [] : emptyPack) { Arrived = share };
    }

    private static byte[] MakeEmptyPack()
    {
        var content = new MemoryStream();
        new ZipArchive(content, ZipArchiveMode.Create).Dispose();
        return content.ToArray();
    }

    private static readonly byte[] emptyPack = MakeEmptyPack();
    private static readonly PerRun<Dictionary<WebRequest, double>> began = new(() => new(ReferenceEqualityComparer.Instance));
}
