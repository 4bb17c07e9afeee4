using System.Reflection;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Kerbline.Contracts;

namespace Kerbline.Service.Documents;

/// <summary>
/// Hands out files as they are: GET "documents/promotions/icons.xml". They lie in the folder Files beside this one. A file of the
/// same name in the folder "documents" of a running service counts in its place, so its owner can change it without a build. Those that
/// lie in no folder, such as "codes.json", are for the service itself, and nobody gets them.
/// </summary>
/// <param name="log">Hears of the owner's typing errors.</param>
public sealed class DocumentFiles(string folder, Action<string> log) : ISubject
{
    private const string road = "documents/";

    private readonly Pace told = new(1, 1 / 60.0, TimeProvider.System);

    public void Open(Roads roads)
    {
        roads.Get(road + "{folder}/{file*}", call => HandOut($"{call.Field("folder")}/{call.Field("file")}"));
        roads.Get("AdManager/Levels/{file}", call => HandOut($"levels/{call.Field("file")}"));
        roads.Get("AdManager/CarSettings/{file}", call => HandOut($"setups/{call.Field("file")}"));
    }

    /// <summary>Null when there is no such file. For subjects that answer with a part of one.</summary>
    /// <param name="name">Such as "codes.json".</param>
    public byte[]? Read(string name) => Read(name, static content => content);

    /// <summary>What it says. Until the owner finds his typing error the packaged document counts: one missing comma would keep everybody out.</summary>
    /// <param name="read">Throws a <see cref="JsonException"/> when it cannot mean anything.</param>
    public T? Read<T>(string name, Func<byte[], T?> read) where T : class
    {
        if (!name.Split('/').All(IsSafe))
            return null;

        string own = Path.Combine(folder, name);
        try
        {
            if (File.Exists(own))
                return read(ReadWhole(own));
        }
        catch (Exception error) when (error is JsonException or XmlException or IOException or UnauthorizedAccessException)
        {
            if (told.Allows(own))
                log($"{own} is passed over: {error.Message}");
        }

        using var packaged = Assembly.GetExecutingAssembly().GetManifestResourceStream(road + name);
        if (packaged == null)
            return null;

        var content = new MemoryStream();
        packaged.CopyTo(content);
        return read(content.ToArray());
    }

    private static byte[] ReadWhole(string file)
    {
        byte[] content = File.ReadAllBytes(file);
        if (content is [0xEF, 0xBB, 0xBF, .. var rest])
            content = rest; // some editors leave this mark

        if (Path.GetExtension(file) == ".json")
            JsonDocument.Parse(content).Dispose();
        else if (Path.GetExtension(file) == ".xml")
            XElement.Load(new MemoryStream(content));

        return content;
    }

    private Reply HandOut(string name) => Read(name) is { } content
        ? Reply.Bytes(content, KindOf(name)) : throw new RefusedException(Refusal.NotFound, 404);

    /// <summary>It cannot lead out of the folder.</summary>
    private static bool IsSafe(string part) =>
        part.Trim('.') != "" && part.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_');

    private static string KindOf(string path) => Path.GetExtension(path) switch
    {
        ".xml" => "application/xml",
        ".json" => "application/json",
        ".txt" => "text/plain; charset=utf-8",
        ".html" => "text/html; charset=utf-8",
        ".png" => "image/png",
        ".jpg" => "image/jpeg",
        _ => "application/octet-stream",
    };
}
