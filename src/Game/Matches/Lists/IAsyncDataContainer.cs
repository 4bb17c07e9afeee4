namespace OBRIN;

/// <summary>Brings entries of a long list piece by piece.</summary>
public interface IAsyncDataContainer
{
    /// <summary>Answers exactly once.</summary>
    /// <param name="from">First entry, from 0.</param>
    /// <param name="to">Last entry.</param>
    void GetData(int from, int to, GetDataHandler Callback, Action FailCallback);

    /// <summary>Stands for entries that are not there yet; always the same object.</summary>
    object GetDummy();
}

/// <param name="data">The entries that were asked for, in order; there may be fewer.</param>
/// <param name="totalEntriesCount">Of the whole list, now.</param>
public delegate void GetDataHandler(object[] data, int totalEntriesCount);
