using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;

namespace VirovovIror.Vehicles;

/// <summary>Blows and scratches on the body. Light things make their own noise.</summary>
internal sealed class ImpactSound
{
    /// <summary>Kilograms; what is lighter does not dent a car.</summary>
    private const float lightThing = 30;

    // Strength of a blow, 0 to 1, from which the louder sounds are heard.
    private const float middleBlow = 0.5f;
    private const float hardBlow = 0.9f;

    private readonly SoundController sounds;
    private readonly int wheelLayer = Layers.Number(LayerNames.Wheel);
    private readonly Speaker? high;
    private readonly Speaker? middle;
    private readonly Speaker? low;
    private readonly Speaker? scrape;

    public ImpactSound(SoundController sounds)
    {
        this.sounds = sounds;
        high = sounds.Make(sounds.crashHiSpeed, Vector3.Zero);
        middle = sounds.Make(sounds.crashMiddle, Vector3.Zero);
        low = sounds.Make(sounds.crashLowSpeed, Vector3.Zero);
        scrape = sounds.Make(sounds.scrapeNoise, Vector3.Zero, loop: true);
    }

    /// <summary>A rim scrapes already.</summary>
    public bool IsRimScraping { get; set; }

    public void Begin(in Contact contact)
    {
        if (!Counts(contact))
            return;

        float speed = contact.RelativeVelocity.Length();
        float blow = Math.Clamp(speed * 0.1f, 0, 1) * Math.Clamp(Directness(contact) + 0.3f, 0, 1);
        if (blow > hardBlow)
            Play(high, blow * sounds.crashHighVolume);

        Play(blow > middleBlow ? middle ?? low : low, Math.Clamp(blow * sounds.crashLowVolume, 0.3f, 1));
        Scrape(contact, 1);
    }

    public void Last(in Contact contact)
    {
        if (Counts(contact))
            Scrape(contact, 10);
    }

    public void End()
    {
        if (!IsRimScraping)
            scrape?.Stop();
    }

    public void Clear()
    {
        high?.Stop();
        middle?.Stop();
        low?.Stop();
        scrape?.Stop();
    }

    private static void Play(Speaker? speaker, float volume)
    {
        if (speaker is null or { IsPlaying: true })
            return;

        speaker.Volume = Math.Clamp(volume, 0, 1) * SoundController.Loudness;
        speaker.Play();
    }

    /// <summary>1 for a blow straight into it, 0 for one that only brushes.</summary>
    private static float Directness(in Contact contact) =>
        MathF.Abs(Vector3.Dot(Maths.Normalized(contact.RelativeVelocity), contact.Points[0].Normal));

    private bool Counts(in Contact contact) => !contact.Points.IsEmpty
        && contact.Own.Object.Layer != wheelLayer
        && contact.OtherBody is not { IsKinematic: false, Mass: < lightThing };

    private void Scrape(in Contact contact, float divisor)
    {
        float speed = contact.RelativeVelocity.Length();
        float volume = Math.Clamp(speed / divisor * (1 - Directness(contact)) * sounds.scrapeNoiseVolume, 0, 1);
        if (scrape == null)
            return;

        scrape.Volume = volume * SoundController.Loudness;
        if (volume > 0.01f && !scrape.IsPlaying)
            scrape.Play();
    }
}
