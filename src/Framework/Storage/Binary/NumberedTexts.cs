namespace DataManagement.Binary;

/// <summary>A table of texts in the order of their first use.</summary>
internal sealed class NumberedTexts
{
    private readonly Dictionary<string, int> numbers = [];

    public int NumberOf(string text)
    {
        if (!numbers.TryGetValue(text, out int number))
            numbers[text] = number = numbers.Count;

        return number;
    }

    public void Write(BinaryWriter writer)
    {
        CompactNumber.Write(writer, numbers.Count);
        foreach (string text in numbers.Keys)
        {
            writer.Write(text != "");
            if (text != "")
                writer.Write(text);
        }
    }
}
