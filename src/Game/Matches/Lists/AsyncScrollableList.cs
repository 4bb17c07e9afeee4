using Velmorin.UI;

namespace OBRIN;

/// <summary>A list of any length that fetches only what the player looks at.</summary>
public class AsyncScrollableList : ScrollableList
{
    /// <summary>At least so many entries are asked for at once.</summary>
    public int chunkSize;

    /// <summary>Seconds between two looks.</summary>
    public float refreshPeriod = 0.5f;

    public event Action? DataDownloadFailed;

    /// <summary>Begins with entries that are there already.</summary>
    /// <param name="initialIndex">Of the first of them.</param>
    public void SetValue(IAsyncDataContainer dataContainer, object[] initialEntries, int initialIndex, int totalEntriesCount) =>
        throw new NotImplementedException();

    public void SetValue(IAsyncDataContainer dataContainer) => throw new NotImplementedException();
}
