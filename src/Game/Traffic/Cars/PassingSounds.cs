using Kerbline.Engine.Sound;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>What is heard of the traffic: a few voices go with the cars nearest to the player.</summary>
public class PassingSounds : Behaviour
{
    public SoundClip? engine;
    public SoundClip? tyres;
    public int voices = 4;

    /// <summary>Metres from the player at which a car begins to be heard.</summary>
    public float reach = 55;

    /// <summary>m/s at which a car is loudest.</summary>
    private const float fast = 14;

    /// <summary>Seconds between two looks for nearer cars, and in which a voice comes or goes.</summary>
    private const float lookTime = 0.25f, fadeTime = 0.4f;

    private readonly List<Voice> all = [];
    private float untilLook;

    protected override void Started()
    {
        for (int i = 0; i < voices; i++)
        {
            var place = new SceneObject("Passing car", Transform);
            all.Add(new Voice(place.Transform, Make(place, engine), Make(place, tyres)));
        }
    }

    protected override void LateFrame()
    {
        if (TrafficManager.Instance is not { } traffic)
            return;

        var now = TrafficMoment.Now;
        untilLook -= Clock.RealDelta;
        if (untilLook <= 0)
        {
            untilLook = lookTime;
            Look(traffic.activeTrafficCars, now.PlayerPlace);
        }

        float loudness = now.Runs ? SoundController.Loudness : 0;
        foreach (var voice in all)
            voice.Follow(loudness);
    }

    private static Speaker Make(SceneObject place, SoundClip? clip) => place.Add<Speaker>(speaker =>
    {
        (speaker.Clip, speaker.Loop, speaker.Volume) = (clip, true, 0);
        (speaker.Placed, speaker.NearDistance, speaker.Doppler, speaker.Priority) = (1, 5, 1, 200);
    });

    /// <summary>Voices that have fallen silent go to the nearest cars that have none.</summary>
    private void Look(List<TrafficCarBehaviour> cars, Vector3 ears)
    {
        float limit = DistanceOfLast(cars, ears);
        foreach (var voice in all)
            voice.Leaves = voice.Car is not { Initialized: true } car || Vector3.DistanceSquared(car.CarPosition, ears) > limit;

        foreach (var car in cars)
        {
            if (Vector3.DistanceSquared(car.CarPosition, ears) > limit || IsHeard(car))
                continue;

            foreach (var voice in all)
            {
                if (voice.IsFree)
                {
                    (voice.Car, voice.Leaves) = (car, false);
                    break;
                }
            }
        }
    }

    /// <summary>Squared metres within which there are no more cars than voices.</summary>
    private float DistanceOfLast(List<TrafficCarBehaviour> cars, Vector3 ears)
    {
        float limit = 0;
        for (int i = 0; i < all.Count; i++)
        {
            float next = reach * reach;
            foreach (var car in cars)
            {
                float distance = Vector3.DistanceSquared(car.CarPosition, ears);
                if (distance > limit && distance < next)
                    next = distance;
            }

            limit = next;
        }

        return limit;
    }

    private bool IsHeard(TrafficCarBehaviour car)
    {
        foreach (var voice in all)
        {
            if (voice.Car == car)
                return true;
        }

        return false;
    }

    private sealed class Voice(Transform place, Speaker engine, Speaker tyres)
    {
        private float gain;

        public TrafficCarBehaviour? Car { get; set; }

        public bool Leaves { get; set; } = true;

        public bool IsFree => Leaves && gain == 0;

        public void Follow(float loudness)
        {
            gain = Maths.MoveTowards(gain, Leaves ? 0 : 1, Clock.RealDelta / fadeTime);
            if (gain == 0 || Car.Alive() is not { } car)
            {
                Sound(engine, 0, 1);
                Sound(tyres, 0, 1);
                return;
            }

            place.Position = car.CarPosition;
            float share = MathF.Min(car.CurrentVelocity / fast, 1);
            Sound(engine, (0.25f + 0.35f * share) * gain * loudness, (0.72f + 0.4f * share) * Clock.Scale); // from idling to a calm drive in a high gear
            Sound(tyres, 0.6f * share * gain * loudness, (0.85f + 0.3f * share) * Clock.Scale);
        }

        private static void Sound(Speaker speaker, float volume, float pitch)
        {
            (speaker.Volume, speaker.Pitch) = (volume, pitch);
            if (volume > 0 && !speaker.IsPlaying)
                speaker.Play();
            else if (volume == 0 && speaker.IsPlaying)
                speaker.Stop();
        }
    }
}
