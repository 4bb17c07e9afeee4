using System.Globalization;
using System.Text;

namespace TarvoGhost;

/// <summary>Sends recorded drives and other data as forms to a server that collects them.</summary>
public class ServerConnect : Behaviour
{
    private const string edge = "kerbline-3f9a1c7e55d04b2f8e6d"; // between the fields of a form with a file

    /// <summary>Null: nobody sends anything.</summary>
    public static ServerConnect? Instance => World.Single<ServerConnect>();

    /// <summary>Takes drives, such as "https://server/FileUpload.php".</summary>
    public string URL = "";

    /// <summary>With the server's words.</summary>
    public event Action<string>? DataUploaded;

    public event Action<string>? FailedWhenConnectingWithServer;

    /// <param name="filePath">Its folder.</param>
    /// <param name="fileName">Without its ending.</param>
    /// <param name="fileExtension">With its dot.</param>
    /// <param name="mimeType">Such as "application/bin".</param>
    public void UploadFile(string filePath, string fileName, string fileExtension, string mimeType)
    {
        string path = Path.Combine(filePath, fileName + fileExtension);
        if (Files.Read(path) is not { } file)
        {
            Log.Warning("Error during upload: there is no " + path);
            FailedWhenConnectingWithServer?.Invoke("");
            return;
        }

        string name = Clock.Wall.GetLocalNow().DateTime.ToString(CultureInfo.CurrentCulture) + "_" + fileName + fileExtension;
        string start = $"--{edge}\r\nContent-Disposition: form-data; name=\"action\"\r\n\r\nlevel upload\r\n"
            + $"--{edge}\r\nContent-Disposition: form-data; name=\"file\"; filename=\"{name}\"\r\nContent-Type: {mimeType}\r\n\r\n";
        Tell("Error during upload: ", Web.Send(new WebRequest(URL, "POST")
        {
            Headers = new Dictionary<string, string> { ["Content-Type"] = "multipart/form-data; boundary=" + edge },
            Body = [.. Encoding.UTF8.GetBytes(start), .. file, .. Encoding.UTF8.GetBytes($"\r\n--{edge}--\r\n")]
        }));
    }

    /// <summary>A text under a name that begins with the time. Nobody hears how it ended.</summary>
    public void SaveOnServer(string data, string fileName)
    {
        string name = Clock.Wall.GetLocalNow().TimeOfDay + fileName;
        Web.Post(URL, [new("fileName", name), new("data", data)]).Done += call => Warn("Error submitting XML: ", call.Error);
    }

    public void UploadData(IEnumerable<KeyValuePair<string, string>> form, string url) => Tell("Error submitting XML: ", Web.Post(url, form));

    private void Tell(string fault, WebCall call) => call.Done += _ =>
    {
        Warn(fault, call.Error);
        (call.Error == null ? DataUploaded : FailedWhenConnectingWithServer)?.Invoke(call.Result?.Text ?? call.Error!.Message);
    };

    private static void Warn(string fault, Exception? error)
    {
        if (error != null)
            Log.Warning(fault + error.Message);
    }
}
