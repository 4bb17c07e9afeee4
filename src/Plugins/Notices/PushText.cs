/// <summary>What phones' services for messages send, searched as a text: only a few of its values count.</summary>
public static class PushText
{
    /// <summary>Up to the next quotation mark. Empty: there is none.</summary>
    public static string ValueOf(string payload, string key)
    {
        string start = StartOf(key);
        int from = payload.IndexOf(start, StringComparison.Ordinal);
        return from < 0 ? "" : payload[(from + start.Length)..].Split('"')[0];
    }

    /// <summary>The member with its value and the comma behind it. Empty: there is none, or it is the last one.</summary>
    public static string MemberOf(string payload, string key)
    {
        const string end = "\",";
        int from = payload.IndexOf(StartOf(key), StringComparison.Ordinal);
        int to = from < 0 ? -1 : payload.IndexOf(end, from, StringComparison.Ordinal);
        return to < 0 ? "" : payload[from..(to + end.Length)];
    }

    /// <summary>Who sent it, and in which state of the game it came, such as "OBRIN_START".</summary>
    public static string TypeOf(string payload, string state) =>
        $"{(payload.Contains(StartOf("t") + "obrin\"", StringComparison.Ordinal) ? "OBRIN" : "PW")}_{state}";

    private static string StartOf(string key) => $"\"{key}\":\"";
}
