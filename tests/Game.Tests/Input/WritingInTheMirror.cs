using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Controls;

namespace Kerbline.Game.Tests.Input;

public class WritingInTheMirror
{
    /// <summary>The houses of a street are one mesh, and none may get its neighbour's name.</summary>
    [Fact]
    public void EachLineIsTurnedRoundWhereItStands()
    {
        using var game = new HeadlessHost();
        var street = new MeshBuilder();
        float[] houses = [-30, 0, 12];
        foreach (float house in houses)
            SolidLetters.Add(street, "IM", new Vector3(house, 4, 0), Vector3.UnitX, Vector3.UnitY, 1);
        SolidLetters.Add(street, "IM", new Vector3(0, 4, 9), Vector3.UnitX, Vector3.UnitY, 1); // across the street
        var home = new SceneObject("Street");
        var model = home.Add<Model>();
        var before = model.Mesh = street.Build("Street");
        home.Add<ReadableWriting>().Invert(true);

        var (from, to) = (before.Vertices.ToArray(), model.Mesh!.Vertices.ToArray());
        for (int i = 0; i < from.Length; i++)
        {
            float middle = from[i].Position.Z > 5 ? 0 : houses.MinBy(house => MathF.Abs(house - from[i].Position.X));
            Assert.Equal(2 * middle - from[i].Position.X, to[i].Position.X, 0.01f);
        }
    }
}
