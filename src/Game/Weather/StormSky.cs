using Kerbline.Engine.Drawing;

namespace VirovovIror.Weather;

/// <summary>
/// Light, clouds and wet roads of a storm. Clouds first take the sun away; only under a closed sky roads get wet, and they have dried
/// before it opens again. So there are never shadows and puddles at once, which would cost each frame the price of both.
/// </summary>
/// <param name="shown">What the scene shows; written to.</param>
/// <param name="storm">In full rain.</param>
public sealed class StormSky(Surroundings shown, Surroundings storm)
{
    /// <summary>Seconds from a clear sky to a full storm, and from the last drop back to the sun.</summary>
    private const float closing = 16, opening = 70;

    /// <summary>The least that counts as wet: the look of wet ground is there, but nobody sees it.</summary>
    private const float trace = 0.001f;

    /// <summary>Metres round the driver's eyes that his roof keeps dry.</summary>
    private const float roof = 2;

    private readonly Surroundings fair = shown with { };
    private readonly Surroundings closed = Close(shown, storm);

    /// <summary>How far it has closed: 0 clear, 0.5 closed but dry, 1 storm.</summary>
    public float Share
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Mix();
        }
    } = -1;

    /// <summary>Of the roads, 0 to 1.</summary>
    public float Wetness => shown.Wetness;

    /// <summary>Makes the graphics card ready for the storm, so that the game does not stumble when it comes.</summary>
    public void Prepare() => storm.Prepare();

    /// <summary>At once.</summary>
    /// <param name="clouds">See <see cref="Share"/>.</param>
    public void Show(float clouds)
    {
        Share = clouds;
        shown.Rain = 0;
    }

    /// <summary>At once the first time, then as fast as weather changes.</summary>
    /// <param name="clouds">Where it goes.</param>
    /// <param name="rain">Strength of the rain, 0 to 1.</param>
    /// <param name="seconds">That have passed.</param>
    /// <param name="isInside">The player looks from under a roof.</param>
    public void Follow(float clouds, float rain, float seconds, bool isInside)
    {
        Share = Share < 0 ? clouds : Maths.MoveTowards(Share, clouds, seconds / (clouds > Share ? closing : opening));
        shown.Rain = rain;
        shown.Shelter = isInside ? roof : 0;
    }

    private void Mix()
    {
        var (rain, shelter) = (shown.Rain, shown.Shelter); // they are not the sky's
        if (Share < 0.5f)
        {
            shown.Mix(fair, closed, Share * 2);
            shown.SunCastsShadows = fair.SunCastsShadows;
        }
        else
        {
            shown.Mix(closed, storm, Share * 2 - 1);
            shown.SunCastsShadows = storm.SunCastsShadows;
            shown.Wetness = Math.Max(shown.Wetness, trace);
        }

        (shown.Rain, shown.Shelter) = (rain, shelter);
    }

    /// <summary>Half way: the sun is just gone, so that nobody sees when its shadows are no longer drawn.</summary>
    private static Surroundings Close(Surroundings fair, Surroundings storm)
    {
        var half = new Surroundings();
        half.Mix(fair, storm, 0.5f);
        if (!fair.SunCastsShadows)
            return half;

        (half.Sun, half.SunGlow, half.Wetness) = (new Color(0, 0, 0), new Color(0, 0, 0), fair.Wetness);
        return half;
    }
}
