using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Containers side by side and one on the other: ribbed walls from the picture of halls, so a whole street is cheap.</summary>
internal static class ContainerStack
{
    private const float Height = 2.6f;

    private static readonly int[] colors = [0xD0573C, 0x2F7F93, 0xE0A63A, 0x3F5F8F, 0x8FA3A8, 0xB8452F, 0x4E7F62, 0xE4DED2];

    public static SolidHouse Add(Plot plot, HouseMesh mesh)
    {
        var chance = new Chance(plot.Seed);
        var along = plot.Corners[1] - plot.Corners[0];
        var across = (plot.Corners[3] - plot.Corners[0]) / StackPlots.Across;
        var rows = new List<SolidHouse>();
        for (int row = 0; row < StackPlots.Across; row++)
        {
            int count = chance.Range(2, 5);
            var start = plot.Corners[0] + across * row;
            Vector2[] corners = [start, start + along, start + along + across * 0.97f, start + across * 0.97f];
            rows.Add(new SolidHouse(corners, plot.Height, plot.Height + count * Height));
            for (int i = 0; i < count; i++)
            {
                var finish = HouseLook.Make(FacadeLayer.Metal, Color.Hex(chance.Pick<int>(colors)));
                float foot = plot.Height + i * Height;
                for (int side = 0; side < 4; side++)
                {
                    var wall = new Wall(corners[side], corners[(side + 1) % 4]);
                    wall.Add(mesh.Plain, finish, foot + 0.05f, foot + Height, new Rect(0, 0, wall.Length / 6, 0.3f), i == 0 ? 0.6f : 0.85f);
                }

                if (i == count - 1)
                    Roofs.Flat(mesh.Plain, corners, foot + Height, finish);
            }
        }

        return new SolidHouse(plot.Corners, plot.Height, rows.Max(row => row.Top)) { Name = "Containers", Parts = rows };
    }
}
