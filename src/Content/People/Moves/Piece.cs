namespace Kerbline.Content.People.Moves;

/// <summary>The pieces of a figure. Those of a limb follow each other from the body outwards.</summary>
internal enum Piece
{
    Trunk, Hips, Head, Hair,
    LeftUpperArm, LeftForearm, LeftHand, RightUpperArm, RightForearm, RightHand,
    LeftThigh, LeftShin, LeftFoot, RightThigh, RightShin, RightFoot,
    /// <summary>Hangs from the waist over the legs.</summary>
    Skirt,
    /// <summary>On the back.</summary>
    Pack,
    /// <summary>In the right hand.</summary>
    Held,
    Count,
}
