using Kerbline.Engine.Physics;
using PluginAgents;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace VirovovIror.Vehicles;

/// <summary>Keeps for each kind of vehicle how much of it is broken, from one drive to the next, until somebody repairs it.</summary>
public class VehicleDamageManager
{
    private static readonly PerRun<VehicleDamageManager> instance = new(() => new());

    private GameManager? level;
    private Vehicle? vehicle;

    public string gameplayStateName = StateKeys.Gameplay;
    public string vehiclePrefNamePrefix = "VehicleDamageState_";

    /// <summary>Whole m/s that count for the log.</summary>
    public int minVelocityDamage = 10;
    public int maxVelocityDamage = 100;

    /// <summary>Share of the present vehicle that is broken, 0 to 1.</summary>
    public float currentVehicleDamage;

    private VehicleDamageManager()
    {
        GameManager.InstanceInit += Listen;
        if (Core.UI != null)
            Core.UI.WindowShown += SaveInPause;
    }

    public static VehicleDamageManager Instance => instance.Value;

    /// <summary>So much that one would notice.</summary>
    public bool IsDamaged => Damaged is { } car && (!car.sleep || car.carHitPointsPercent() < 0.99f);

    /// <summary>The player's own vehicle, where there is one that can break.</summary>
    private static CarDamageBones? Damaged => GameManager.Instance?.Vehicle.Alive()?.Object.Get<CarDamageBones>();

    public void Init()
    {
        if (GameManager.Instance == null)
            return;

        Listen();
        if (level?.Vehicle.Alive() != null)
            TakeVehicle();
    }

    public string GeneratePrefName(string? vehicleType) => vehiclePrefNamePrefix + vehicleType;

    public float GetVehicleDamage(string? vehicleType) => RemotePrefsAgent.GetFloat(GeneratePrefName(vehicleType));

    public void SaveVehicleDamage(float damage, string? vehicleType) => RemotePrefsAgent.SetFloat(GeneratePrefName(vehicleType), damage);

    public void LoadCurrentVehicleDamage() => currentVehicleDamage = GetVehicleDamage(GameplaySettings.VehicleId.Value);

    public void SaveCurrentVehicleDamage()
    {
        if (Damaged is { } car)
            currentVehicleDamage = 1 - car.carHitPointsPercent();

        SaveVehicleDamage(currentVehicleDamage, GameplaySettings.VehicleId.Value);
    }

    /// <summary>The present vehicle is as good as new.</summary>
    public void Repair()
    {
        Damaged?.Repair();
        SaveCurrentVehicleDamage();
    }

    /// <summary>Who gets a vehicle gets it whole, whatever happened to it while it was lent.</summary>
    public void HandOver(string vehicleId)
    {
        if (vehicleId == GameplaySettings.VehicleId.Value)
        {
            Damaged?.Repair();
            currentVehicleDamage = 0;
        }

        SaveVehicleDamage(0, vehicleId);
    }

    private void Listen()
    {
        if (GameManager.Instance is not { } present || present == level)
            return;

        level = present;
        level.VehicleLoaded += TakeVehicle;
        level.GameFinished += SaveCurrentVehicleDamage;
        level.GameRestart += SaveCurrentVehicleDamage;
    }

    private void TakeVehicle()
    {
        if (level?.Vehicle.Alive() is not { } present || present == vehicle)
            return;

        vehicle = present;
        LoadCurrentVehicleDamage();
        vehicle.VehicleCollision += TellPenalty;
        if (Damaged is { } car)
            car.BeginWith(currentVehicleDamage);
    }

    private void SaveInPause(IWindow window)
    {
        if (window.Key == WindowKeys.Pause && Core.States?.CurrentState.Key == gameplayStateName)
            SaveCurrentVehicleDamage();
    }

    private void TellPenalty(in Contact collision)
    {
        float speed = MathF.Max(1, collision.RelativeVelocity.Length());
        Log.Info($"collision penalty {Math.Clamp((int)speed, minVelocityDamage, maxVelocityDamage)}");
    }
}
