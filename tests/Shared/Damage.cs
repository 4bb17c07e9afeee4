using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kerbline.Tests;

/// <summary>True files, changed at random: single bytes, whole values, pieces that are gone or stand there twice.</summary>
internal sealed partial class Damage(int seed)
{
    /// <summary>What stands in for a value: each is right in some place and wrong in most.</summary>
    private static readonly string[] values =
    [
        "null", "true", "0", "-1", "2147483648", "-9223372036854775808", "99999999999999999999", "1e999", "NaN", "0.000001", "\"\"", "\"\\ud800\"", "\"-1\"",
        "[]", "{}", "[null]", "[[[[[[[[]]]]]]]]", "<a/>", ";;;", "../../x", $"\"{new string('W', 3000)}\"", "\"<size=900>\"", "\u202E", ""
    ];

    private readonly Random chance = new(seed);

    public byte[] Of(byte[] good) => good.Length == 0 ? good : chance.Next(8) switch
    {
        0 => Bytes(good),
        1 => good[..chance.Next(good.Length)],
        2 => Piece(good, isTwice: false),
        3 => Piece(good, isTwice: true),
        4 => Branches(good),
        _ => Values(good)
    };

    private byte[] Bytes(byte[] good)
    {
        byte[] changed = [.. good];
        for (int left = chance.Next(1, 5); left > 0; left--)
            changed[chance.Next(changed.Length)] = (byte)chance.Next(256);

        return changed;
    }

    private byte[] Piece(byte[] good, bool isTwice)
    {
        int from = chance.Next(good.Length), to = Math.Min(good.Length, from + chance.Next(1, 200));
        return isTwice ? [.. good[..to], .. good[from..]] : [.. good[..from], .. good[to..]];
    }

    /// <summary>Whole objects and lists, where the file has such.</summary>
    private byte[] Branches(byte[] good)
    {
        JsonNode? root = null;
        try
        {
            root = JsonNode.Parse(good);
        }
        catch (JsonException)
        {
            // Something else than JSON.
        }

        JsonNode[] all = root == null ? [] : [.. Below(root)];
        if (all.Length == 0)
            return Values(good);

        var chosen = all[chance.Next(all.Length)];
        JsonNode? other = chance.Next(3) switch { 0 => null, 1 => new JsonArray(null, new JsonObject()), _ => all[chance.Next(all.Length)].DeepClone() };
        if (chosen.Parent is JsonArray list)
            list[list.IndexOf(chosen)] = other;
        else
            chosen.Parent!.AsObject()[chosen.GetPropertyName()] = other;

        return Encoding.UTF8.GetBytes(root!.ToJsonString());
    }

    private static IEnumerable<JsonNode> Below(JsonNode node)
    {
        var own = node switch { JsonArray list => list.OfType<JsonNode>(), JsonObject fields => fields.Select(field => field.Value).OfType<JsonNode>(), _ => [] };
        return own.SelectMany(child => Below(child).Prepend(child));
    }

    /// <summary>Of texts; other files have few of them, and lose bytes instead.</summary>
    private byte[] Values(byte[] good)
    {
        string text = Encoding.UTF8.GetString(good);
        for (int left = chance.Next(1, 4); left > 0; left--)
        {
            var found = Value().Matches(text);
            if (found.Count == 0 || text.Contains('\0'))
                return Bytes(good);

            var place = found[chance.Next(found.Count)];
            text = text[..place.Index] + values[chance.Next(values.Length)] + text[(place.Index + place.Length)..];
        }

        return Encoding.UTF8.GetBytes(text);
    }

    [GeneratedRegex("""(?<=[:,\[]\s*)("(?:[^"\\]|\\.)*"|[-\d.eE+]+|true|false|null)|(?<=>)[^<>]+(?=<)|(?<=,)[^,\n"]+(?=,)""")]
    private static partial Regex Value();
}
