using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>Stands for the player on a map and looks where he does.</summary>
public class GPSMarkerPlayer : GPSMarker
{
    public GPSMarkerPlayer() => applyRotation = true;

    protected override void LateFrame()
    {
        followTarget = GameManager.Instance?.Vehicle.Alive()?.Transform;
        base.LateFrame();
    }
}
