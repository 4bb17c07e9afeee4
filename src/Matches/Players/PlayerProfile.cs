using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>The player himself, as he shows himself to others.</summary>
public static class PlayerProfile
{
    private const string nicknameKey = "obrin_nickname", countryKey = "obrin_country", preference = "MyNickname";
    private const string isFacebookKey = "BETTING_isFacebookAvatarSetAsPlayerPicture";

    /// <summary>Empty until he has chosen one, or a service has given him a guest name.</summary>
    public static string myNickname
    {
        get => BettingData.Text(nicknameKey) is { Length: > 0 } own ? own : Prefs.GetText(preference);
        set
        {
            BettingData.SetText(nicknameKey, value);
            EachHandler.Call(nameSet.Value);
        }
    }

    public static event Action? NameSet { add => nameSet.Value += value; remove => nameSet.Value -= value; }

    /// <summary>Others see it from now on. An empty one changes nothing.</summary>
    public static void ChooseName(string name)
    {
        name = name.Trim();
        if (name == "" || name == myNickname)
            return;

        myNickname = name;
        Client.Instance?.requestQueue.AddUntilHeard(OBRINRequests.ChangePlayer(new PlayerChange { name = name }), () => myNickname == name);
    }

    /// <summary>"Guest_" and digits, the same for the whole run.</summary>
    public static string guestName => guest.Value;

    /// <summary>Two capital letters; empty when unknown.</summary>
    public static string country => ChosenCountry != "" ? ChosenCountry : known.Value?.country ?? Device.Region;

    /// <summary>Others see it, and he stands in the ranking of that country.</summary>
    public static void SetCountry(string code)
    {
        BettingData.SetText(countryKey, code);
        Client.Instance?.requestQueue.AddUntilHeard(OBRINRequests.ChangePlayer(new PlayerChange { country = code }), () => ChosenCountry == code);
    }

    /// <summary>Friends find him by it; empty until he was signed in.</summary>
    public static string plate => known.Value?.plate ?? "";

    /// <summary>Of this week, from 0; known as soon as somebody has asked for its ranking.</summary>
    public static int league { get => known.Value?.league ?? 0; internal set => known.Value?.league = value; }

    /// <summary>From 1, as players count.</summary>
    public static int? level => LevellingManager.level + 1;

    /// <summary>What others see of him. Change it, then <see cref="Client.UpdateUserDataRequest"/>.</summary>
    public static UserData UserData => data.Value;

    /// <summary>His avatar, or the picture of his social account.</summary>
    public static Picture? playerPicture =>
        isFacebookAvatarSetAsPlayerPicture
            ? facebookAvatar
            : VanityItemsManager.GetCurrentlySavedPlayerAvatarVanityItem()?.itemSprite;

    /// <summary>Null until it is there. Whoever signs the player in to a social network sets it.</summary>
    public static Picture? facebookAvatar
    {
        get => avatar.Value;
        set
        {
            avatar.Value = value;
            if (value != null)
                EachHandler.Call(avatarSet.Value, value);
        }
    }

    public static event Action<Picture>? facebookAvatarSet
    {
        add => avatarSet.Value += value;
        remove => avatarSet.Value -= value;
    }

    /// <summary>Only while he is signed in to that network.</summary>
    public static bool isFacebookAvatarSetAsPlayerPicture => facebookAvatar != null && BettingData.Flag(isFacebookKey);

    public static void SetUserFacebookAvatarAsPlayerPicture()
    {
        if (BettingData.Flag(isFacebookKey))
            return;

        BettingData.SetFlag(isFacebookKey, true);
        Client.SetAvatar(-1);
    }

    public static void UnsetUserFacebookAvatarAsPlayerPicture() => BettingData.SetFlag(isFacebookKey, false);

    /// <summary>Null when he has none, or one that cannot be read.</summary>
    public static T? GetCustomData<T>() where T : class => CustomRecords.Read<T>(UserData);

    /// <summary>Empty: he has chosen no flag in this game.</summary>
    internal static string ChosenCountry => BettingData.Text(countryKey);

    internal static string? Id => known.Value?.id;

    internal static void Take(PlayerData player)
    {
        known.Value = player;
        data.Value = player.userData ?? new UserData();
        if (myNickname == "")
            myNickname = player.name; // the guest name by which others know him
    }

    private static readonly PerRun<PlayerData?> known = new();
    private static readonly PerRun<UserData> data = new(() => new UserData());
    private static readonly PerRun<string> guest = new(OBRINUtil.CreateGuestName);
    private static readonly PerRun<Picture?> avatar = new();
    private static readonly PerRun<Action<Picture>?> avatarSet = new();
    private static readonly PerRun<Action?> nameSet = new();
}
