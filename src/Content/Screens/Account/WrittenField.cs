using Kerbline.Engine.Input;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>A field that a pad fills, too: its button brings letters to choose from.</summary>
public sealed class WrittenField : InputField
{
    public override void Submitted()
    {
        if (Keyboard.Presses.Length == 0)
            LettersWindow.Open(this);
        else
            base.Submitted();
    }

    /// <summary>As if it had been written here.</summary>
    public void Take(string text)
    {
        Text = text;
        Ended(kept: true);
    }
}
