namespace Kerbline.Engine.Drawing;

/// <summary>A few named values. Small, so it is searched from the front.</summary>
public sealed class ValueSet
{
    [Copied]
    private readonly List<KeyValuePair<int, Vector4>> values = [];

    public bool IsEmpty => values.Count == 0;

    public Vector4? Get(ValueName name)
    {
        foreach (var value in values)
        {
            if (value.Key == name.Id)
                return value.Value;
        }

        return null;
    }

    public void Set(ValueName name, float value) => Set(name, new Vector4(value));

    public void Set(ValueName name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(ValueName name, Vector4 value)
    {
        var entry = KeyValuePair.Create(name.Id, value);
        for (int i = 0; i < values.Count; i++)
        {
            if (values[i].Key != name.Id)
                continue;

            values[i] = entry;
            return;
        }

        values.Add(entry);
    }

    public ValueSet Copy()
    {
        var copy = new ValueSet();
        copy.values.AddRange(values);
        return copy;
    }
}
