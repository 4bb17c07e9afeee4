using System.Globalization;
using System.Text;
using Velmorin.Data;

namespace Velmorin.Serialization.Json;

/// <summary>
/// Reads the configuration's JSON: keys in quotes, values quoted or bare and always kept as text. Bare values lose their blanks.
/// There are no comments.
/// </summary>
internal sealed class JsonParser(string text, string source)
{
    private const int deepestLevel = 100;
    private const int excerptLength = 30;

    private int position;
    private int line = 1;
    private int lineStart;

    public Container Parse()
    {
        if (text.StartsWith('\uFEFF'))
            position++;

        SkipBlanks();
        if (IsAtEnd)
            return new Container();

        var root = Current is '{' or '[' ? ParseContainer(0) : throw Broken("The text must begin with a bracket.");
        SkipBlanks();
        return IsAtEnd ? root : throw Broken("Something follows after the last bracket.");
    }

    private bool IsAtEnd => position >= text.Length;

    private char Current => IsAtEnd ? throw Broken("The text ends too early.") : text[position];

    private Container ParseContainer(int level)
    {
        if (level > deepestLevel)
            throw Broken($"There are more than {deepestLevel} levels.");

        char end = Current == '[' ? ']' : '}';
        var container = new Container { HasSequentialLayout = end == ']' };
        Advance();
        SkipBlanks();

        for (int index = 0; Current != end; index++)
        {
            string place = $"{source}, line {line}";
            string key = end == ']' ? index.ToString(CultureInfo.InvariantCulture) : ParseKey();
            if (container.ContainsKey(key))
                throw Broken($"The key \"{key}\" is there twice.");

            if (Current is '{' or '[')
                container.AddContainer(key, ParseContainer(level + 1));
            else
                container.AddProperty(key, Current == '"' ? ParseQuoted() : ParseBare());

            container.SetPlace(key, place);
            SkipBlanks();
            if (Current == end)
                break;

            if (Current != ',')
                throw Misplaced("A comma or a closing bracket is missing.");

            Advance();
            SkipBlanks();

            // Found in configurations that were written by hand: a comma before the end of a list adds an empty text.
            if (Current == ']' && end == ']')
                container.AddProperty((index + 1).ToString(CultureInfo.InvariantCulture), "");
        }

        Advance();
        return container;
    }

    private string ParseKey()
    {
        if (Current != '"')
            throw Misplaced("A key in quotes is missing.");

        string key = ParseQuoted();
        SkipBlanks();
        if (Current != ':')
            throw Misplaced($"A colon is missing after the key \"{key}\".");

        Advance();
        SkipBlanks();
        return key;
    }

    private string ParseQuoted()
    {
        var value = new StringBuilder();
        for (Advance(); Current != '"'; Advance())
            value.Append(Current == '\\' ? ParseEscaped() : Current);

        Advance();
        return value.ToString();
    }

    private string ParseBare()
    {
        var value = new StringBuilder();
        for (; Current is not (',' or '}' or ']'); Advance())
        {
            if (Current == '"')
                throw Misplaced("Quotes go round a whole value.");

            if (Current is ':' or '{' or '[')
                throw Broken($"A '{Current}' stands inside a value without quotes.");

            if (!IsPassedOver(Current))
                value.Append(Current == '\\' ? ParseEscaped() : Current);
        }

        return value.ToString();
    }

    /// <summary>Ends on the last character that belongs to it.</summary>
    private char ParseEscaped()
    {
        Advance();
        if (Current != 'u')
            return Current switch { 'n' => '\n', 't' => '\t', var other => other };

        var digits = text.AsSpan(position + 1, Math.Min(4, text.Length - position - 1));
        if (digits.Length < 4
            || !ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code))
            return 'u';

        position += 4;
        return (char)code;
    }

    private void SkipBlanks()
    {
        while (!IsAtEnd && IsPassedOver(text[position]))
            Advance();
    }

    private bool IsPassedOver(char character)
    {
        if (character == ';')
            Log.ErrorFormat("This is unsupported: ';' ({0}, line {1})", source, line);

        return character == ';' || char.IsWhiteSpace(character);
    }

    private void Advance()
    {
        if (text[position++] != '\n')
            return;

        line++;
        lineStart = position;
    }

    /// <summary>Something stands at the place of what is missing.</summary>
    private InvalidJsonFormatException Misplaced(string missing)
    {
        string found = Current switch
        {
            '"' => "Read a '\"' character, but currently parsing unenquoted value, this is not allowed!",
            ':' => "Read a ':' character, but there is no key before it.",
            _ => $"Read a '{Current}' character, but because currently not parsing neither key, nor value, this is not allowed."
        };
        return Broken($"{found} {missing}");
    }

    private InvalidJsonFormatException Broken(string what)
    {
        int start = Math.Max(0, position - 10);
        string excerpt = text.Substring(start, Math.Min(excerptLength, text.Length - start)).ReplaceLineEndings(" ");
        return new($"JSON error at '{position}' '{excerpt}': {what} ({source}, line {line}, column {position - lineStart + 1})");
    }
}
