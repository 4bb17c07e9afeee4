using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Gives a vehicle its voice.</summary>
internal static class VehicleSounds
{
    /// <summary>m/s for 1 km/h.</summary>
    private const float Kmh = 1 / 3.6f;

    /// <param name="mostRpm">Of this vehicle's engine: it fires as often as its needle says.</param>
    public static void Add(Car car, EngineVoice voice, float mostRpm) => car.Object.Add<SoundController>(sounds =>
    {
        sounds.enginePosition = car.Object.GetAllInChildren<Transform>(inactiveToo: true).First(place => place.Name == "EnginePosition");
        (sounds.engineThrottle, sounds.engineNoThrottle) = (Clip(voice.Name + "_pull"), Clip(voice.Name + "_free"));
        sounds.engineThrottlePitchFactor = sounds.engineNoThrottlePitchFactor = voice.Pitch * mostRpm / voice.MostRpm;
        sounds.engineThrottleVolume = sounds.engineNoThrottleVolume = voice.Volume;
        (sounds.startEngine, sounds.engineStop) = (Clip(voice.Name + "_start"), Clip(voice.Name + "_stop"));
        (sounds.shiftTrigger, sounds.carHorn) = (Clip(voice.Name + "_shift"), Clip("horn_" + voice.Name));
        if (voice.IsHeavy)
            (sounds.pressure, sounds.reverseSound) = (Clip("air_brake"), Clip("reverse_beeper"));

        (sounds.brakeNoise, sounds.scrapeNoise) = (Clip("brake_noise"), Clip("scrape"));
        (sounds.skid, sounds.skidLoose) = (Clip("skid"), Clip("skid_loose"));
        sounds.kerb = Clip("kerb");
        (sounds.crashHiSpeed, sounds.crashMiddle, sounds.crashLowSpeed) = (Clip("crash_high"), Clip("crash_middle"), Clip("crash_low"));
        sounds.rolling = Grounds();
    });

    private static List<RollingClip> Grounds()
    {
        SoundClip? soft = Clip("roll_soft"), snow = Clip("roll_snow");
        return
        [
            new() { clip = Clip("roll_asphalt"), fullSpeed = 100 * Kmh, rise = 1.2f },
            new() { surface = RoadSurfaces.Cobble, clip = Clip("roll_cobbles"), fullSpeed = 30 * Kmh, rise = 0.7f, slowPitch = 0.3f, fullPitch = 1 },
            Loose(RoadSurfaces.Gravel, Clip("roll_gravel")),
            Loose(RoadSurfaces.Grass, soft),
            Loose(RoadSurfaces.Sand, soft),
            Loose(RoadSurfaces.Snow, snow),
            Loose(RoadSurfaces.SnowyRoad, snow),
            Loose(RoadSurfaces.DeepSnow, snow),
            new() { surface = RoadSurfaces.Ice, clip = Clip("roll_ice"), fullSpeed = 60 * Kmh, rise = 0.9f, slowPitch = 0.6f, fullPitch = 1 }
        ];
    }

    private static RollingClip Loose(Surface surface, SoundClip? clip) =>
        new() { surface = surface, clip = clip, fullSpeed = 20 * Kmh, rise = 0.8f, slowPitch = 0.8f, fullPitch = 1 };

    private static SoundClip? Clip(string name) => Assets.Load<SoundClip>("Sounds/" + name);
}
