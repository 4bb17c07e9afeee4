using System.Net;
using System.Threading;

namespace Kerbline.Service;

/// <summary>
/// Connections of each address. Each needs memory, so nobody gets them by the thousand. Programs on this computer are its owner's, such as
/// one that stands between the service and the world: they may have any number. From any thread.
/// </summary>
/// <param name="ofEach">Connections that a game has.</param>
internal sealed class Seats(int ofEach)
{
    /// <summary>Players of one address: more than a class at school.</summary>
    private const int most = 100;

    private readonly Lock gate = new();
    private readonly Dictionary<string, int> taken = [];

    /// <summary>False: there are too many. It counts all the same, until it <see cref="Leave"/>s.</summary>
    public bool Enter(string address)
    {
        lock (gate)
        {
            int seats = taken[address] = taken.GetValueOrDefault(address) + 1;
            return seats <= most * ofEach || IPAddress.TryParse(address, out var known) && IPAddress.IsLoopback(known);
        }
    }

    public void Leave(string address)
    {
        lock (gate)
        {
            if (--taken[address] == 0)
                taken.Remove(address);
        }
    }
}
