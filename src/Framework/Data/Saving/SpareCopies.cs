namespace Velmorin.DataLegacy.Save;

/// <summary>
/// Files beside the saved values of one place: the last text that was read without fault, and every text that could not be read.
/// </summary>
internal sealed class SpareCopies(string name)
{
    private readonly string goodFile = $"Saves/{name}.good.txt";
    private string? unreadable;

    /// <summary>Empty when there is none.</summary>
    public string LastGood => Files.ReadText(goodFile) ?? "";

    /// <summary>On a worker: the start does not wait for it.</summary>
    public void KeepGood(string text)
    {
        if (text != LastGood)
            Files.WriteLater(goodFile, System.Text.Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Tries at once to keep the text; see <see cref="IsUnreadableSafe"/>.</summary>
    public void KeepUnreadable(string text)
    {
        unreadable = text;
        IsUnreadableSafe();
    }

    /// <summary>False while an unreadable text lies nowhere else: then nothing may be written over it.</summary>
    public bool IsUnreadableSafe()
    {
        if (unreadable == null)
            return true;

        string file = $"Saves/{name}.unreadable-{Clock.Wall.GetUtcNow():yyyyMMdd-HHmmss-fff}.txt";
        try
        {
            Files.WriteText(file, unreadable);
        }
        catch (IOException e)
        {
            Log.ErrorFormat("The unreadable save of '{0}' cannot be kept yet, so nothing is saved: {1}", name, e.Message);
            return false;
        }

        Log.ErrorFormat("The save of '{0}' is unreadable, at least in parts. It is kept as '{1}'.", name, file);
        unreadable = null;
        return true;
    }

    public void DeleteGood() => Files.Delete(goodFile);
}
