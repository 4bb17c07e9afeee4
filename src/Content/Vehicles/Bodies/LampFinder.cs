using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Reads the places of the lamps off the right half of a finished body.</summary>
internal static class LampFinder
{
    /// <summary>Weaker parts only shimmer.</summary>
    private const float Weakest = 0.3f;

    public static void Find(Bodywork body, List<LampPlace> lamps)
    {
        var lit = body.Facets.Where(facet => facet.Finish.Glow >= Weakest && facet.Finish.Channel >= GlowChannel.Own1);
        foreach (var group in lit.GroupBy(facet => (facet.Finish.Channel, Front: facet.Middle.Z > 0)).OrderBy(group => group.Key))
        {
            float area = 0;
            Vector3 sum = Vector3.Zero, min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var facet in group)
            {
                float part = facet.Cross.Length();
                area += part;
                sum += facet.Middle * part;
                min = Vector3.Min(min, facet.Middle);
                max = Vector3.Max(max, facet.Middle);
            }

            var (channel, front) = group.Key;
            var place = sum / area;
            var direction = new Vector3(0, 0, front ? 1 : -1);
            place.Z = front ? max.Z + 0.02f : min.Z - 0.02f;
            var color = ColorOf(channel);
            float size = channel == VehicleLamps.Head ? 0.6f : channel == VehicleLamps.Tail ? 0.45f : 0.5f;
            var left = channel == VehicleLamps.Right ? VehicleLamps.Left : channel;
            lamps.Add(new(left, place with { X = -place.X }, direction, color, size));
            lamps.Add(new(channel, place, direction, color, size));
        }
    }

    public static Color ColorOf(GlowChannel channel) => channel switch
    {
        VehicleLamps.Head => new(1, 0.97f, 0.90f),
        VehicleLamps.Reverse => new(0.9f, 0.92f, 0.95f),
        VehicleLamps.Left or VehicleLamps.Right => new(1, 0.55f, 0.08f),
        _ => new(1, 0.10f, 0.07f)
    };
}
