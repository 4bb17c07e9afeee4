using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>A text in both languages, on a screen.</summary>
public sealed class LanguageTextComponent : Behaviour, ILanguageComponent
{
    /// <summary>Null: the one on its object.</summary>
    public Label? mText;
    public string ChineseText = "";
    public string EnglishText = "";

    /// <summary>Short words that stand for those in <see cref="TextArr2"/>.</summary>
    public string[] TextArr = ["对", "不", "加载", "戏", "附件", "范围"];
    public string[] TextArr2 = ["确定", "取消", "加载中", "开始", "配件", "开始射击"];

    public void ChangLanguage(Language language)
    {
        mText ??= Object.Get<Label>();
        mText?.SetTextDirectly(LanguageManager.Choose(language, ChineseText, EnglishText));
    }

    protected override void Switched(bool on)
    {
        if (!on)
            return;

        foreach (var (word, whole) in TextArr.Zip(TextArr2))
        {
            if (ChineseText == word)
                ChineseText = whole;
        }

        ChangLanguage(LanguageManager.mLanguage);
    }
}
