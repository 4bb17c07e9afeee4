using Velmorin;
using Velmorin.Audio;

namespace VirovovIror.Weather;

/// <summary>
/// Rain as it is heard: on the roof in three strengths that fade into each other, on the street when the player looks from outside, and
/// under the tyres on a wet road.
/// </summary>
internal sealed class RainSounds
{
    private const string street = "rain_street", tyres = "roll_wet";

    /// <summary>Share of the roof's drumming that is left outside, and of the street inside.</summary>
    private const float roofOutside = 0.35f, streetInside = 0.12f;

    /// <summary>m/s at which wet tyres are loudest.</summary>
    private const float fullSpeed = 17;

    private static readonly string[] roofKeys = ["rain_light", "rain_medium", "rain_heavy"];

    private readonly ICoreAudioSource?[] sources = new ICoreAudioSource?[roofKeys.Length + 2];

    /// <summary>0 outside, 1 inside; a change of view is no click.</summary>
    private float inside;

    public void Fetch()
    {
        for (int i = 0; i < sources.Length; i++)
        {
            sources[i] = Core.Audio?.GetAudioSource(i < roofKeys.Length ? roofKeys[i] : i == roofKeys.Length ? street : tyres);
            if (sources[i] is { } source)
                (source.Loop, source.Volume) = (true, 0);
        }
    }

    public void Release()
    {
        for (int i = 0; i < sources.Length; i++)
            Core.Audio?.DeleteCoreAudioSource(ref sources[i]);
    }

    public void Stop()
    {
        for (int i = 0; i < sources.Length; i++)
            SetVolume(i, 0);
    }

    /// <param name="power">Of the storm, 0 to 1.</param>
    /// <param name="wetness">Of the road, 0 to 1.</param>
    /// <param name="speed">Of the player's vehicle, m/s.</param>
    public void Update(float power, float wetness, float speed, bool isInside)
    {
        inside = Maths.MoveTowards(inside, isInside ? 1 : 0, Clock.RealDelta * 4);
        float roof = Maths.Lerp(roofOutside, 1, inside);
        for (int i = 0; i < roofKeys.Length; i++)
            SetVolume(i, Strength(i, power) * roof);

        SetVolume(roofKeys.Length, MathF.Sqrt(power) * Maths.Lerp(1, streetInside, inside));
        float rolling = Math.Clamp(speed * Clock.Scale / fullSpeed, 0, 1);
        SetVolume(roofKeys.Length + 1, wetness < 0.05f ? 0 : MathF.Round(wetness * rolling * Maths.Lerp(1, 0.5f, inside), 2));
    }

    /// <summary>Each of the three rises and falls in its own band of the storm's power; bands overlap a little.</summary>
    internal static float Strength(int band, float power)
    {
        float width = 1f / roofKeys.Length;
        float place = Maths.Share(width * band, width * (band + 1) + width / 3, power);
        return Math.Clamp(2 * MathF.Sin(MathF.PI * place), 0, 1);
    }

    private void SetVolume(int index, float volume)
    {
        if (sources[index] is not { } source)
            return;

        if (source.Volume != volume)
            source.Volume = volume;
        if (volume > 0 && !source.IsPlaying)
            source.Play();
        else if (volume == 0 && source.IsPlaying)
            source.Stop();
    }
}
