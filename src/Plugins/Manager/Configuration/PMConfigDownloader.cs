using System.Xml;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// For testers: fetches one configuration document at a time, and keeps copies of them. Those who play never need it, see
/// <see cref="XmlLoader"/>.
/// </summary>
public sealed class PMConfigDownloader : Behaviour
{
    private const string Folder = "PMLocalConfigs/";
    private const int MostBytes = 1 << 20;

    private string? running;

    /// <summary>Address and content.</summary>
    public event AdAction<string, IReadOnlyDictionary<string, string>>? ConfigDownloadedEvent;

    /// <summary>Address and reason.</summary>
    public event AdActionDoubleString? ConfigDownloadFailedEvent;

    /// <summary>Refused while another one is on its way.</summary>
    public void DownloadConfig(string url)
    {
        if (running != null)
        {
            PMLogger.Log($"Can't download config: {url}. Already downloading: {running}", context: this);
            return;
        }

        running = url;
        Web.Send(new WebRequest(url) { SizeLimit = MostBytes }).Done += call =>
        {
            running = null;
            string text = ((WebCall)call).Result?.Text ?? "";
            string? error = call.Error != null ? $"Error: {call.Error.Message}" : text == "" ? "Downloaded config is empty!" : null;
            if (error == null && ConfigurationText.Read(text, url) is { } document)
                EachHandler.Call(ConfigDownloadedEvent, handler => handler(url, document));
            else
                EachHandler.Call(ConfigDownloadFailedEvent, handler => handler(url, error ?? "Exception: This is no configuration."));
        };
    }

    /// <summary>Null: it was never saved, or cannot be read.</summary>
    public static IReadOnlyDictionary<string, string>? LoadConfigFromFile(string fileName) =>
        IsSafe(fileName) && Files.ReadText(Folder + fileName) is { } text ? ConfigurationText.Read(text, fileName) : null;

    /// <summary>Only bare names are taken. The log tells whether it is saved.</summary>
    public static void SaveConfigToFile(string fileName, IReadOnlyDictionary<string, string> config)
    {
        if (!IsSafe(fileName))
        {
            Log.Warning($"CAN'T save file: {fileName}! This is no name for a file here.");
            return;
        }

        var document = new XmlDocument();
        var root = document.AppendChild(document.CreateElement("config"))!;
        foreach (var (key, value) in config.Where(pair => pair.Key != "#comment"))
            root.AppendChild(document.CreateElement(XmlConvert.EncodeLocalName(key)))!.InnerText = value;

        try
        {
            Files.WriteText(Folder + fileName, document.OuterXml);
            Log.Info($"Config saved to file SUCCESSFULLY: {Folder}{fileName}");
        }
        catch (Exception error) when (error is IOException or ArgumentException) // the second: signs that no document can hold
        {
            Log.Warning($"CAN'T save file: {Folder}{fileName}! Exception: {error}");
        }
    }

    private static bool IsSafe(string fileName) => fileName != "" && fileName == Path.GetFileName(fileName) && !fileName.StartsWith('.');
}
