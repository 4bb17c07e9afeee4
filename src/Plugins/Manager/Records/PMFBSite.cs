namespace PM;

/// <summary>Pages that can be liked by name.</summary>
public enum PMFBSite
{
    sorvane = 0,
}
