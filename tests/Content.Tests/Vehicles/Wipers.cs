using Kerbline.Content.Measures.Driving;
using Kerbline.Engine.Hosting;
using VirovovIror.Cameras;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Vehicles;

public class Wipers
{
    [Theory]
    [InlineData("Torvan_T150")]
    [InlineData("ArdenVan")]
    [InlineData("Hollin_C12")]
    [InlineData("Grent_R460")]
    [InlineData("Grent_Tank")]
    [InlineData("Grent_L8")]
    [InlineData("Hollin_M8")]
    [InlineData("Hollin_Tour")]
    public void TheySweepOverTheGlassAndLieDownAgain(string vehicle)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        var ground = new ProvingGround(game, vehicle);
        ground.Run(1);
        var pane = ground.Car.Object.GetInChildren<Windscreen>()!;
        var blades = ground.Car.Object.GetAllInChildren<WiperBlade>();
        Assert.Equal(2, blades.Length);
        var lens = ground.Car.Sensors.First(sensor => sensor.relativePosition == RelativeCameraPosition.Bonnet).Transform;
        var rest = blades.Select(Along).ToArray();

        ground.Car.Wipers = true;
        float widest = 0, farthest = 0;
        for (int i = 0; i < 50; i++)
        {
            ground.Run(0.02f);
            widest = Math.Max(widest, blades.Zip(rest, (blade, lying) => Maths.Angle(Along(blade), lying)).Min());
            farthest = Math.Max(farthest, blades.Max(blade => Gap(pane, blade)));
            Assert.DoesNotContain(blades, blade => IsBefore(lens, blade));
        }

        Assert.InRange(widest, 75, 100);
        Assert.InRange(farthest, 0, 0.08f);

        ground.Car.Wipers = false;
        ground.Run(1.5f);
        Assert.All(blades.Zip(rest), pair => Assert.InRange(Maths.Angle(Along(pair.First), pair.Second), 0, 1));
    }

    private static Vector3 Along(WiperBlade blade) =>
        blade.Transform.Parent!.DirectionToLocal(blade.Transform.DirectionToWorld(blade.outer - blade.inner));

    /// <summary>Whoever looks over the bonnet would see a beam.</summary>
    private static bool IsBefore(Transform lens, WiperBlade blade) => new[] { blade.inner, (blade.inner + blade.outer) / 2, blade.outer }
        .Select(place => lens.PointToLocal(blade.Transform.PointToWorld(place)))
        .Any(place => place.Z > 0.1f && MathF.Abs(place.Y) < place.Z && MathF.Abs(place.X) < 2 * place.Z);

    /// <summary>Metres from the middle of the rubber to the glass.</summary>
    private static float Gap(Windscreen pane, WiperBlade blade)
    {
        var middle = pane.Transform.PointToLocal(blade.Transform.PointToWorld((blade.inner + blade.outer) / 2));
        var nearest = pane.corners.Chunk(3).MinBy(corner => Vector3.Distance(middle, (corner[0] + corner[1] + corner[2]) / 3))!;
        var outwards = Vector3.Normalize(Vector3.Cross(nearest[1] - nearest[0], nearest[2] - nearest[0]));
        return Math.Abs(Vector3.Dot(middle - nearest[0], outwards));
    }
}
