namespace Kerbline.Service;

/// <summary>Tells which paths belong to a road, and reads the values in them.</summary>
internal sealed class RoadPattern(string method, string pattern)
{
    private readonly string[] parts = pattern.Split('/');

    /// <summary>The call with the values of its path among its fields; null: it goes elsewhere.</summary>
    public Call? Match(Call call)
    {
        if (call.Method != method)
            return null;

        if (!pattern.Contains('{'))
            return call.Path == pattern ? call : null;

        var steps = call.Path.Split('/');
        var fields = new Dictionary<string, string>(call.Fields);
        for (int i = 0; i < parts.Length; i++)
        {
            if (i >= steps.Length)
                return null;

            if (parts[i].EndsWith("*}", StringComparison.Ordinal))
            {
                fields[parts[i][1..^2]] = string.Join('/', steps[i..]);
                return call with { Fields = fields };
            }

            if (parts[i].StartsWith('{'))
                fields[parts[i][1..^1]] = steps[i];
            else if (parts[i] != steps[i])
                return null;
        }

        return steps.Length == parts.Length ? call with { Fields = fields } : null;
    }
}
