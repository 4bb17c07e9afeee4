using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>What anybody may know of a player.</summary>
public sealed class PlayerData
{
    public PlayerData()
    {
    }

    public PlayerData(string id, string name, int? level, UserData? userData) =>
        (this.id, this.name, this.level, this.userData) = (id, name, level, userData);

    public string id { get; set; } = "";

    /// <summary>Plain text, whoever wrote it. Never read it as markup.</summary>
    public string name { get; set; } = "";

    /// <summary>Counted from 0; shown from 1.</summary>
    public int? level { get; set; }

    public string? facebookId { get; set; }

    public int? league { get; set; }

    /// <summary>Two capital letters.</summary>
    public string? country { get; set; }

    public UserData? userData { get; set; }

    /// <summary>Friends find each other by it: three or four letters and numbers, as on a number plate.</summary>
    public string? plate { get; set; }

    /// <summary>Nobody sits there: the service drives with a run that was recorded. Pages say so.</summary>
    public bool isPracticePartner { get; set; }

    [JsonIgnore]
    public bool isFacebook => id != "" && !string.IsNullOrEmpty(facebookId);
}
