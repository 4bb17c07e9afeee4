using System.Globalization;
using System.Text.Json;

/// <summary>Values of documents about promotion. A number counts the same whether it stands there as a number or as a text.</summary>
internal static class DocumentValues
{
    private const NumberStyles Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>What a wrong document leads to; anything else is a fault of the program.</summary>
    public static bool IsMistake(Exception e) =>
        e is JsonException or InvalidOperationException or FormatException or OverflowException or KeyNotFoundException or IndexOutOfRangeException;

    public static string? Text(this JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString(),
        JsonValueKind.Null => null,
        _ => value.GetRawText()
    };

    /// <summary>Null when it is missing.</summary>
    public static string? Text(this JsonElement value, string key) => value.TryGetProperty(key, out var found) ? found.Text() : null;

    public static string? TextAt(this JsonElement array, int place) => place < array.GetArrayLength() ? array[place].Text() : null;

    /// <summary>Null when it is none.</summary>
    public static int? WholeNumber(this string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    public static float? Number(this string? text) =>
        float.TryParse(text, Decimal, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;

    /// <summary>An error when it is none.</summary>
    public static int NeededWholeNumber(this JsonElement value) => int.Parse(value.Text() ?? "", NumberStyles.Integer, CultureInfo.InvariantCulture);

    public static float NeededNumber(this JsonElement value) => float.Parse(value.Text() ?? "", Decimal, CultureInfo.InvariantCulture);
}
