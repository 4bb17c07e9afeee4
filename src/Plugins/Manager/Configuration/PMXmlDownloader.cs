using System.Xml;
using Velmorin.Hosting;

namespace PM;

/// <summary>For testers: fetches a document of keys and values, whatever its root is called, one at a time.</summary>
public sealed class PMXmlDownloader : Behaviour
{
    private const int MostBytes = 1 << 20;

    private string? urlToDownload;

    /// <summary>Address and content.</summary>
    public event AdAction<string, IReadOnlyDictionary<string, string>>? XmlDownloadedEvent;

    /// <summary>Address and reason.</summary>
    public event AdActionDoubleString? XmlDownloadFailedEvent;

    /// <summary>Refused while another one is on its way.</summary>
    public void DownloadXml(string url)
    {
        if (urlToDownload != null)
        {
            PMLogger.Log($"Can't download XML: {url}. Already downloading: {urlToDownload}", context: this);
            return;
        }

        urlToDownload = url;
        Web.Send(new WebRequest(url) { SizeLimit = MostBytes }).Done += call =>
        {
            urlToDownload = null;
            string text = ((WebCall)call).Result?.Text ?? "";
            string? error = call.Error?.Message ?? (text == "" ? "Downloaded XML is empty!" : null);
            if (error == null && ConfigurationText.Parse(text, url) is { } document)
                EachHandler.Call(XmlDownloadedEvent, handler => handler(url, GetDictionaryFromXml(document)));
            else
                EachHandler.Call(XmlDownloadFailedEvent, handler => handler(url, error ?? "Exception: This is no XML."));
        };
    }

    /// <summary>Of a doubled key the last one counts.</summary>
    public static Dictionary<string, string> GetDictionaryFromXml(XmlDocument xmlDoc)
    {
        var values = new Dictionary<string, string>();
        foreach (var entry in xmlDoc.DocumentElement?.ChildNodes.OfType<XmlElement>() ?? [])
            values[entry.Name] = entry.InnerText;

        return values;
    }
}
