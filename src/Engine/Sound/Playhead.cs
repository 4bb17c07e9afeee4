namespace Kerbline.Engine.Sound;

/// <summary>Where a voice reads its clip, and how fast, for the next piece of sound.</summary>
internal struct Playhead
{
    /// <summary>Frames of the clip.</summary>
    public double Position;

    /// <summary>Frames of the clip for each frame of output; negative reads backwards.</summary>
    public double Step;

    /// <summary>Added to the step after every frame.</summary>
    public double Bend;

    public bool Loop;

    /// <summary>Of all readers of a stream only the one with the newest ticket is served.</summary>
    public int Ticket;
}
