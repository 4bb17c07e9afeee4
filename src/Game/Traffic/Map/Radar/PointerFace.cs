using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>What a pointer looks like on a map.</summary>
public abstract class PointerFace : Behaviour
{
    /// <summary>Paints round the origin, in units.</summary>
    public abstract void Paint(Painter painter, MRObjectDetectedOnRadar pointed, ITownMap map);
}
