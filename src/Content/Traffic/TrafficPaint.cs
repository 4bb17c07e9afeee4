using Kerbline.Content.Matches;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Traffic;

/// <summary>Gives each car of a kind a colour of its own.</summary>
internal sealed class TrafficPaint : Behaviour
{
    public int[] Paints { get; set; } = [];

    protected override void Created()
    {
        if (Paints.Length > 0 && Object.GetInChildren<VehicleFigure>(inactiveToo: true) is { } figure)
            figure.Paint = Color.Hex(SharedChance.For(Object).Pick<int>(Paints));
    }
}
