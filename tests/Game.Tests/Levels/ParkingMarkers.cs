using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Game.Tests.Levels;

public sealed class ParkingMarkers : IDisposable
{
    private readonly LevelRun run = new();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("Box", "CabinFront CabinLeft CabinRight CabinBack")]
    [InlineData("RoadTrain", "CabinFront CabinLeft CabinRight TrailerLeft TrailerRight TrailerBack")]
    public void TheMarkerFitsTheVehicleThatStandsInIt(string vehicle, string tiles)
    {
        TestContent.Template("Test/Marker", root =>
        {
            root.Add<LevelElement>();
            root.Add<VehiclePlacement>().outlineTile = MakeTile();
        });
        var level = TestContent.MakeLevel();
        var place = new TransformValue(new Vector3(30, 0, 20), new Vector3(0, 90, 0));
        level.Elements["Test/Marker"] = [new() { TransformValue = place }];
        var start = new TransformValue(new Vector3(-9, 0, 4), new Vector3(0, 200, 0));
        level.Elements["Player/Car"] = [new() { TransformValue = start }];
        TestContent.Level("Yard_Car/level01", level);
        LevelRun.Choose("level01", vehicle: vehicle);
        LevelLoader.LoadLevel();
        run.WaitFor(GameState.Playing);

        var marker = World.Find<VehiclePlacement>()!;
        Assert.Equal(tiles, string.Join(' ', marker.Object.GetAllInChildren<Model>().Select(model => model.Name)));
        Assert.Equal(
            run.Level.Trailers?.Select((_, index) => $"TrailerOutline0{index}") ?? [],
            marker.trailerOutlines.Select(outline => outline.Name));

        // Moved there with all its parts, it fills the volumes exactly.
        var root = run.Level.Vehicle!.Object.GetInParents<LevelElement>()!.Transform;
        var turn = Quaternion.Conjugate(root.Rotation) * marker.Transform.Rotation;
        SceneObject[] parts = [run.Level.Vehicle.Object, .. run.Level.Trailers?.Select(trailer => trailer.Object) ?? []];
        SceneObject[] outlines = [marker.cabOutline!, .. marker.trailerOutlines];
        foreach (var (part, outline) in parts.Zip(outlines))
        {
            var way = Vector3.Transform(part.Transform.Position - root.Position, turn);
            part.Get<Body>()!.Teleport(marker.Transform.Position + way, part.Transform.Rotation * turn);
            Near(part.Transform.Position, outline.Transform.Position);
            Near(part.Get<BoxShape>()!.Bounds.Min, outline.Get<BoxShape>()!.Bounds.Min);
            Near(part.Get<BoxShape>()!.Bounds.Max, outline.Get<BoxShape>()!.Bounds.Max);
        }

        Assert.Empty(run.Errors);
    }

    private static void Near(Vector3 expected, Vector3 actual) => Assert.InRange(Vector3.Distance(expected, actual), 0, 0.05f);

    private static SceneObject MakeTile()
    {
        Assets.RegisterTemplate("Test/Tile", root =>
        {
            var mesh = new MeshBuilder();
            mesh.Box(Vector3.Zero, Vector3.One);
            root.Add<Model>().Mesh = mesh.Build("Tile");
        });
        return Assets.Load<SceneObject>("Test/Tile")!;
    }
}
