using DataManagement;
using Garage;
using Kerbline.Engine.Hosting;
using TarvoStore;
using Velmorin.Store;
using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Game.Tests.Garage;

public sealed class Catalogue : IDisposable
{
    private const NewVehicleAttributes trailer = NewVehicleAttributes.HasTrailer, drift = NewVehicleAttributes.Drift;

    private readonly HeadlessHost game = new();

    public Catalogue()
    {
        Core.Store = new OwnsAll();
        VehiclesInfo.LoadItems(new VehiclesInfoConfigNode
        {
            items =
            [
                Make("car", NewVehicleType.Car, 0, VehicleType.Car),
                Make("puller", NewVehicleType.Car, trailer, VehicleType.CarAndTriler),
                Make("slider", NewVehicleType.Car, trailer | drift, VehicleType.CarAndTriler),
                Make("truck", NewVehicleType.Car | NewVehicleType.Truck, 0, VehicleType.Special),
                Make("bus", NewVehicleType.Bus, drift, VehicleType.Bus)
            ]
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void VehiclesAreFoundByBodyAndTraits()
    {
        Assert.Equal("car puller slider truck", Names(VehiclesInfo.GetVehicleSet(NewVehicleType.Car, 0)));
        Assert.Equal("puller", Names(VehiclesInfo.GetVehicleSet(NewVehicleType.Car, trailer)));
        Assert.Equal("puller slider", Names(VehiclesInfo.GetFlaggedVehiclesOfType(NewVehicleType.Car, trailer, false)));
        Assert.Equal("puller", Names(VehiclesInfo.GetFlaggedVehiclesOfType(NewVehicleType.Car, trailer, drift, false)));
        Assert.Equal("car truck", Names(VehiclesInfo.GetFlaggedVehicles(0, trailer, true)));
        Assert.Equal("slider bus", Names(VehiclesInfo.GetFlaggedVehiclesOfType(0, drift, true)));
        Assert.Equal("car puller truck bus", Names(VehiclesInfo.GetAllVehiclesOfType(0, trailer | drift)));
        Assert.Equal("truck", Names(VehiclesInfo.GetAllVehiclesOfType(NewVehicleType.Car | NewVehicleType.Truck, 0)));
    }

    [Fact]
    public void GarageComesBackAsItWasLeftAndForgetsOnlyWhatIsGone()
    {
        var first = new GarageConfigDataManager();
        first.Config.SelectVehicle("slider", VehicleType.CarAndTriler);
        first.Config.SelectVehicle("tram", VehicleType.Bus);
        first.Config.GetSerializableParameters("tram").upgradeLevel = 2;
        first.Config.GetSerializableParameters("car").currentColorID = 3;
        first.SaveGarageConfig();

        var garage = new GarageConfigDataManager().Config;
        Assert.Equal("slider", garage.GetSelectedVehicleId(VehicleType.CarAndTriler));
        Assert.Equal("bus", garage.GetSelectedVehicleId(VehicleType.Bus));
        Assert.Equal((2, 3), (garage.GetSerializableParameters("tram").upgradeLevel, garage.GetSerializableParameters("car").currentColorID));
    }

    [Fact]
    public void TheFileOfAnOlderVersionIsTakenOver()
    {
        const string path = "Garage/GarageConfig", file = path + ".txt";
        var older = new GarageConfig();
        older.SelectVehicle("slider", VehicleType.CarAndTriler);
        new DocsDataManager().SaveDataFile(Serializer.Serialize(older)!, path);
        Assert.True(Files.Exists(file));

        Assert.Equal("slider", new GarageConfigDataManager().Config.GetSelectedVehicleId(VehicleType.CarAndTriler));
        Assert.False(Files.Exists(file));
        Assert.Equal("slider", new GarageConfigDataManager().Config.GetSelectedVehicleId(VehicleType.CarAndTriler));
    }

    private static string Names(IEnumerable<VehicleInfo> vehicles) => string.Join(' ', vehicles.Select(vehicle => vehicle.id));

    private static VehicleInfo Make(string id, NewVehicleType body, NewVehicleAttributes traits, VehicleType type) =>
        new() { id = id, newVehicleType = body, vehicleAttributes = traits, vehicleType = type };

    private sealed class OwnsAll : QuietStore, IStoreModule
    {
        bool IStoreModule.IsItemPurchased(string itemID) => true;
    }
}
