namespace BuildVersionInfo;

/// <summary>Whom a build is for.</summary>
public enum BuildInfoType
{
    NONE = 0,
    DEVELOPMENT = 1,
    RELEASE = 2
}
