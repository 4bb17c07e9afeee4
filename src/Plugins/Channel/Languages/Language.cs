namespace Kerbline.Plugins.Channel;

/// <summary>Those of the edition.</summary>
public enum Language
{
    English = 0,
    Chinese = 1,
}
