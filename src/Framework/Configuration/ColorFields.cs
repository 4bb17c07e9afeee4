using System.Globalization;
using Velmorin.Data;

namespace Velmorin.Serialization.Json;

/// <summary>A colour in the configuration: r, g, b and a, from 0 to 1; without a it is solid.</summary>
internal static class ColorFields
{
    private static readonly string[] keys = ["r", "g", "b", "a"];

    public static Color Read(Container container)
    {
        float[] values = [0, 0, 0, 1];
        for (int i = 0; i < keys.Length; i++)
        {
            if (container.Properties.ContainsKey(keys[i]))
                values[i] = (float)JsonDeserializer.GetValue(typeof(float), container, keys[i])!;
        }

        return new Color(values[0], values[1], values[2], values[3]);
    }

    public static void Write(Container container, Color color)
    {
        float[] values = [color.R, color.G, color.B, color.A];
        for (int i = 0; i < keys.Length; i++)
            container.AddProperty(keys[i], values[i].ToString(CultureInfo.InvariantCulture));
    }
}
