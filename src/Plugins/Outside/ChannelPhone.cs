namespace Kerbline.Plugins.Outside;

/// <summary>
/// The phone side of the edition for app stores: takes commands by name with one text, and answers later through
/// <see cref="ForeignMessages"/>. Commands that it does not know are errors.
/// </summary>
public static class ChannelPhone
{
    /// <param name="receiver">Object that the answer goes to: "ClientIdeMessage" or "AndroidObject", as the bridge that sends.</param>
    public static void Take(string receiver, string command, string parameter) => throw new NotImplementedException();
}
