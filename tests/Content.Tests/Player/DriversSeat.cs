using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Player;

public sealed class DriversSeat
{
    [Fact]
    public void TheCarsOwnInstrumentsReplaceTheSmallMapAndOnlyTheirDriverSeesThem()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        var car = GameManager.Instance!.Vehicle!;
        var needles = car.Object.GetAllInChildren<DashNeedle>(inactiveToo: true);
        var smallMap = World.Find<SmallMapWindow>()!.Object.Get<FollowsCarMap>()!.map!;
        Assert.Equal(2, needles.Length);

        Look(CameraType.Cabin);
        Assert.All(needles, needle => Assert.True(needle.Object.ActiveInScene));
        Assert.False(smallMap.Active);
        Assert.Null(World.Find<SpeedDial>());
        Assert.True(World.Find<CarReadings>()!.Object.ActiveInScene);
        Assert.Equal(2, car.Object.GetAllInChildren<HandOnWheel>().Length);
        World.Find<ParkingSensor>(inactiveToo: true)!.EnableParkingSensor(true);
        run.Game.StepSeconds(0.5f);
        Assert.InRange(BottomOf("Sensor") - TopOf("Car switches"), 1, 50);
        Assert.NotNull(car.Object.GetInChildren<GPSCameraPlayer>());
        Display.SetSize(960, 1080); // half a screen shows no more of the car than its wheel
        run.Game.Step(2);
        Assert.True(smallMap.Active);
        Display.SetSize(1280, 720);

        Look(CameraType.Outside);
        Assert.All(needles, needle => Assert.False(needle.Object.ActiveInScene));
        Assert.True(smallMap.Active);
        Assert.NotNull(World.Find<SpeedDial>());
        Assert.Empty(car.Object.GetAllInChildren<HandOnWheel>());

        // Whoever drives under a roof with the view from above looks through his car. Its mirrors still work afterwards.
        var glass = car.Object.GetInChildren<MirrorGlass>(inactiveToo: true)!.Object.Get<Model>()!;
        var body = car.Object.GetAllInChildren<Model>().First(model => model.Name == "Body");
        var (picture, paint) = (glass.Material, body.Material);
        var roof = new SceneObject("Roof");
        roof.Transform.Position = car.Transform.Position + 2.5f * Vector3.UnitY;
        roof.Add<BoxShape>(box => box.Size = new Vector3(20, 0.2f, 20));
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Center);
        run.Game.StepSeconds(2);
        Assert.NotEqual(paint, body.Material);
        World.Destroy(roof);
        run.Game.StepSeconds(2);
        Assert.NotNull(picture);
        Assert.Equal((picture, paint), (glass.Material, body.Material));

        run.Change("Halvesk_Bus/level01"); // its driver has no map
        Look(CameraType.Cabin);
        Assert.True(World.Find<SmallMapWindow>()!.Object.Get<FollowsCarMap>()!.map!.Active);

        // Nobody else bears the player's number, and neighbours have different ones.
        var plates = World.FindAll<StrangersPlate>().Select(plate => plate.number).ToList();
        Assert.True(plates.Distinct().Count() > Math.Min(plates.Count, StrangersPlates.Count) / 2);
        Assert.Empty(run.Errors);

        static float BottomOf(string plate) => Corner(plate, area => area.Rect.Min);

        static float TopOf(string plate) => Corner(plate, area => area.Rect.Max);

        static float Corner(string plate, Func<Area, Vector2> corner)
        {
            var area = World.FindAll<Area>(inactiveToo: true).First(area => area.Object.Name == plate);
            return area.Transform.PointToWorld(new Vector3(corner(area), 0)).Y;
        }

        void Look(CameraType type)
        {
            CameraSettingsManager.Instance.ChangeCameraType(type);
            run.Game.StepSeconds(0.5f);
        }
    }
}
