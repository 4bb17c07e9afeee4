using Kerbline.Engine.Sound;

namespace Kerbline.Engine;

/// <summary>Whether the player looks at the game, and what the game has been told of it.</summary>
internal sealed class Presence
{
    /// <summary>Seconds. No frame takes so long: the computer has slept.</summary>
    private const float Sleep = 30;

    private bool toldFocus = true;
    private bool toldRest;

    public ModalStage Modals { get; } = new();

    public bool HasFocus { get; set; } = true;

    public bool IsMinimized { get; set; }

    /// <summary>Before each frame. True: there is none now, and the game knows it.</summary>
    /// <param name="seconds">Since the last call.</param>
    public bool Rests(float seconds)
    {
        bool rests = IsMinimized || Modals.IsWanted;
        if (!toldRest && (rests || seconds > Sleep))
        {
            toldRest = true;
            TellFocus();
            Application.TellPaused(true);
        }

        if (!rests || IsMinimized && !Modals.IsWanted && Application.WorksMinimized)
            return false;

        if (!IsMinimized)
            Modals.Advance(seconds);
        else if (Modals.IsWanted)
            SoundOutput.AdvanceAtRest(); // its sound rests, too

        return true;
    }

    /// <summary>In a frame, so there is no rest any more, unless the game works out of sight.</summary>
    public void TellReturn()
    {
        bool isBack = toldRest && !IsMinimized;
        if (isBack || toldFocus != HasFocus)
            TimeZoneInfo.ClearCachedData(); // he may have travelled, or set his clock

        if (isBack)
        {
            toldRest = false;
            Application.TellPaused(false);
        }

        TellFocus();
    }

    private void TellFocus()
    {
        if (toldFocus == HasFocus)
            return;

        toldFocus = HasFocus;
        Application.TellFocused(HasFocus);
    }
}
