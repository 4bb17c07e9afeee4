using DataManagement;
using DataManagement.Binary;
using Velmorin.Data.Preferences;
using Velmorin.Data.Save;

namespace Velmorin.DataLegacy.Save;

/// <summary>The stored text is the binary form of the values in Base64.</summary>
internal sealed class SaveLoadDirectFormatter : ISaveLoadFormatter
{
    /// <summary>
    /// A value that cannot be written is left out with an error line; it must not keep the others from being saved.
    /// </summary>
    public void SetData(Dictionary<string, Pref> preferences, ISaveLoadProvider provider)
    {
        byte[] bytes;
        try
        {
            bytes = ObjectWriter.Write(preferences);
        }
        catch (StoredDataException)
        {
            bytes = ObjectWriter.Write(preferences.Where(CanBeWritten).ToDictionary());
        }

        provider.SetData(Convert.ToBase64String(bytes));
    }

    public Dictionary<string, Pref>? GetData(string text)
    {
        try
        {
            return ObjectReader.Read(Convert.FromBase64String(text), skipUnknown: true) as Dictionary<string, Pref>;
        }
        catch (Exception e) when (e is StoredDataException or FormatException)
        {
            Log.ErrorFormat("Saved values cannot be read: {0}", e.Message);
            return null;
        }
    }

    private static bool CanBeWritten(KeyValuePair<string, Pref> entry)
    {
        try
        {
            ObjectWriter.Write(entry.Value);
            return true;
        }
        catch (StoredDataException e)
        {
            Log.ErrorFormat("The value '{0}' is not saved: {1}", entry.Key, e.Message);
            return false;
        }
    }
}
