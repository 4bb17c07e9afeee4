namespace GameStateRecording;

/// <summary>
/// How a barrier moves: it always finishes one way before it begins the other, until it stands as it was last told to. Times are level
/// time.
/// </summary>
/// <param name="IsOpening">The way that it goes, or went last.</param>
/// <param name="Since">When that began.</param>
/// <param name="WantsOpen">What it was last told.</param>
/// <param name="ToldAt">When.</param>
internal readonly record struct BarrierMove(bool IsOpening, float Since, bool WantsOpen, float ToldAt)
{
    private const float longAgo = -1000;

    public static BarrierMove Closed => new(false, longAgo, false, longAgo);

    /// <param name="time">Not before the last word.</param>
    /// <param name="length">Seconds that each way takes.</param>
    public BarrierMove At(float time, float length)
    {
        var move = this;
        while (move.Since + length <= time && (move.IsOpening != WantsOpen || move.Since < ToldAt))
            move = move with { IsOpening = !move.IsOpening, Since = move.Since + length };

        return move;
    }

    public BarrierMove Told(bool open, float time, float length)
    {
        var move = At(time, length);
        return move.Since + length <= time ? new BarrierMove(open, time, open, time) : move with { WantsOpen = open, ToldAt = time };
    }
}
