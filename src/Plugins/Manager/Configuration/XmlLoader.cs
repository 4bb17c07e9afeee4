using Velmorin.Hosting;

namespace PM;

/// <summary>Fetches the documents of this run from a service, one after the other. All or nothing.</summary>
public sealed class XmlLoader : Behaviour
{
    private const int MostBytes = 1 << 20;
    private const float SecondsForEach = 10;

    private IEnumerator<Wait>? running;

    /// <summary>The first one counts most.</summary>
    public event AdAction<IReadOnlyList<IReadOnlyDictionary<string, string>>>? XmlLoadEvent;

    /// <summary>The address.</summary>
    public event AdActionString? XmlLoadFailEvent;

    /// <summary>A load that is going on is given up.</summary>
    /// <param name="url">A folder, with "/" at its end, or one document.</param>
    public void LoadXml(string url)
    {
        PMLogger.Log($"Start loading XML from url: {url}", context: this);
        StopTask(running);
        RunTask(running = LoadXmlFromServer(url));
    }

    private IEnumerator<Wait> LoadXmlFromServer(string url)
    {
        string[] addresses = url.EndsWith('/') ? [.. OutsideChoice.Current.Documents.Select(name => $"{url}{name}.xml")] : [url];
        var documents = new List<IReadOnlyDictionary<string, string>>();
        foreach (string address in addresses)
        {
            var call = Web.Send(new WebRequest(address) { TimeLimit = SecondsForEach, SizeLimit = MostBytes });
            yield return call;
            if (call.Error != null || ConfigurationText.Read(call.Result!.Text, address) is not { } document)
            {
                EachHandler.Call(XmlLoadFailEvent, handler => handler(address));
                yield break;
            }

            documents.Add(document);
        }

        EachHandler.Call(XmlLoadEvent, handler => handler(documents));
    }
}
