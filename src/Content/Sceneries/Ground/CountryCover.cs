using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>What grows on open land: fields in large pieces, meadows beside roads and on slopes, sand at the water.</summary>
internal static class CountryCover
{
    private const float FieldWidth = 96, FieldLength = 144, Verge = 22;

    private static readonly Cover[] crops = [Cover.Meadow, Cover.Field, Cover.Clover, Cover.Stubble, Cover.Meadow, Cover.Clover,
        Cover.Soil];

    public static Cover At(Vector2 place, Terrain terrain, CityPlan plan)
    {
        float height = terrain.HeightAt(place);
        if (plan.Season.IsWinter)
        {
            const float reach = 9, steep = 0.62f, uneven = 0.6f; // rock breaks through in splinters, not in whole slopes
            float east = terrain.HeightAt(place + new Vector2(reach, 0)) - terrain.HeightAt(place - new Vector2(reach, 0)),
                north = terrain.HeightAt(place + new Vector2(0, reach)) - terrain.HeightAt(place - new Vector2(0, reach));
            return MathF.Sqrt(east * east + north * north) / (2 * reach) > steep + uneven * Landscape.Noise(place / 8, plan.Seed + 4) ? Cover.Rock : Cover.Snow;
        }
        if (height < Landscape.WaterLevel + 0.7f && terrain.HasLake)
            return Cover.Sand;
        if (terrain.FromRoad(place) < Verge || Woods.Share(place, plan.Seed) > 0.45f)
            return Cover.Meadow;

        // Rows of fields are shifted against each other.
        int row = (int)MathF.Floor(place.Y / FieldLength);
        float shifted = place.X + row * 37;
        float dice = Landscape.Noise(new Vector2(MathF.Floor(shifted / FieldWidth), row), plan.Seed + 9);
        return crops[(int)(dice * crops.Length) % crops.Length];
    }
}
