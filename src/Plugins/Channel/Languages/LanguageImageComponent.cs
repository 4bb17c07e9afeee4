using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Channel;

/// <summary>A picture with words in it, for both languages.</summary>
public sealed class LanguageImageComponent : Behaviour, ILanguageComponent
{
    /// <summary>Null: the one on its object.</summary>
    public PictureWidget? mImage;
    public Picture? ChineseSprite;
    public Picture? EnglishSprite;

    public void ChangLanguage(Language language)
    {
        mImage ??= Object.Get<PictureWidget>();
        mImage?.Picture = language == Language.Chinese ? ChineseSprite : EnglishSprite;
    }

    protected override void Started() => ChangLanguage(LanguageManager.mLanguage);
}
