using Kerbline.Engine.Developer;
using VirovovIror.Multiplayer;

namespace VirovovIror;

/// <summary>Shows how late one player sees what another one moves. With "--match-shadow --trial" that needs nobody else.</summary>
public sealed class MatchPanel() : DeveloperPanel("Match")
{
    protected override void Draw(PanelTools tools)
    {
        if (MultiplayerModule.GetLocalCar() is not { } car)
            tools.Text("No match runs.");
        else if (tools.Button("Drop a cone for the arrow keys"))
            car.NetworkingTest();
    }
}
