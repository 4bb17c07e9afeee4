using Velmorin.Hosting;

namespace PM;

/// <summary>Gifts for codes that the player types in.</summary>
public sealed class PMRewardForCode : Behaviour
{
    /// <summary>The service's word for the reason.</summary>
    public static event AdActionString? FailToGetRewardEvent { add => failed.Value += value; remove => failed.Value -= value; }

    /// <summary>Currency and amount.</summary>
    public static event AdAction<string, int>? GetRewardSuccessEvent { add => succeeded.Value += value; remove => succeeded.Value -= value; }

    public static void InitIfDoesntExist(Transform parent)
    {
        if (parent.FindChild("RewardForCode") == null)
            new SceneObject("RewardForCode", parent).Add<PMRewardForCode>();
    }

    /// <summary>Asks for a code. Nobody takes codes yet, so it is refused.</summary>
    public static void GetRewardForCode() =>
        MainThread.Post(() => EachHandler.Call(failed.Value, handler => handler("CAMPAIGN_DISABLED")));

    private static readonly PerRun<AdActionString?> failed = new();
    private static readonly PerRun<AdAction<string, int>?> succeeded = new();
}
