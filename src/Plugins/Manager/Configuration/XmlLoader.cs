using System.Globalization;
using Velmorin.Hosting;

namespace PM;

/// <summary>Fetches configuration documents from a service. All or nothing, and never longer than its time limit.</summary>
public sealed class XmlLoader : Behaviour
{
    private const int MostBytes = 1 << 20;

    private IEnumerator<Wait>? running;

    /// <summary>The first one counts most.</summary>
    public event AdAction<IReadOnlyList<IReadOnlyDictionary<string, string>>>? XmlLoadEvent;

    /// <summary>The address.</summary>
    public event AdActionString? XmlLoadFailEvent;

    /// <summary>Where parts of the layer keep documents of their own.</summary>
    public static string GetXmlDirectoryPath() => Path.Combine(Files.UserFolder, "PMXmls");

    /// <summary>The address without what stands behind its question mark.</summary>
    public static string DeleteUrlParameters(string url) => url.IndexOf('?') is var end and > 0 ? url[..end] : url;

    /// <summary>A load that is going on is given up.</summary>
    /// <param name="url">A folder, with "/" at its end, or one document.</param>
    public void LoadXml(string url)
    {
        PMLogger.Log($"Start loading XML from url: {url}", context: this);
        StopTask(running);
        RunTask(running = LoadXmlFromServer(url));
    }

    /// <summary>Seconds for each document.</summary>
    private static float GetTimeout()
    {
        const float usual = 10, longest = 60;
        string wanted = PluginManager.GetLocalParameter("timeout");
        return float.TryParse(wanted, NumberStyles.Float, CultureInfo.InvariantCulture, out float limit) && limit is > 0 and <= longest
            ? limit
            : usual;
    }

    private IEnumerator<Wait> LoadXmlFromServer(string url)
    {
        IReadOnlyList<string> names = url.EndsWith('/') ? OutsideChoice.Current.Documents : [""];
        var documents = new List<IReadOnlyDictionary<string, string>>();
        foreach (string name in names)
        {
            string address = name == "" ? url : $"{url}{name}.xml";
            var call = Web.Send(new WebRequest(address) { TimeLimit = GetTimeout(), SizeLimit = MostBytes });
            yield return call;
            if (call.Error != null || ConfigurationText.Read(call.Result!.Text, address) is not { } document)
            {
                EachHandler.Call(XmlLoadFailEvent, handler => handler(address));
                yield break;
            }

            // It may hold only what is different: the packaged one of its name says the rest.
            documents.Add(document.UnionBy(ConfigurationDocuments.ReadPackaged(name) ?? document, pair => pair.Key).ToDictionary());
        }

        EachHandler.Call(XmlLoadEvent, handler => handler(documents));
    }
}
