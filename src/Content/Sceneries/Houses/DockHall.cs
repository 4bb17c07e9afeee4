using Kerbline.Content.Sceneries.Plots;
using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A warehouse with a numbered gate behind every bay. The plot's seed is the number of the first.</summary>
internal static class DockHall
{
    private const float Height = 9, Bay = 4, GateWidth = 2.9f, GateFoot = 1.15f, GateHeight = 2.9f;

    public static SolidHouse Add(Plot plot, HouseMesh mesh)
    {
        var corners = plot.Corners;
        float foot = plot.Height, roof = foot + Height;
        for (int i = 0; i < 4; i++)
        {
            var wall = new Wall(corners[i], corners[(i + 1) % 4]);
            wall.Add(mesh.Plain, HouseLook.Make(FacadeLayer.Metal, Color.Hex(0xDCE2E2)), foot, roof, new Rect(0, 0, wall.Length / 6, 1.4f), 0.7f);
            wall.Beam(mesh.Plain, HouseLook.Plain(0x2F7F93), -0.1f, wall.Length + 0.1f, roof - 1.1f, roof + 0.4f, 0.18f, -0.3f);
            if (i > 0)
                continue;

            int gates = (int)((wall.Length - 2) / Bay);
            float start = (wall.Length - gates * Bay) / 2;
            for (int gate = 0; gate < gates; gate++)
            {
                float middle = start + (gate + 0.5f) * Bay;
                int number = plot.Seed + (IsTurned(plot) ? gate : gates - 1 - gate);
                float left = middle - GateWidth / 2, right = middle + GateWidth / 2;
                wall.Beam(mesh.Plain, HouseLook.Plain(0x24272B), left - 0.3f, right + 0.3f,
                    foot + 0.8f, foot + GateFoot + GateHeight + 0.3f, 0.45f);
                wall.Add(mesh.Plain, HouseLook.Plain(0xC9D0D4), left, right, foot + GateFoot, foot + GateFoot + GateHeight, 0.47f, default);
                wall.Add(mesh.Details, HouseLook.Plain(0xF2C230), middle - 0.75f, middle + 0.75f, foot + 4.75f, foot + 6.15f, 0.1f, default);
                mesh.Details.Finish = HouseLook.Plain(0x1E2022);
                var along = new Vector3(wall.Along.X, 0, wall.Along.Y);
                SolidLetters.Add(mesh.Details, number.ToString(System.Globalization.CultureInfo.InvariantCulture),
                    wall.At(middle, foot + 5.45f, 0.14f), along, Vector3.UnitY, 1);
            }
        }

        Roofs.Flat(mesh.Plain, corners, roof + 0.1f, HouseLook.Make(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C)));
        return new SolidHouse(corners, foot, roof);
    }

    /// <summary>Bays count from the entry; on the left side that is from the left end of the wall.</summary>
    private static bool IsTurned(Plot plot) => plot.Seed == 1;
}
