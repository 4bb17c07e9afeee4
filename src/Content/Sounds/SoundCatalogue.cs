using Kerbline.Content.Promotion;
using Kerbline.Content.Sounds.Interface;
using Kerbline.Content.Sounds.Music;
using Kerbline.Content.Sounds.Road;
using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Sounds.Town;
using Kerbline.Content.Sounds.Vehicles;

namespace Kerbline.Content.Sounds;

/// <summary>
/// Every sound of the game with its length in seconds and its loudness in LUFS at volume 1. What is needed first stands first.
/// A new sound is one line here.
/// </summary>
internal static class SoundCatalogue
{
    public static IReadOnlyList<SoundRecipe> Recipes =>
    [
        // Interface.
        Once("button_move", 0.1, -31, ButtonSounds.Move),
        Once("button_click", 0.25, -27, ButtonSounds.Click),
        Once("button_back", 0.25, -28, ButtonSounds.Back),
        Once("toggle_on", 0.2, -29, ButtonSounds.SwitchOn),
        Once("toggle_off", 0.2, -29, ButtonSounds.SwitchOff),
        Once("error", 0.35, -24, ButtonSounds.Error),
        Once("window_open", 0.5, -28, ButtonSounds.WindowOpens),
        Once("window_close", 0.45, -29, ButtonSounds.WindowCloses),
        Song(() => new MenuMusic()),

        // Vehicles.
        .. HatchbackVoice.Voice.Recipes,
        WideLoop("roll_asphalt", -21, Tyres.Asphalt, RoadLoop.Length),
        Loop("skid", -9, Tyres.Skid),
        Loop("brake_noise", -18, Tyres.Brakes),
        Loop("scrape", -18, Tyres.Scrape),
        Once("crash_low", 0.45, -22, Impacts.Tap),
        Once("crash_high", 2.1, -12.5, Impacts.Wreck),
        Once("blinkers", 0.62, -28, Cabin.Blinkers),
        Once("horn_hatchback", 0.75, -19, Horns.Hatchback),
        .. SportsVoice.Voice.Recipes,
        .. BusVoice.Voice.Recipes,
        .. TruckVoice.Voice.Recipes,
        Once("air_brake", 1.15, -25, CompressedAir.BrakeSigh),
        Once("bus_doors", 1.3, -26, CompressedAir.Doors),
        Loop("reverse_beeper", -30, Cabin.ReverseBeeper, Sound.Rate),
        Once("horn_sports", 0.75, -18.5, Horns.Sports),
        Once("horn_bus", 1, -18.5, Horns.Bus),
        Once("horn_truck", 1.3, -17, Horns.Truck),
        Once("wipers", 1.25, -28, Cabin.Wipers),
        Once("car_lock", 0.75, -25, Cabin.Lock),

        // Road.
        WideLoop("roll_wet", -28, Tyres.Wet, RoadLoop.Length),
        Loop("roll_cobbles", -23, Tyres.Cobbles),
        Loop("roll_gravel", -23, Tyres.Gravel),
        Loop("roll_soft", -26, Tyres.Soft),
        Loop("roll_snow", -25, Tyres.Snow),
        Loop("roll_ice", -29, Tyres.Ice),
        Loop("skid_loose", -11, Tyres.SkidLoose),
        Once("crash_middle", 0.95, -17, Impacts.Dent),
        Once("cone", 1, -21, Impacts.Cone),
        Once("kerb", 0.5, -23, Impacts.Kerb),

        // Counters and rewards.
        Once("parking_beep", 0.12, -29, Counters.ParkingBeep),
        Loop("parking_solid", -29, Counters.ParkingTone, Sound.Rate),
        Once("countdown", 0.4, -23, Counters.CountDown),
        Once("countdownStart", 1, -20, Counters.Go),
        Once("lowSound", 0.35, -21, Counters.Thud),
        Loop("pointsTick", -34, Counters.Ticks, Sound.Rate / 2),
        Once("gainComfortPoints", 0.35, -28, Counters.Gain),
        Once("loseComfortPoints", 0.4, -24, Counters.Loss),
        Once("radioConnectionDropped", 0.7, -29, Counters.LineDropped),
        Wide("star_1", 1.66, -24, () => RewardSounds.Star(1)),
        Wide("star_2", 1.66, -23, () => RewardSounds.Star(2)),
        Wide("star_3", 2.16, -22, () => RewardSounds.Star(3)),
        Wide("bronzeMedal", 2.19, -21, () => RewardSounds.Medal(1)),
        Wide("silverMedal", 2.54, -20.5, () => RewardSounds.Medal(2)),
        Wide("goldMedal", 2.89, -20, () => RewardSounds.Medal(3)),
        Wide("goldReward", 1.58, -25, RewardSounds.Coins),
        Wide("coin", 0.9, -25, RewardSounds.Coin),
        Wide("rankup", 3.42, -20, RewardSounds.RankUp),
        Wide("congratulations", 4.08, -21, RewardSounds.Congratulations),
        Wide("passed", 2.64, -20, RewardSounds.Passed),
        Wide("failed", 2.54, -21, RewardSounds.NotPassed),
        Wide("gainExp", 2.26, -27, RewardSounds.Experience),
        Wide("mapUnlocked", 2.7, -22, RewardSounds.Unlocked),
        Song(() => ResultMusic.Won),
        Song(() => ResultMusic.Lost),

        // Town and weather.
        WideLoop("town_day", -36, Street.Day, Street.Length),
        WideLoop("town_night", -40, Street.Night, Street.Length),
        WideLoop("harbour_day", -35, Street.Harbour, Street.Length),
        WideLoop("docks", -35, Street.Docks, Street.Length),
        WideLoop("hills", -37, Street.Hills, Street.Length),
        WideLoop("rain_light", -33, WeatherSounds.LightRain, WeatherSounds.RainLength),
        WideLoop("rain_medium", -28, WeatherSounds.SteadyRain, WeatherSounds.RainLength),
        WideLoop("rain_heavy", -24, WeatherSounds.HeavyRain, WeatherSounds.RainLength),
        WideLoop("rain_street", -29, WeatherSounds.RainOnStreet, WeatherSounds.RainLength),
        Wide("thunder", 7.5, -19, WeatherSounds.Thunder),
        Wide("fireworks_1", 20, -24, () => FireworkSounds.Show(5)),
        Wide("fireworks_2", 20, -24, () => FireworkSounds.Show(8)),

        // More music.
        Song(() => new GarageMusic()),
        Song(() => new NightLamps()),
        Song(() => new HarbourWalk()),
        Song(() => new RingRoad()),
        Song(() => new CountryLane()),
        Song(() => new BlueCorner()),
        Song(() => new BlockParty()),
        Song(() => new SpotSong("advert", 132, 4, "E C#m7 A B7", "A B7", 271)),
        .. RadioSpot.All.Select(spot => Song(spot.Song))
    ];

    private static SoundRecipe Once(string name, double seconds, double loudness, Func<Sound> make) =>
        Plan(name, Sound.Frames(seconds), loudness, loops: false, 1, () => [make()]);

    private static SoundRecipe Wide(string name, double seconds, double loudness, Func<Sound[]> make) =>
        Plan(name, Sound.Frames(seconds), loudness, loops: false, 2, make);

    private static SoundRecipe Loop(string name, double loudness, Func<Sound> make, int frames = RoadLoop.Length) =>
        Plan(name, frames, loudness, loops: true, 1, () => [make()]);

    private static SoundRecipe WideLoop(string name, double loudness, Func<Sound[]> make, int frames) =>
        Plan(name, frames, loudness, loops: true, 2, make);

    private static SoundRecipe Plan(
        string name, int frames, double loudness, bool loops, int channels, Func<Sound[]> make) => new(
        name,
        [new ClipPlan($"Sounds/{name}", frames, channels, loops)],
        () => [Mastering.Bring([.. make().Select(side => Mastering.Cut(side.Samples, frames))], loudness, loops)]);

    private static SoundRecipe Song(Func<Piece> create)
    {
        var piece = create();
        return new SoundRecipe(
            piece.Name,
            [new ClipPlan($"Music/{piece.Name}", piece.Frames, 2, piece.Loops)],
            () => [create().Render()]);
    }
}
