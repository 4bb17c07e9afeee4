using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Beside the door: odd on one side of the street and even on the other, rising along it.</summary>
internal static class HouseNumber
{
    private const float Size = 0.3f, Height = 1.65f, BesideDoor = 0.98f;

    /// <summary>Metres of street for each number; no plot is narrower.</summary>
    private const float Step = 11.5f;

    public static void Add(Home home, Wall front, HouseMesh mesh, float foot)
    {
        float left = front.Length / 2 + BesideDoor;
        var finish = new Finish(Color.White) { Glow = 0.15f, Channel = GlowChannel.AtNight };
        front.Add(mesh.Signs.Details, finish, left, left + Size, foot + Height, foot + Height + Size, 0.03f, SignPicture.PartOfNumber(Of(home)));
    }

    public static int Of(Home home)
    {
        bool isOdd = home.Along.X + home.Along.Y > 0;
        var along = isOdd ? home.Along : -home.Along;
        const int half = SignPicture.Numbers / 2;
        int place = (int)MathF.Floor(Vector2.Dot(home.At(home.PlotWidth / 2, 0), along) / Step);
        return (place % half + half) % half * 2 + (isOdd ? 1 : 2);
    }
}
