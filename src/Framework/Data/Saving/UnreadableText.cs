namespace Velmorin.DataLegacy.Save;

/// <summary>Saved values of one place that could not be read, at least in parts, are kept as a file of their own.</summary>
internal sealed class UnreadableText(string name)
{
    private string? text;

    /// <summary>Tries at once to keep the text; see <see cref="IsSafe"/>.</summary>
    public void Keep(string unreadable)
    {
        text = unreadable;
        IsSafe();
    }

    /// <summary>False while an unreadable text lies nowhere else: then nothing may be written over it.</summary>
    public bool IsSafe()
    {
        if (text == null)
            return true;

        string file = $"Saves/{name}.unreadable-{Clock.Wall.GetUtcNow():yyyyMMdd-HHmmss-fff}.txt";
        try
        {
            Files.WriteText(file, text);
        }
        catch (IOException e)
        {
            Log.ErrorFormat("The unreadable save of '{0}' cannot be kept yet, so nothing is saved: {1}", name, e.Message);
            return false;
        }

        Log.ErrorFormat("The save of '{0}' is unreadable, at least in parts. It is kept as '{1}'.", name, file);
        text = null;
        return true;
    }
}
