/*
 * Puts a GPSMarker on a map with a plain scale of ten and checks where it comes to lie: near
 * places keep their scaled position, far ones are drawn in towards seenFrom.
 */
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Map;

public class MarkerTests
{
    /// <summary>Ten units for a metre, north up; marks stay within 100 units and are seen from a place below the middle.</summary>
    [Theory]
    [InlineData(3, 4, 30, 40)]
    [InlineData(40, -5, 100, -50)]
    [InlineData(0, 1000, 0, 100)]
    [InlineData(0, -1000, 0, -100)]
    [InlineData(150, 145, 100, 50)]
    public void FarPlacesLieOnTheEdgeInTheirDirection(float east, float north, float x, float y)
    {
        using var game = new HeadlessHost();
        var sheet = new SceneObject("Sheet").Add<Sheet>().Object.GetOrAdd<Area>();
        var map = sheet.Add<FlatMap>("Map");
        var mark = map.Object.GetOrAdd<Area>().Add<GPSMarker>("Mark");
        (mark.maxDistance, mark.seenFrom) = (new Vector2(100), new Vector2(0, -50));
        // For (150, 145) the map gives (1500, 1450), which is (1500, 1500) from seenFrom at (0,
        // -50). Cut to 100 in x this is (100, 100), so the mark lies at (100, 50). The height of 7
        // plays no part.
        mark.SetTargetPosition(new Vector3(east, 7, north));
        Assert.Equal(x, mark.Area.Position.X, 0.5f);
        Assert.Equal(y, mark.Area.Position.Y, 0.5f);
        Assert.Empty(game.Errors);
    }

    public sealed class FlatMap : Behaviour, ITownMap
    {
        public float Scale => 10;

        public Vector2 Place(Vector3 world) => new Vector2(world.X, world.Z) * Scale;

        public float TurnOf(Transform thing) => 0;
    }
}
