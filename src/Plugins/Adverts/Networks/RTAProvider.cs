using PM;

/// <summary>The question how many stars the game is worth.</summary>
public sealed class RTAProvider : QuestionProvider
{
    protected override string Code => "RTA";

    public event AdAction? RTAWasOpenEvent;

    protected override void Ask()
    {
        PlatformPluginManager.instance!.AskForStars();
        Tell(RTAWasOpenEvent);
    }

    protected override void Withdraw() => PluginManager.CloseRateThisApp();

    protected override void Initialize(string?[] ids)
    {
        base.Initialize(ids);
        PluginManager.RateThisAppSuccessEvent += Finish;
        PluginManager.RateThisAppFailEvent += Finish;
    }
}
