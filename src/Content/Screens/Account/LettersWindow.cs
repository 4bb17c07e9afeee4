using Velmorin.UI;
using Velmorin.UI.DefinedWindows;

namespace Kerbline.Content.Screens.Account;

/// <summary>Writes into a field of the page below with a pad alone, letter by letter.</summary>
public sealed class LettersWindow : ModalWindow
{
    public const string WindowKey = "Letters";

    /// <summary>So many have room; of longer texts the end is shown.</summary>
    private const int seen = 36;

    public Label line = null!;

    private WrittenField? field;
    private string written = "";

    public override int RenderLayer => ActivityWindow.LayerOfQuestion(base.RenderLayer);

    public static void Open(WrittenField field)
    {
        if ((Core.UI.GetWindow(WindowKey) ?? Core.UI.LoadAndRegisterWindow("Screens/" + WindowKey)) is not LettersWindow window)
            return;

        window.field = field;
        window.Write(field.Text);
        window.Show();
    }

    /// <summary>Words begin with a capital.</summary>
    [Callable]
    public void Type(string letter)
    {
        if (field.Alive() is { MostCharacters: > 0 and var most } && written.Length >= most)
            return;

        Write(written + (written is [.., var last] && char.IsLetter(last) ? letter.ToLowerInvariant() : letter));
    }

    [Callable]
    public void Erase() => Write(written.Length > 0 ? written[..^1] : "");

    [Callable]
    public void Finish()
    {
        field.Alive()?.Take(written);
        Hide();
    }

    private void Write(string text)
    {
        written = text;
        line.SetTextDirectly(text[Math.Max(0, text.Length - seen)..] + "_");
    }
}
