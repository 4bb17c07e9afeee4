namespace Kerbline.Plugins.Channel;

/// <summary>Which pictures an advert has.</summary>
public enum AdLayout
{
    TextOnly,

    /// <summary>One that fills it; without it there is no advert.</summary>
    Large,

    /// <summary>One beside the words; it may be missing.</summary>
    Small,

    /// <summary>Several side by side.</summary>
    Three,

    /// <summary>The cover of a video; without it there is no advert.</summary>
    Video,
}

internal static class AdLayouts
{
    /// <param name="creativeType">The channel's number; 100 more mean the same for another kind of click.</param>
    public static AdLayout Of(int creativeType) => creativeType switch
    {
        2 or 3 or 4 or 102 or 103 or 104 => AdLayout.Large,
        6 or 9 or 106 or 109 => AdLayout.Video,
        7 or 107 => AdLayout.Small,
        8 or 108 => AdLayout.Three,
        _ => AdLayout.TextOnly
    };
}
