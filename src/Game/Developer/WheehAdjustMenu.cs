using Kerbline.Engine.Developer;
using VirovovIror.Vehicles;

namespace VirovovIror;

/// <summary>How the steering wheel before the driver follows his hands.</summary>
public sealed class WheehAdjustMenu() : DeveloperPanel("Steering wheel")
{
    protected override void Draw(PanelTools tools)
    {
        if (World.Find<CabinWheel>() is not { } wheel)
        {
            tools.Text("There is no steering wheel.");
            return;
        }

        tools.Slider("Seconds", ref wheel.smooth, 0, 1);
        tools.Slider("Degrees", ref wheel.maxAngle, 30, 540);
    }
}
