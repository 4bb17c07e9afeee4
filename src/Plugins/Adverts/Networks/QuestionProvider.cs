using Velmorin.States;

/// <summary>
/// A question of the game's own in the place of an advert. However the player answers, the advert is over. Nobody answers it in another level;
/// there it counts as refused.
/// </summary>
public abstract class QuestionProvider : AdvertProvider, IAdsProvider
{
    public bool ShowAd(string variant)
    {
        if (IsAdShowed || !HasQuestion())
            return false;

        IsAdShowed = true;
        WhenCovered(Ask);
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    protected virtual bool HasQuestion() => true;

    protected abstract void Ask();

    /// <summary>Closes it, which is an answer, too.</summary>
    protected abstract void Withdraw();

    /// <summary>The player has answered. Told of other questions, it does nothing.</summary>
    protected void Finish()
    {
        if (!IsAdShowed)
            return;

        IsAdShowed = false;
        AtFrameEnd(OnEndOfAd);
    }

    protected override void Initialize(string?[] ids) => Core.States.ActiveStateWillChange += LeaveLevel;

    protected override void Destroyed() => Core.States?.ActiveStateWillChange -= LeaveLevel;

    private void LeaveLevel(IState? previous, IState? next)
    {
        if (IsAdShowed && next is not ISubState && previous is not ISubState)
            Withdraw();
    }
}
