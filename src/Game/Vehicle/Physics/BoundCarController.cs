using Kerbline.Engine.Input;

namespace VirovovIror.Vehicles;

/// <summary>Base of controllers that read bindings of keys and pads by fixed names; those that do not exist read 0.</summary>
public abstract class BoundCarController : CarController
{
    public string clutchAxis = "Clutch";
    public string shiftUpButton = "ShiftUp";
    public string shiftDownButton = "ShiftDown";
    public string startEngineButton = "StartEngine";

    private static readonly string[] gearButtons = ["reverse", "neutral", "first", "second", "third", "fourth", "fifth", "sixth"];

    protected static float ValueOf(string binding) => Bindings.Get(binding)?.Value ?? 0;

    /// <summary>Steps from the present gear; with a gear stick, where it stands.</summary>
    protected int WantedGear()
    {
        if (!Drivetrain.shifter)
        {
            int up = Bindings.Get(shiftUpButton) is { WentDown: true } ? 1 : 0;
            int down = Bindings.Get(shiftDownButton) is { WentDown: true } ? 1 : 0;
            return CurrentGear + up - down;
        }

        for (int gear = 0; gear < gearButtons.Length; gear++)
        {
            if (Bindings.Get(gearButtons[gear]) is { IsDown: true })
                return gear;
        }

        return 1;
    }
}
