/*
 * Yields a sentence for each pair of language and key that has no text. Keys gathers the keys from
 * the store, the packs, the missions, the loading hints and the difficulty levels, and Run looks
 * each one up in every language. Core.Locale and LevelDataManager.Instance have to be ready before
 * the result is enumerated.
 */
using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Rules;
using VirovovIror.Levels;

namespace Kerbline.Content.Checks;

/// <summary>Whatever has a name in the tables has it in every language.</summary>
internal static class TextCheck
{
    /// <summary>
    /// Distinct keeps a key used in several tables from being reported twice for one language. Keys
    /// is gathered anew for each language.
    /// </summary>
    public static IEnumerable<string> Run() =>
        from language in Core.Locale.GetAllLanguageNames()
        from key in Keys.Distinct()
        where !Core.Locale.TryGetString(key, language, out _)
        select $"There is no text '{key}' in {language}.";

    private static IEnumerable<string> Keys
    {
        get
        {
            var store = StoreCatalogue.MakeSection();
            return
            [
                .. store.currencies.SelectMany(currency => new[] { currency.currencyNameLocaleKey, currency.currencyPriceFormatLocaleKey }),
                .. store.storeItems.SelectMany(item => new[] { item.itemNameLocaleKey, item.itemDescriptionLocaleKey }),
                .. PackList.All.SelectMany(KeysOf),
                .. MissionLevels.Names.SelectMany(WordsOnTheWay),
                .. LoadingHints.MakeSection().hints.Select(hint => hint.hintLocaleKey),
                .. DifficultyLevels.MakeSection().items.Select(difficulty => difficulty.nameLocaleKey)
            ];
        }
    }

    /// <summary>
    /// A pack with two missions gives five keys: its title, then a text and a line for each
    /// mission.
    /// </summary>
    private static IEnumerable<string> KeysOf(PackPlan pack) =>
        pack.Missions.SelectMany((_, i) => new[] { pack.TextKey(i), pack.TextKey(i) + PackPlan.LineSuffix }).Prepend(pack.TitleKey);

    /// <summary>Hints and pages that the mission puts on its way.</summary>
    private static IEnumerable<string> WordsOnTheWay(string mission)
    {
        // A name needs a slash: for "a/b" the level data is asked for "b" first and "a" second.
        string[] names = mission.Split('/');
        return from records in LevelDataManager.Instance.GetLevelData(names[1], names[0])!.Elements!.Values
               from record in records
               from parameter in record.ElementParameters!
               where parameter.Key is "header" or "info"
               select parameter.Value!.ToString();
    }
}
