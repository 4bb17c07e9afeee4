using Kerbline.Engine.Drawing;

namespace Kerbline.Plugins.Channel;

/// <summary>A text on a thing in the world, in both languages.</summary>
public sealed class LanguageTextMeshComponent : Behaviour, ILanguageComponent
{
    /// <summary>Null: the one on its object.</summary>
    public SignText? mText;
    public string ChineseText = "";
    public string EnglishText = "";

    public void ChangLanguage(Language language)
    {
        mText ??= Object.Get<SignText>();
        mText?.Text = LanguageManager.Choose(language, ChineseText, EnglishText);
    }

    protected override void Switched(bool on)
    {
        if (on)
            ChangLanguage(LanguageManager.mLanguage);
    }
}
