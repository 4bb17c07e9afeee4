namespace PM;

/// <summary>Something that the tester screen lists, and what a developer can do with the chosen line of it.</summary>
public abstract class TesterPage(string title)
{
    public string Title { get; protected set; } = title;

    /// <summary>Beside the title.</summary>
    public virtual string Summary => "";

    /// <summary>Heads of the cells, each with the share of the width at which it begins.</summary>
    public abstract IReadOnlyList<(string Name, float Left)> Columns { get; }

    public abstract IReadOnlyList<TesterLine> Lines { get; }

    /// <summary>Line to be chosen next, since it was looked for.</summary>
    public string? Wanted { get; protected set; }

    /// <summary>Texts that the developer can write beside the list.</summary>
    public IReadOnlyList<TesterField> Fields { get; protected init; } = [];

    /// <param name="key">Of the chosen line; null: there is none.</param>
    public virtual IReadOnlyList<(string Name, string Value)> Facts(string? key) => [];

    public virtual IReadOnlyList<TesterAction> Actions(string? key) => [];

    /// <summary>The line is the chosen one from now on.</summary>
    public virtual void Choose(string key) => Wanted = null;
}

/// <param name="Key">Tells it from the others.</param>
/// <param name="Cells">One for each column.</param>
/// <param name="IsGood">Colours the line's state: green or red; null: neither.</param>
public sealed record TesterLine(string Key, IReadOnlyList<string> Cells, bool? IsGood = null);

/// <param name="Group">Those of one group stand below its name.</param>
/// <param name="Caption">On the button.</param>
/// <param name="Do">When it is pressed.</param>
public sealed record TesterAction(string Group, string Caption, Action Do);

/// <summary>A text that the developer can write.</summary>
public sealed class TesterField(string name, string text = "")
{
    public string Name => name;

    public string Text { get; set; } = text;
}
