using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Levels;

/// <summary>Places of a scenery by the names of its plan, for missions that lead through it.</summary>
internal sealed class Town(string scenery)
{
    private readonly City city = SceneryCatalogue.City(scenery)
        ?? throw new ArgumentException($"There is no scenery \"{scenery}\".");

    /// <summary>A named place.</summary>
    public Place At(string spot) => city.Spots[spot];

    /// <summary>A place on a lane, looking the way of the traffic.</summary>
    /// <param name="lane">Such as "r12.F0": road 12, forwards, beside the kerb.</param>
    /// <param name="share">Of its length.</param>
    public Place On(string lane, float share)
    {
        int index = city.Streets.Lanes.Find(lane);
        if (index < 0)
            throw new ArgumentException($"There is no lane \"{lane}\" in {scenery}.");

        var (at, yaw) = city.Streets.Lanes.Along(index, share);
        return new Place(at.X, at.Z, yaw, at.Y);
    }

    /// <summary>The entry of a car park, looking in.</summary>
    public Place Into(string lot) => In(lot, right: 0, inwards: 3);

    /// <summary>A place in a car park or behind it, looking away from its entry.</summary>
    /// <param name="lot">Its name.</param>
    /// <param name="right">Metres to the right of a driver who comes in.</param>
    /// <param name="inwards">Metres from its front edge.</param>
    public Place In(string lot, float right, float inwards)
    {
        var place = city.Lots.First(item => item.Name == lot);
        var at = place.At(new Vector2(right, inwards));
        return new Place(at.X, at.Y, Bearings.Of(place.Inwards), place.HeightAt(inwards));
    }

    /// <summary>The same place, looking out.</summary>
    public Place OutOf(string lot)
    {
        var entry = Into(lot);
        return entry with { Yaw = Bearings.Wrap(entry.Yaw + 180) };
    }
}
