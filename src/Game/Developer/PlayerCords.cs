using System.Globalization;
using Kerbline.Engine.Developer;

namespace VirovovIror;

/// <summary>Where the player's vehicle stands, for authors of levels.</summary>
public sealed class PlayerCords() : DeveloperPanel("Place")
{
    protected override void Draw(PanelTools tools)
    {
        if (Gameplay.GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
        {
            tools.Text("No vehicle");
            return;
        }

        var place = vehicle.Transform.Position;
        tools.Text(string.Create(CultureInfo.InvariantCulture, $"({place.X:F1}, {place.Y:F1}, {place.Z:F1})"));
    }
}
