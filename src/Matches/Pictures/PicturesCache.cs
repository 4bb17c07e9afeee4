using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>Pictures from the web, by address. Only from the service itself or over https, and only small ones.</summary>
public static class PicturesCache
{
    private const int biggest = 1_000_000; // bytes

    /// <param name="success">Gets the picture and its address.</param>
    public static void GetPicture(string link, Action<Picture, string> success, Action<string>? error = null)
    {
        if (known.Value.GetValueOrDefault(link) is { } picture)
        {
            MainThread.Post(() => success(picture, link));
            return;
        }

        bool isSafe = link.StartsWith("https://", StringComparison.Ordinal)
            || ServiceAddress.Current is { } own && link.StartsWith(own, StringComparison.Ordinal);
        if (!isSafe)
        {
            MainThread.Post(() => error?.Invoke("The address is not safe."));
            return;
        }

        Web.Send(new WebRequest(link) { SizeLimit = biggest }).Done += call =>
        {
            if (call.Error == null && Picture.Decode(((WebCall)call).Result!.Body) is { } fresh)
                success(known.Value[link] = fresh, link);
            else
                error?.Invoke(call.Error?.Message ?? "This is no picture.");
        };
    }

    /// <summary>Null, and asked for, when it is not there yet.</summary>
    public static Picture? Find(string link)
    {
        if (known.Value.GetValueOrDefault(link) is { } picture)
            return picture;

        if (asked.Value.Add(link))
            GetPicture(link, static (_, _) => { });

        return null;
    }

    private static readonly PerRun<Dictionary<string, Picture>> known = new(() => []);
    private static readonly PerRun<HashSet<string>> asked = new(() => []);
}
