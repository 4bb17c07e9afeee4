namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// A smooth curve through listed points. It never swings beyond them, so that body lines stay calm; outside of the list it keeps
/// the value of the nearest end.
/// </summary>
internal sealed class Profile
{
    private readonly float[] places, values, slopes;

    /// <param name="pairs">Place and value of each point; places rise or fall.</param>
    public Profile(params ReadOnlySpan<double> pairs)
    {
        int count = pairs.Length / 2;
        places = new float[count];
        values = new float[count];
        slopes = new float[count];
        bool falls = count > 1 && pairs[0] > pairs[2];
        for (int i = 0; i < count; i++)
        {
            int source = 2 * (falls ? count - 1 - i : i);
            (places[i], values[i]) = ((float)pairs[source], (float)pairs[source + 1]);
        }

        for (int i = 0; i < count && count > 1; i++)
        {
            float before = i > 0 ? Rise(i - 1) : Rise(0), after = i + 1 < count ? Rise(i) : before;
            // The harmonic mean keeps the curve between its neighbours; at a turn it is level.
            slopes[i] = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }

        float Rise(int i) => (values[i + 1] - values[i]) / (places[i + 1] - places[i]);
    }

    public float this[float place]
    {
        get
        {
            if (place <= places[0]) return values[0];
            if (place >= places[^1]) return values[^1];
            int i = 0;
            while (place > places[i + 1]) i++;
            float length = places[i + 1] - places[i], s = (place - places[i]) / length, rest = 1 - s;
            return values[i] * rest * rest * (1 + 2 * s) + values[i + 1] * s * s * (3 - 2 * s) +
                length * s * rest * (slopes[i] * rest - slopes[i + 1] * s);
        }
    }
}
