namespace Kerbline.Plugins.Outside;

/// <summary>Stands in for the service that counts promotions: each call becomes a line in the file of events.</summary>
internal static class TrackingDesk
{
    /// <summary>The configuration of the trial names it.</summary>
    private const string Host = "tracking.invalid";

    public static void Open() => Web.AnswerLocally(Host, request =>
    {
        var address = new Uri(request.Address);
        var values = address.Query.TrimStart('?').Split('&').Select(pair => pair.Split('=', 2)).Where(pair => pair.Length == 2)
            .ToDictionary(pair => pair[0], pair => Uri.UnescapeDataString(pair[1]));
        EventFile.Add("promotion", address.Segments[^1], values);
        return new WebAnswer(200, []);
    });
}
