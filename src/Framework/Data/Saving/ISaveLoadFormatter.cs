using Velmorin.Data.Preferences;
using Velmorin.Data.Save;

namespace Velmorin.DataLegacy.Save;

/// <summary>Turns values into the text that a provider keeps.</summary>
public interface ISaveLoadFormatter
{
    void SetData(Dictionary<string, Pref> preferences, ISaveLoadProvider provider);

    /// <summary>Null when the text is unreadable. A value whose class is unknown by now comes without property.</summary>
    Dictionary<string, Pref>? GetData(string text);
}
