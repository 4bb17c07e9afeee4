using Kerbline.Engine.Drawing;

namespace VirovovIror.Missions;

/// <summary>A picture by name, made when somebody wants to see it.</summary>
public sealed class NameToImageMap(string key, Func<Picture?> find)
{
    public string name => key;

    public Picture? image => find();
}
