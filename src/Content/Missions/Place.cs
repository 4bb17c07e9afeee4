using Kerbline.Content.Sceneries.Blocks;

namespace Kerbline.Content.Missions;

/// <summary>Where something stands: metres east and north, and degrees from north; 90 looks east.</summary>
/// <param name="Height">Of the ground, in metres.</param>
/// <param name="Rise">Degrees by which the ground rises ahead.</param>
/// <param name="IsBackwards">To be backed into.</param>
internal readonly record struct Place(float East, float North, float Yaw = 0, float Height = 0, float Rise = 0, bool IsBackwards = false)
{
    public Vector3 Position => new(East, Height, North);

    public Vector3 Angles => new(-Rise, Yaw, 0);

    /// <summary>The same space for a vehicle that comes backwards.</summary>
    public Place Backwards => this with { Yaw = Yaw + 180, IsBackwards = true };

    /// <summary>Another place, seen from this one.</summary>
    /// <param name="right">Metres.</param>
    /// <param name="ahead">Metres.</param>
    public Place Beside(float right, float ahead = 0)
    {
        var at = Position + Vector3.Transform(new Vector3(right, 0, ahead), Maths.FromAngles(Angles));
        return this with { East = at.X, North = at.Z, Height = at.Y };
    }

    /// <summary>As a record writes itself, it would name the way backwards, and that one's, for ever.</summary>
    public override string ToString() => FormattableString.Invariant($"{East:0.0} east, {North:0.0} north, {Yaw:0} degrees{(IsBackwards ? ", backwards" : "")}");

    /// <summary>A named place of a scenery.</summary>
    public static implicit operator Place(Spot spot) => new(spot.At.X, spot.At.Z, spot.Yaw, spot.At.Y);
}
