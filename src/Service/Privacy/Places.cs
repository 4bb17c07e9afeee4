using System.Globalization;
using System.Net;

namespace Kerbline.Service.Privacy;

/// <summary>
/// In which country somebody is who asks. Known only for this computer and its own network; all others are told nothing, and go by the
/// region of their system.
/// </summary>
internal sealed class Places : ISubject
{
    public void Open(Roads roads) => roads.Get("geo/me", call =>
        Reply.Text(IsNear(call.Address) && Here is { } country ? $$"""{"country":"{{country}}"}""" : "{}", "application/json"));

    /// <summary>Null where the system has no region.</summary>
    private static string? Here =>
        CultureInfo.CurrentCulture is { IsNeutralCulture: false, Name: not "" } culture && new RegionInfo(culture.Name) is { TwoLetterISORegionName: { Length: 2 } code }
            ? code
            : null;

    /// <param name="address">Empty: this very process.</param>
    private static bool IsNear(string address)
    {
        if (address == "" || !IPAddress.TryParse(address, out var place))
            return address == "";

        byte[] parts = place.MapToIPv4().GetAddressBytes();
        return IPAddress.IsLoopback(place) || place.IsIPv6LinkLocal || parts[0] == 10 || parts[0] == 192 && parts[1] == 168
            || parts[0] == 172 && parts[1] is >= 16 and < 32;
    }
}
