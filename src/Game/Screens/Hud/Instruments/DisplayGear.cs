using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>The engaged gear: "R", "N", or the number of a forward gear. On the way to another one it is already that.</summary>
public class DisplayGear : Behaviour
{
    private const string neutral = "N";
    private const string reverse = "R";

    private GameManager? level;
    private Drivetrain? car;
    private int lastGear = -1;

    public Label label = null!;

    protected override void Started()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        TakeVehicle();
        level.VehicleLoaded += TakeVehicle;
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= TakeVehicle;

    protected override void Frame()
    {
        if (car == null)
            return;

        int gear = car.changingGear ? car.nextGear : car.gear;
        if (gear == lastGear)
            return;

        lastGear = gear;
        if (lastGear >= car.first)
            label.SetTextDirectly((lastGear - car.neutral).ToString());
        else if (lastGear == car.neutral)
            label.SetTextDirectly(neutral);
        else if (lastGear == car.firstReverse)
            label.SetTextDirectly(reverse);
    }

    private void TakeVehicle() => (car, lastGear) = ((level!.Vehicle.Alive() as Car)?.Drivetrain, -1);
}
