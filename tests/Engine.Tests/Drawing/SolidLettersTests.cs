using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

public class SolidLettersTests
{
    private const int PointsAcross = 41, Middle = PointsAcross * PointsAcross / 2;

    [Fact]
    public void LettersAreFilledOnceFaceTheReaderAndKeepTheirHoles()
    {
        foreach (char letter in "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-.&'")
        {
            var covers = Cover(letter.ToString());
            Assert.All(covers, cover => Assert.InRange(cover, 0, 1));
            Assert.InRange(covers.Average(), 0.02, 0.75);
        }

        Assert.Equal((0, 1), (Cover("O")[Middle], Cover("I")[Middle]));
    }

    /// <summary>How many triangles lie over each point of the letter's field.</summary>
    private static int[] Cover(string letter)
    {
        var builder = new MeshBuilder();
        SolidLetters.Add(builder, letter, Vector3.Zero, Vector3.UnitX, Vector3.UnitY, 1);
        float width = SolidLetters.Width(letter, 1);
        var covers = new int[PointsAcross * PointsAcross];
        for (int i = 0; i < builder.Indices.Length; i += 3)
        {
            var (a, b, c) = (Corner(i), Corner(i + 1), Corner(i + 2));
            Assert.True(Side(a, b, c) <= 1e-6f, $"{letter}: a triangle faces away");
            for (int point = 0; point < covers.Length; point++)
            {
                // Off the middle by a hair, so that no point lies on an edge.
                Vector2 place = new((point % PointsAcross / (PointsAcross - 1f) - 0.5f) * width + 0.00013f, point / PointsAcross / (PointsAcross - 1f) - 0.50017f);
                if (Side(a, b, place) < 0 && Side(b, c, place) < 0 && Side(c, a, place) < 0) covers[point]++;
            }
        }

        return covers;

        Vector2 Corner(int i) => builder.Vertices[builder.Indices[i]].Position.AsVector2();

        static float Side(Vector2 from, Vector2 to, Vector2 point) =>
            (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }
}
