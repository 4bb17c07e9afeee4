using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A roof whose gable looks forward: of a garage, a dormer, a porch.</summary>
internal static class SmallRoof
{
    private const float Pitch = 0.8f, Eaves = 0.22f;

    private static Finish Boards => HouseLook.Plain(0xD8D0C2);

    /// <summary>How far the ridge lies above the eaves.</summary>
    public static float Rise(float width) => width / 2 * Pitch;

    /// <param name="wall">All is measured from it.</param>
    /// <param name="eaves">Height of the walls below.</param>
    /// <param name="front">Metres before the wall at which the gable stands.</param>
    /// <param name="back">The same for the other end; behind the wall it is less than 0.</param>
    public static void Add(MeshBuilder mesh, Wall wall, float left, float right, float eaves, float front, float back, Finish tiles,
        Finish gable)
    {
        float middle = (left + right) / 2, ridge = eaves + Rise(right - left), low = eaves - Eaves * Pitch, tip = front + Eaves;
        Vector3 peak = wall.At(middle, ridge, tip), end = wall.At(middle, ridge, back);
        Side(wall.At(left - Eaves, low, back), end, peak, wall.At(left - Eaves, low, tip));
        Side(wall.At(right + Eaves, low, tip), peak, end, wall.At(right + Eaves, low, back));
        int first = Corner(wall.At(left, eaves, front), 0);
        Corner(wall.At(middle, ridge, front), (right - left) / 2);
        Corner(wall.At(right, eaves, front), right - left);
        mesh.Triangle(first, first + 1, first + 2);

        void Side(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            Roofs.Slope(mesh, tiles, a, b, c, d);
            Roofs.Slope(mesh, Boards, d, c, b, a);
        }

        int Corner(Vector3 at, float along) => mesh.Vertex(new Vertex(at, wall.Normal, gable)
        {
            Place = new Vector2(along / FacadeCanvas.Width, (at.Y - eaves) / FacadeCanvas.Height)
        });
    }
}
