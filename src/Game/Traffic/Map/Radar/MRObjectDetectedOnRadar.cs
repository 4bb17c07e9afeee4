namespace VirovovIror.Traffic;

/// <summary>Maps and radar show the thing on which it sits, for as long as the thing is there.</summary>
public class MRObjectDetectedOnRadar : Behaviour
{
    [Copied(false)] private MRMap? map;
    [Copied(false)] private MRRadar? radar;

    public Radar3DObjectType objectType;

    /// <summary>The player is led to it however far it is. Else he sees it when it is near.</summary>
    public bool alwaysShowOnRadar;

    /// <summary>It moves.</summary>
    public bool updateRadarPosition;

    /// <summary>False for a while, as for a car that waits to be used again.</summary>
    public virtual bool IsShown => IsWorking;

    protected override void Started()
    {
        (radar, map) = (MRRadar.Instance, MRMap.Instance);
        radar?.RegisterObject(this);
        map?.RegisterObject(this);
    }

    protected override void Destroyed()
    {
        radar.Alive()?.UnregisterObject(this);
        map.Alive()?.UnregisterObject(this);
    }
}
