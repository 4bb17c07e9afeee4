using Kerbline.Engine.Developer;
using VirovovIror.Controls;

namespace VirovovIror;

/// <summary>What each connected pad says, button by button.</summary>
public sealed class PadPanel() : DeveloperPanel("Pads")
{
    protected override void Draw(PanelTools tools)
    {
        var pads = World.Single<PadController>() ?? new SceneObject("Pad diagnosis").Add<PadController>();
        foreach (string line in pads.Describe().Split('\n'))
            tools.Text(line);
    }
}
