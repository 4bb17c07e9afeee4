using Kerbline.Engine.Physics;

namespace PM;

/// <summary>The farthest hit first; the widgets' camera looks along z.</summary>
public sealed class RaycastHitComparerPMGUI : IComparer<Hit>
{
    public int Compare(Hit x, Hit y) => y.Point.Z.CompareTo(x.Point.Z);
}
