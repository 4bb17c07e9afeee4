using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror;

namespace Kerbline.Spare.Tests.Game.Developer;

public class Pieces
{
    [Fact]
    public void TakeTheirPictureAndItsSize()
    {
        using var host = new HeadlessHost();
        var tools = new SceneObject("Tools").Add<TextureOperations>();
        var piece = tools.CreateMeshFilterOfType(0);
        Assert.Equal([new(0, 1), new(1, 1), new(1, 0.375f), new(0, 0.375f)], piece.Mesh!.Vertices.ToArray().Select(vertex => vertex.Place));
        Assert.Equal([new(1, 2), new(3, 4)], tools.ScaleUv(TextureOperations.MoveUvByOffset([new(0, 1.5f), new(2, 3.5f)], new(1, 0.5f)), 1));
        Assert.Equal(Vector2.Zero, TextureOperations.TilingToAtlasElementOfType(1));

        var size = piece.Object.Add<MeshSizeDisplay>();
        var master = piece.Object.Add<MeshMaster>(made => made.mainCamera = new SceneObject("Eye").Add<Camera>(eye => eye.HalfHeight = 3));
        master.SetMesh(); // four corners are too few
        Assert.Equal(new Vector2(0, 1), piece.Mesh.Vertices[0].Place);
        piece.Material = new Material(Shading.Textured) { Picture = Picture.FromPixels(512, 256, new byte[512 * 256 * 4]) };
        master.makePixelPerfect();
        Assert.Equal(new Vector3(4, 2, 1), piece.Transform.LocalScale);
        host.Step();
        Assert.Equal(4, size.rendererBounds.Size.X, 3);
    }
}
