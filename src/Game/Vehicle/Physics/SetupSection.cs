using System.Globalization;

namespace VirovovIror.Vehicles;

/// <summary>
/// One section of a set-up text on its way into the fields of a vehicle, or back. Each value is named once for both ways. A
/// missing value leaves its field as it is; a wrong one, too, and is noted.
/// </summary>
internal sealed class SetupSection(SetupText text, string name, bool saves, List<string> problems)
{
    public bool Saves => saves;

    public void Number(string key, ref float value)
    {
        if (saves)
            Save(key, value.ToString(CultureInfo.InvariantCulture));
        else if (Load(key) is { Length: > 0 } found && Check(key, found, SetupText.TryRead(found, out float number)))
            value = number;
    }

    public void Whole(string key, ref int value)
    {
        float number = value;
        Number(key, ref number);
        value = (int)number;
    }

    public void Flag(string key, ref bool value)
    {
        if (saves)
            Save(key, value ? "True" : "False");
        else if (Load(key) is { Length: > 0 } found && Check(key, found, bool.TryParse(found, out bool flag)))
            value = flag;
    }

    public void Vector(string key, ref Vector3 value)
    {
        if (saves)
            Save(key, string.Create(CultureInfo.InvariantCulture, $"({value.X},{value.Y},{value.Z})"));
        else if (Load(key) is { Length: > 0 } found && Check(key, found, SetupText.TryRead(found, out Vector3 vector)))
            value = vector;
    }

    /// <param name="key">Of the line.</param>
    /// <param name="value">To exchange.</param>
    /// <param name="tellUnknown">Called with an unknown word, which is not noted then.</param>
    public void Word<T>(string key, ref T value, Action<string>? tellUnknown = null) where T : struct, Enum
    {
        if (saves)
            Save(key, value.ToString());
        else if (Load(key) is { Length: > 0 } found)
        {
            bool isKnown = Enum.TryParse(found, out T word) && Enum.IsDefined(word);
            if (!isKnown && tellUnknown != null)
                tellUnknown(found);
            else if (Check(key, found, isKnown))
                value = word;
        }
    }

    private string Load(string key) => text.Load(key, name);

    private void Save(string key, string value) => text.Save(key, value, name);

    private bool Check(string key, string found, bool isGood)
    {
        if (!isGood)
            problems.Add($"[{name}] {key}={found}");

        return isGood;
    }
}
