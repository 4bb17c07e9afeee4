using System.Net.NetworkInformation;

namespace Kerbline.Engine;

/// <summary>Whether a network is up. Asking the system takes a while, so a worker does it every few seconds.</summary>
internal sealed class NetworkWatch
{
    private const double SecondsBetweenLooks = 5;

    private bool isUp = NetworkInterface.GetIsNetworkAvailable();
    private double lookedAt = Clock.Exact;
    private bool isLooking;

    public bool IsUp
    {
        get
        {
            if (!isLooking && Clock.Exact - lookedAt > SecondsBetweenLooks)
                Look();

            return isUp;
        }
    }

    private void Look()
    {
        isLooking = true;
        Background.Run(_ => NetworkInterface.GetIsNetworkAvailable()).Done += look =>
        {
            isUp = ((Operation<bool>)look).Result;
            lookedAt = Clock.Exact;
            isLooking = false;
        };
    }
}
