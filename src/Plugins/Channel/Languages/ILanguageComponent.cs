namespace Kerbline.Plugins.Channel;

/// <summary>Changes what it shows with the edition's language.</summary>
public interface ILanguageComponent
{
    void ChangLanguage(Language language);
}
