using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>A place that maps show with a sign. Add it to anything of a level.</summary>
public class MapMark : MRObjectDetectedOnRadar
{
    public MapSignKind sign;

    public MapMark() => (objectType, alwaysShowOnRadar) = (Radar3DObjectType.TARGET, true);
}
