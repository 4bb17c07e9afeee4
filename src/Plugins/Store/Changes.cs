using Velmorin;

namespace TarvoStore;

/// <summary>
/// Holds changes of goods and coins together: they reach the disk all at once or not at all, and nobody is told before they are
/// complete. So it does not matter when the program dies, nor what a listener does.
/// </summary>
/// <param name="save">Saves the store's values.</param>
internal sealed class Changes(Action save)
{
    private readonly Semaphore transactionPending = new();
    private List<Action> news = [];

    /// <summary>Groups may lie in each other; the outermost one counts.</summary>
    public void Group(Action change)
    {
        transactionPending.Raise();
        try
        {
            if (transactionPending.Value > 1)
            {
                change();
                return;
            }

            Prefs.SaveTogether(() =>
            {
                change();
                save();
            });
        }
        finally
        {
            transactionPending.Release();
        }

        TellNews();
    }

    /// <summary>Comes after saving, in the order of asking; at once when nothing is being changed.</summary>
    public void Tell(Action message)
    {
        if (transactionPending.IsLocked)
            news.Add(message);
        else
            message();
    }

    /// <summary>Listeners may change goods and coins again: that is a group of its own.</summary>
    private void TellNews()
    {
        var messages = news;
        news = [];
        messages.ForEach(message => message());
    }
}
