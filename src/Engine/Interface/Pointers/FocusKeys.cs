using Kerbline.Engine.Input;

namespace Kerbline.Engine.Interface;

/// <summary>Keys and pad buttons that move the focus, once for a press and again and again while they are held.</summary>
internal sealed class FocusKeys
{
    private const float FirstWait = 0.4f;
    private const float NextWait = 0.11f;

    /// <summary>A slow frame counts for no more: the key may long be up, and one press would go two steps.</summary>
    private const float LongestFrame = 0.1f;

    private readonly float[] waits = new float[4];

    /// <summary>Pressed when something had the focus. A foot on the throttle chooses nothing in a window that opens meanwhile.</summary>
    private readonly bool[] chooses = new bool[4];

    /// <summary>By <see cref="FocusMove"/>.</summary>
    public SourceGroup[] Moves { get; } =
    [
        new() { Sources = [Keys.Up, Keys.W, PadButton.Up, InputSource.Of(PadAxis.LeftY, 1)] },
        new() { Sources = [Keys.Down, Keys.S, PadButton.Down, InputSource.Of(PadAxis.LeftY, -1)] },
        new() { Sources = [Keys.Left, Keys.A, PadButton.Left, InputSource.Of(PadAxis.LeftX, -1)] },
        new() { Sources = [Keys.Right, Keys.D, PadButton.Right, InputSource.Of(PadAxis.LeftX, 1)] }
    ];

    public SourceGroup Submit { get; } = new() { Sources = [Keys.Enter, Keys.PadEnter, Keys.Space, PadButton.South] };

    /// <summary>In this frame; also true while those who follow the focus are told.</summary>
    public bool HaveMovedFocus { get; private set; }

    /// <summary>Who submits means what he has seen in focus: a direction pressed in the same frame changes nothing.</summary>
    public void Advance(FocusKeeper focus)
    {
        bool submits = Submit.WentDown && focus.Focused != null;
        var before = focus.Focused;
        HaveMovedFocus = true;
        for (int i = 0; i < Moves.Length; i++)
        {
            bool isNew = Moves[i].WentDown;
            if (IsDue(i) && !submits)
                focus.Move((FocusMove)i, goesRound: isNew);

            chooses[i] = isNew ? focus.Focused != null : chooses[i];
            Moves[i].Remember();
        }

        HaveMovedFocus = focus.Focused != before;
        if (submits)
        {
            // Taken first, so that nothing which appears now answers the same press.
            Submit.Take();
            focus.Submit();
        }

        Submit.Remember();
    }

    private bool IsDue(int move)
    {
        if (Moves[move].WentDown)
        {
            waits[move] = FirstWait;
            return true;
        }

        if (!Moves[move].IsDown || !chooses[move] || (waits[move] -= MathF.Min(Clock.RealDelta, LongestFrame)) > 0)
            return false;

        waits[move] = NextWait;
        return true;
    }
}
