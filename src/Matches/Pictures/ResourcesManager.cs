using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>Pictures that the section <see cref="BettingConfig"/> names.</summary>
public static class ResourcesManager
{
    public static Picture? currencyPicture => PictureOf(BettingConfig.Current.bettingCurrency);

    public static Picture? secondaryCurrencyPicture => PictureOf(BettingConfig.Current.bettingSecondaryCurrency);

    /// <summary>Piles, the smallest first.</summary>
    public static IReadOnlyList<Picture> softCurrencyPictures =>
        [.. BettingConfig.Current.softCurrencyPictures.Select(path => Assets.Load<Picture>(path)).OfType<Picture>()];

    /// <summary>Null for place 0 and for places without a medal.</summary>
    public static Picture? GetMedal(int rank) =>
        BettingConfig.Current.medals.ElementAtOrDefault(rank - 1) is { } path ? Assets.Load<Picture>(path) : null;

    /// <summary>The same id has the same picture everywhere. Null only without configured avatars.</summary>
    public static Picture? GetDefaultAvatarForPlayerID(string? id) => DefaultAvatarOf(id)?.itemSprite;

    /// <summary>The picture that a player has chosen, or gets by his id.</summary>
    public static Picture? GetAvatar(string? id, UserData? player) => VanityItemsManager.AvatarOf(player) ?? GetDefaultAvatarForPlayerID(id);

    internal static VanityItem? DefaultAvatarOf(string? id)
    {
        var free = BettingConfig.Current.avatarsGroup.items.FindAll(item => item.isAlwaysAvailable);
        if (free.Count == 0)
            return null;

        return free[string.IsNullOrEmpty(id) ? Chance.Game.Range(0, free.Count) : id.Sum(letter => letter) % free.Count];
    }

    private static Picture? PictureOf(string currency) => currency == "" ? null : Assets.Load<Picture>("Currencies/" + currency);
}

public static class CountryFlagManager
{
    /// <param name="countryCode">Two capital letters. Null when there is no flag for it.</param>
    public static Picture? GetCountryFlag(string? countryCode) =>
        countryCode is { Length: 2 } ? Assets.Load<Picture>("Flags/" + countryCode) : null;
}
