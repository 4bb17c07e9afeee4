using System.Globalization;
using System.Text;

namespace Velmorin.Data.Save.Providers;

/// <summary>
/// Base of places that keep short texts by key: cuts the long text into numbered pieces with an empty one at the end.
/// </summary>
public abstract class KeyValueProviderBase : ISaveLoadProvider
{
    /// <summary>Characters of one piece.</summary>
    public const int MaxStringLength = 262139;

    public abstract event Action? DataUpdated;

    /// <summary>Key of a piece; {0} stands for its number.</summary>
    protected abstract string KeyFormat { get; }

    public abstract bool IsAvailable();

    public abstract void DeleteAll();

    public abstract void Save();

    public void SetData(string dataValue)
    {
        int count = 0;
        for (int start = 0; start < dataValue.Length; start += MaxStringLength, count++)
            SetDataChunk(Key(count), dataValue.Substring(start, Math.Min(MaxStringLength, dataValue.Length - start)));

        SetDataChunk(Key(count), "");

        // Pieces of a longer text from before: nobody reads them, but a full disk would stay full.
        for (count++; GetDataChunk(Key(count)) != ""; count++)
            SetDataChunk(Key(count), "");
    }

    /// <summary>Changes nothing, also when a piece is missing: whether the text makes sense is for its reader to say.</summary>
    public string GetData()
    {
        var text = new StringBuilder();
        for (int i = 0; GetDataChunk(Key(i)) is { Length: > 0 } chunk; i++)
            text.Append(chunk);

        return text.ToString();
    }

    protected abstract void SetDataChunk(string key, string dataChunk);

    protected abstract string GetDataChunk(string key);

    private string Key(int number) => string.Format(CultureInfo.InvariantCulture, KeyFormat, number);
}
