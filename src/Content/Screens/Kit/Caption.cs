using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>What is written on a piece: the text of a key, which a plain string is taken for, or a text as it stands.</summary>
public readonly record struct Caption(string Text, bool IsPlain = false)
{
    public static implicit operator Caption(string key) => new(key);

    /// <summary>For names, numbers and signs that are the same in every language.</summary>
    public static Caption Plain(string text) => new(text, true);

    public void ShowOn(Label label)
    {
        if (IsPlain)
            label.SetTextDirectly(Text);
        else if (Text != "")
            label.SetText(Text);
    }
}
