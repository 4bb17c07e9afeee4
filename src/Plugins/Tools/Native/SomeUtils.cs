using System.Text;

namespace PM;

/// <summary>Texts as bytes in the form that saves of phones have: two for each letter, the lower one first.</summary>
public static class SomeUtils
{
    public static byte[] GetBytes(string text) => Encoding.Unicode.GetBytes(text);

    /// <exception cref="ArgumentException">Half a letter is missing.</exception>
    public static string GetString(byte[] bytes) =>
        bytes.Length % 2 == 0 ? Encoding.Unicode.GetString(bytes) : throw new ArgumentException("A letter has two bytes.", nameof(bytes));
}
