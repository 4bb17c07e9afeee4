using Kerbline.Engine.Interface;
using PluginAgents;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Looks first whether the player should be told of playing with others, then does what it is for.</summary>
public class MultiplayerPromotionButton : Button
{
    private int[] displayParams = [];
    private SmartProperty<int> displayNextAt = null!;

    public override void Clicked(Pointer pointer)
    {
        if (!pointer.IsPrimary)
            return;

        TryDisplayPromotion();
        base.Clicked(pointer);
    }

    [Callable]
    public override void Submitted()
    {
        TryDisplayPromotion();
        base.Submitted();
    }

    /// <summary>True when something was shown. Nothing is, so far: the lobby tells enough by itself.</summary>
    public bool TryDisplayPromotion()
    {
        if (PropertyKeys.MultiplayerVisited.Value)
            return false;

        bool isDue = GameManager.Instance is { GameResult: GameResult.Finished } && PropertyKeys.LessonsCompleted.Value >= displayNextAt.Value;
        if (isDue)
            Log.InfoFormat("Playing with others could be promoted, after {0} missions", PropertyKeys.LessonsCompleted.Value);

        return false;
    }

    protected override void Created()
    {
        displayParams = PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.MULTIPLAYER_PROMOTION, "5;5") ?? [];
        displayNextAt = Core.Data.GetProperty(
            "displayNextMultiplayerPromotionAt", PropertyKeys.LessonsCompleted.Value + displayParams.FirstOrDefault(5) - 1, Persistence.CloudName);
        base.Created();
    }
}
