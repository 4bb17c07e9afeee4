using Garage;
using Kerbline.Content.Measures.Routes;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Tests.Vehicles;

public class Upgrades
{
    [Fact]
    public void TheirTextsAreOnTruckAndTrailerWhenALevelBegins()
    {
        using var run = new DrivenLevel("Halvesk_Trailer/level01");
        string truck = GameplaySettings.VehicleId.Value!;
        Assets.Register($"DraventaSettingsUpgrades/{truck}/upgradeLevel01", () => "[body]\nweight=1234");
        Assets.Register($"DraventaSettingsUpgrades/{truck}/upgradeLevel01_trailer", () => "[body]\nweight=567");
        GarageConfigDataManager.Instance.Config.GetSerializableParameters(truck).upgradeLevel = 1;
        run.Stay();
        Assert.Equal((1234f, 567f), (GameManager.Instance!.Vehicle!.Rigidbody.Mass, GameManager.Instance.Trailer!.Rigidbody.Mass));
    }
}
