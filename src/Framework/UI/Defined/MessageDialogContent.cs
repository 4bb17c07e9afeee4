using Kerbline.Engine.Drawing;

namespace Velmorin.UI.DefinedWindows;

/// <summary>
/// A dialog as configuration writes it. Authors fill the short form, keys with plain values; <see cref="OnValidate"/> turns it
/// into contents.
/// </summary>
public class MessageDialogContent
{
    public LabelContent titleContent = new();
    public LabelContent textContent = new();
    public LabelContent[]? buttonsContent;

    /// <summary>In the place of the sign.</summary>
    public Picture? picture;

    /// <summary>The last button costs or destroys something, so the first one is chosen until the player moves on.</summary>
    public bool isGrave;

    public string title = "";
    public string[] titleParams = [];
    public string text = "";
    public string[] textParams = [];
    public string[] buttons = [];
    public string[][] buttonParams = [];

    /// <summary>The owner calls it after reading; a second time it changes nothing.</summary>
    public void OnValidate()
    {
        FillLabelContent(titleContent, ref title, ref titleParams);
        FillLabelContent(textContent, ref text, ref textParams);
        if (buttons.Length == 0)
            return;

        buttonsContent = new LabelContent[buttons.Length];
        for (int i = 0; i < buttons.Length; i++)
        {
            buttonsContent[i] = new LabelContent();
            string[] values = i < buttonParams?.Length ? buttonParams[i] : [];
            FillLabelContent(buttonsContent[i], ref buttons[i], ref values);
        }

        (buttons, buttonParams) = ([], []);
    }

    public void FillLabelContent(LabelContent content, ref string localeKey, ref string[] localeKeyParams)
    {
        ArgumentNullException.ThrowIfNull(content);
        if (!string.IsNullOrEmpty(localeKey))
        {
            content.labelText = new LabelText(localeKey);
            localeKey = "";
        }

        if (localeKeyParams is not { Length: > 0 })
            return;

        content.labelTextParams = [.. localeKeyParams.Select(value => new LabelText(value, isLocaleKey: false))];
        localeKeyParams = [];
    }
}
