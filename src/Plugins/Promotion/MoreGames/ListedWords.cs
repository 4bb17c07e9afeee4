using Velmorin.UI;

/// <summary>Lists from outside name their words by key, or write them out.</summary>
public static class ListedWords
{
    public static void SetListed(this Label label, string words)
    {
        if (Core.Locale.TryGetString(words, out _))
            label.SetText(words);
        else
            label.SetTextDirectly(words);
    }
}
