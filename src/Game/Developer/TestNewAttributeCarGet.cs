using Kerbline.Engine.Developer;
using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Garage;

/// <summary>Shows which vehicles of the catalogue a question for body kinds and attributes finds.</summary>
public sealed class TestNewAttributeCarGet() : DeveloperPanel("Catalogue")
{
    private readonly bool[] kinds = [true, .. new bool[Enum.GetValues<NewVehicleType>().Length - 1]];
    private readonly bool[] attributes = new bool[Enum.GetValues<NewVehicleAttributes>().Length];
    private bool getSet = true;

    protected override void Draw(PanelTools tools)
    {
        var vehicleType = (NewVehicleType)Choose<NewVehicleType>(tools, kinds);
        var vehicleAttributes = (NewVehicleAttributes)Choose<NewVehicleAttributes>(tools, attributes);
        tools.Toggle("No others", ref getSet);
        var found = getSet ? VehiclesInfo.GetVehicleSet(vehicleType, vehicleAttributes)
            : VehiclesInfo.GetFlaggedVehiclesOfType(vehicleType, vehicleAttributes, false);
        foreach (var vehicle in found)
            tools.Text($"{vehicle.id}: {vehicle.newVehicleType}; {vehicle.vehicleAttributes}");
    }

    /// <summary>One switch for each bit, all in a line.</summary>
    private static int Choose<TBits>(PanelTools tools, bool[] chosen) where TBits : struct, Enum
    {
        int bits = 0;
        for (int i = 0; i < chosen.Length; i++)
        {
            if (i > 0)
                tools.SameLine();

            tools.Toggle($"{(TBits)Enum.ToObject(typeof(TBits), 1 << i)}", ref chosen[i]);
            bits |= chosen[i] ? 1 << i : 0;
        }

        return bits;
    }
}
