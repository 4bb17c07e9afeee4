using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>At the end of a drive, wall to wall with the house.</summary>
internal static class HomeGarage
{
    /// <summary>From the street; a car stands before it.</summary>
    private const float Front = 9.2f;

    private const float Height = 2.55f, DoorWidth = 2.6f, DoorHeight = 2.1f, Outside = 0.9f;

    private static readonly int[] doors = [0xF4F1EA, 0x8FA58A, 0x9C7B5C, 0x8C99A3, 0xB9B2A6];

    /// <summary>Of a roller gate's picture: the gate alone, with its band of windows.</summary>
    private static readonly Rect door = new(0.95f / FacadeCanvas.Width, 0.35f / FacadeCanvas.Height, 4.1f / FacadeCanvas.Width,
        2.1f / FacadeCanvas.Height);

    public static SolidHouse Add(Home home, HouseMesh mesh, HouseLook look, Finish tiles, Chance chance)
    {
        float left = home.HasDriveLeft ? Outside : home.Left + home.Width, right = home.HasDriveLeft ? home.Left : home.PlotWidth - Outside,
            back = Home.SetBack + home.Depth - 0.4f, foot = home.Plot.Height, top = foot + Height;
        Vector2[] corners = [home.At(left, Front), home.At(right, Front), home.At(right, back), home.At(left, back)];
        var plain = look.Finish(FacadeLayer.Plain, look.Tint);
        for (int i = 0; i < corners.Length; i++)
        {
            if (i == (home.HasDriveLeft ? 1 : 3))
                continue; // the house stands there

            var wall = new Wall(corners[i], corners[(i + 1) % corners.Length]);
            wall.Add(mesh.Plain, plain, foot, top, new Rect(0, 0, wall.Length / FacadeCanvas.Width, Height / FacadeCanvas.Height), 0.65f);
        }

        var front = new Wall(corners[0], corners[1]);
        float middle = home.DriveMiddle - left;
        var color = Color.Hex(chance.Pick<int>(doors));
        front.Add(mesh.Plain, HouseLook.Make(FacadeLayer.Gate, color), middle - DoorWidth / 2, middle + DoorWidth / 2, foot, foot + DoorHeight,
            0.04f, door, 0.7f);
        if (chance.Happens(0.55f))
        {
            SmallRoof.Add(mesh.Plain, front, 0, front.Length, top, 0, Front - back, tiles, plain);
        }
        else
        {
            Roofs.Flat(mesh.Plain, corners, top, HouseLook.Make(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C)));
            front.Beam(mesh.Plain, HouseLook.Trim, -0.1f, front.Length + 0.1f, top - 0.12f, top + 0.14f, 0.3f, -0.1f);
        }

        return new SolidHouse(corners, foot, top);
    }
}
