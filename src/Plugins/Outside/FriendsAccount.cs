using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>Stands in for the player's account in a network of friends. Only the trial has one; what he does there becomes a line in the file of events.</summary>
internal static class FriendsAccount
{
    private const string Service = "Facebook", SignedInKey = "TRIAL_FACEBOOK", kind = "trial-";

    public static bool Exists => OutsideChoice.Current.IsTrial;

    public static bool IsSignedIn
    {
        get => Exists && Prefs.GetInt(SignedInKey) == 1;
        set => Prefs.Set(SignedInKey, value ? 1 : 0);
    }

    /// <summary>Tells nothing about him elsewhere.</summary>
    public static PMFacebookInfo Owner => new(kind + Device.Id, GamesAccount.NameOfPlayer());

    public static void Do(string what, params ReadOnlySpan<(string Name, string Value)> values)
    {
        var told = new Dictionary<string, string>();
        foreach (var (name, value) in values)
            told[name] = value;

        EventFile.Add(Service, what, told);
    }

    /// <summary>What is known of the owner, by name, or where somebody's picture is. Null: the network does not know the path, or keeps that to itself.</summary>
    /// <param name="path">Such as "/me?fields=first_name,id" or "/trial-1/picture?redirect=0".</param>
    public static IReadOnlyDictionary<string, object>? Read(string path)
    {
        var owner = Owner;
        if (path.Split("/picture?", 2) is [var account, _])
        {
            string id = Uri.UnescapeDataString(account.TrimStart('/'));
            return new Dictionary<string, object>
            {
                ["data"] = new Dictionary<string, object>
                {
                    ["is_silhouette"] = !id.StartsWith(kind, StringComparison.Ordinal),
                    ["url"] = Portraits.AddressOf(id)
                }
            };
        }

        var known = new Dictionary<string, object> { ["id"] = owner.id, ["name"] = owner.name, ["first_name"] = owner.name.Split(' ')[0] };
        string[] parts = path.Split("?fields=", 2);
        string[] wanted = parts.Length == 2 ? parts[1].Split(',') : ["id", "name"];
        return parts[0].TrimStart('/') is var place && (place == "me" || place == owner.id) && wanted.All(known.ContainsKey)
            ? wanted.Distinct().ToDictionary(name => name, name => known[name])
            : null;
    }
}
