using Kerbline.Engine.Drawing;

namespace VirovovIror.Traffic;

/// <summary>Knows whether the car can be seen, and takes a crashed one away once it cannot.</summary>
public class TrafficCarBody : Behaviour
{
    public bool visible;
    public bool despawnAfterCrash = true;

    /// <summary>Seconds out of sight before it goes.</summary>
    public float invisibleTime = 3;

    private TrafficCarBehaviour? car;
    private Drawable? shown;
    private float unseenSince = -1;

    protected override void Created()
    {
        car = Object.GetInParents<TrafficCarBehaviour>(inactiveToo: true);
        shown = Object.GetInChildren<Drawable>(inactiveToo: true);
        if (shown != null)
            shown.SeenChanged += SetVisible;
    }

    protected override void Destroyed()
    {
        if (shown != null)
            shown.SeenChanged -= SetVisible;
    }

    protected override void Frame()
    {
        if (!despawnAfterCrash || visible || car is not { Crashed: true })
        {
            unseenSince = -1;
            return;
        }

        var now = TrafficMoment.Now;
        if (unseenSince < 0 || unseenSince > now.Time)
            unseenSince = now.Time;

        if (now.Time >= unseenSince + invisibleTime && !now.IsMatch)
            TrafficManager.Instance?.DisableVehicle(car, true);
    }

    private void SetVisible(bool seen) => visible = seen;
}
