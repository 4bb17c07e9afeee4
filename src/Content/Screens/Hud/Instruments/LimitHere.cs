using Kerbline.Content.Screens.Kit;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Shows the limit of the road on its sign, where there is one.</summary>
public sealed class LimitHere : Behaviour
{
    public LimitSign sign = null!;

    /// <summary>In the unit that is shown; 0: nobody watches it here.</summary>
    public static float Limit => TrafficGPS.Instance?.CurrentSpeedLimit ?? 0;

    protected override void Frame()
    {
        float limit = Limit;
        sign.Object.Active = limit > 0;
        sign.Limit = (int)limit;
    }
}
