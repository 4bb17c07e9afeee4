using System.Globalization;

namespace Kerbline.Engine;

/// <summary>Plain names for the languages that systems know by codes.</summary>
internal static class SystemLanguage
{
    /// <summary>One English word; "English" for a system without a language.</summary>
    public static string Name(CultureInfo culture)
    {
        string code = Code(culture);
        return code switch
        {
            "zh" => IsTraditional(culture) ? "ChineseTraditional" : "ChineseSimplified",
            "no" => "Norwegian",
            _ => new CultureInfo(code).EnglishName.Split(' ')[0]
        };
    }

    public static string Code(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "iv" => "en", // the culture of a system that has none
        "nb" or "nn" => "no",
        var code => code
    };

    public static string Region(CultureInfo culture)
    {
        if (culture.IsNeutralCulture || culture.Name == "")
            return "";

        string region = new RegionInfo(culture.Name).TwoLetterISORegionName;
        return region.Length == 2 ? region : ""; // some stand for a whole continent
    }

    private static bool IsTraditional(CultureInfo culture)
    {
        for (var kind = culture; kind.Name != ""; kind = kind.Parent)
        {
            if (kind.Name is "zh-Hant" or "zh-CHT")
                return true;
        }

        return culture.Name is "zh-TW" or "zh-HK" or "zh-MO";
    }
}
