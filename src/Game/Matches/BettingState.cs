using Velmorin.States;

namespace OBRIN;

/// <summary>Lies over the menu or a level while a window of this mode has the focus.</summary>
public class BettingState : SubState;
