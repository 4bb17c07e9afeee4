using System.Text.Json;

namespace Kerbline.Plugins.Channel;

/// <summary>An advert that the channel hands over as data, for the game to draw. Whatever its text lacks stays empty.</summary>
public sealed class WUMNaviteAdData
{
    /// <summary>It brings an advert.</summary>
    public const int Delivered = 200;

    /// <summary>How its text is written.</summary>
    public static JsonSerializerOptions Format { get; } = new() { MaxDepth = 8 };

    /// <summary>Only the first one is shown.</summary>
    public List<WUMNaviteAdItem?>? adList { get; set; }

    public int code { get; set; }

    public WUMADConfig? config { get; set; }

    /// <summary>Where it stands, when it is for the small canvas.</summary>
    public WUMIconAd? icon { get; set; }

    /// <summary>Null: there is nothing to show.</summary>
    internal WUMNaviteAdItem? First => code == Delivered ? adList?.FirstOrDefault() : null;
}

public sealed class WUMNaviteAdItem
{
    /// <summary>In every report about it.</summary>
    public string? adId { get; set; }

    public string? title { get; set; }

    public string? desc { get; set; }

    /// <summary>Who advertises.</summary>
    public string? source { get; set; }

    /// <summary>Address of a small picture.</summary>
    public string? icon { get; set; }

    /// <summary>Addresses of large ones.</summary>
    public List<string?>? imgUrlList { get; set; }

    public List<string?>? videoUrlList { get; set; }

    public List<string?>? videoRatio { get; set; }

    public string? logoUrl { get; set; }

    /// <summary>On its button.</summary>
    public string? clickBtnTxt { get; set; }

    /// <summary>Which pictures it has, see <see cref="AdLayout"/>.</summary>
    public int creativeType { get; set; }

    public int interactionType { get; set; }

    internal string FirstPicture => imgUrlList?.FirstOrDefault() ?? "";
}

/// <summary>How it is closed, and what else counts as a click on it.</summary>
public sealed class WUMADConfig
{
    /// <summary>The ground behind the close button.</summary>
    public bool closeBgBtn { get; set; }

    /// <summary>The close button's field is seen.</summary>
    public bool isTest { get; set; }

    /// <summary>The words.</summary>
    public bool isTextBtn { get; set; }

    public int closeBtnWidth { get; set; }

    public int closeBtnHeight { get; set; }

    public int closePosX { get; set; }

    /// <summary>Downwards.</summary>
    public int closePosY { get; set; }
}

public sealed class WUMIconAd
{
    /// <summary>Only a small picture.</summary>
    public const int Small = 2;

    public int type { get; set; }

    /// <summary>"left", "right", else the middle.</summary>
    public string? horizontal { get; set; }

    /// <summary>"top", "bottom", else the middle.</summary>
    public string? vertical { get; set; }

    /// <summary>Distance from there.</summary>
    public int horizontal_num { get; set; }

    public int vertical_num { get; set; }
}
