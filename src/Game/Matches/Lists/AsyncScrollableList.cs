namespace OBRIN;

/// <summary>A list of any length that fetches only what the player looks at.</summary>
public class AsyncScrollableList : ScrollableList
{
    private const float firstPause = 1; // seconds
    private const float still = 0.2f; // elements a second; what flies past is not fetched

    private readonly List<object> loaded = [];
    private object dummy = new();
    private IAsyncDataContainer? dataContainer;
    private FrameTask? refresh;
    private bool downloading;

    /// <summary>Rises with each new source, so that late answers of an older one are known.</summary>
    private int version;

    /// <summary>Nothing has come for this place: it is not asked for again until the player has scrolled.</summary>
    private int emptyAt = -1;

    /// <summary>At least so many entries are asked for at once.</summary>
    public int chunkSize;

    /// <summary>Seconds between two looks.</summary>
    public float refreshPeriod = 0.5f;

    public event Action? DataDownloadFailed;

    /// <summary>Begins with entries that are there already.</summary>
    /// <param name="initialIndex">Of the first of them.</param>
    public void SetValue(IAsyncDataContainer dataContainer, object[] initialEntries, int initialIndex, int totalEntriesCount)
    {
        Begin(dataContainer);
        dummy = dataContainer.GetDummy();
        Prepopulate(totalEntriesCount);
        OnDataDownloaded(initialEntries, initialIndex, totalEntriesCount);
    }

    public void SetValue(IAsyncDataContainer dataContainer)
    {
        Begin(dataContainer);
        Download(0, Math.Max(elementsCount, chunkSize), (data, total) => SetValue(dataContainer, data, 0, total));
    }

    public override void Clear()
    {
        refresh?.Stop();
        (dataContainer, downloading, emptyAt) = (null, false, -1);
        version++;
        loaded.Clear();
        base.Clear();
    }

    public bool NeedsToRefresh(int entryIndex) => GetEntryAtIndex(entryIndex) == dummy;

    /// <summary>Does nothing while an answer is on its way.</summary>
    public void DowloadData(int from, int to)
    {
        if (!downloading)
            Download(from, to, (data, total) => OnDataDownloaded(data, from, total));
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        if (on && dataContainer != null)
            StartRefresh();
    }

    /// <summary>Until the source has answered, the entries of the former one stay. It also fetches those that were still missing.</summary>
    private void Begin(IAsyncDataContainer source)
    {
        version++;
        (dataContainer, downloading, emptyAt) = (source, false, -1);
    }

    private void Prepopulate(int totalEntriesCount)
    {
        loaded.Clear();
        loaded.AddRange(Enumerable.Repeat(dummy, totalEntriesCount));
        SetValue(loaded);
        StartRefresh();
    }

    private void Download(int from, int to, GetDataHandler take)
    {
        downloading = true;
        int asked = version;
        dataContainer!.GetData(
            from, to,
            (data, total) =>
            {
                if (asked == version)
                    take(data, total);
            },
            () =>
            {
                if (asked != version)
                    return;

                downloading = false;
                DataDownloadFailed?.Invoke();
            });
    }

    private void OnDataDownloaded(object[] data, int index, int total)
    {
        downloading = false;
        emptyAt = data.Length == 0 ? index : -1;
        if (loaded.Count > total)
            loaded.RemoveRange(total, loaded.Count - total);
        else
            loaded.AddRange(Enumerable.Repeat(dummy, total - loaded.Count));

        SetContentSize();
        for (int i = 0; i < data.Length && index + i < loaded.Count; i++)
            loaded[index + i] = data[i];

        RefreshElements();
    }

    private void StartRefresh()
    {
        refresh?.Stop();
        if (IsWorking)
            refresh = RunTask(Refresh());
    }

    private IEnumerator<Wait> Refresh()
    {
        yield return Wait.RealSeconds(firstPause);
        while (true)
        {
            if (!downloading && loaded.Count > 0 && Math.Abs(velocity) < still * singleElementSize)
                FetchWhatIsSeen();

            yield return Wait.RealSeconds(refreshPeriod);
        }
    }

    private void FetchWhatIsSeen()
    {
        int first = -1;
        for (int i = 0; i < elementsCount && first < 0; i++)
        {
            if (NeedsToRefresh(GetEntryIndexForElement(i)))
                first = GetEntryIndexForElement(i);
        }

        if (first < 0 || first == emptyAt)
            return;

        // Up to the next entry that is there already, or to the last one.
        int span = Math.Max(chunkSize, elementsCount);
        int known = Enumerable.Range(first, span).FirstOrDefault(index => !NeedsToRefresh(index), -1);
        if (known < 0)
            DowloadData(first, first + span);
        else
            DowloadData(Math.Max(known - span - 1, 0), known - 1);
    }
}
