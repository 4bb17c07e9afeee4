using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Experience;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Follows the player's rank as it is shown, which may lag behind the true one while it is counted.</summary>
public sealed class RankProgress : Element
{
    public RankShield field = null!;
    public RankShield? next;
    public Label? title;
    public Label? points;
    public ProgressBar? bar;

    protected override void Switched(bool on)
    {
        if (!Core.IsInitialized)
            return;

        var (rank, share) = (PropertyKeys.RankDisplay.Property, PropertyKeys.ExperienceNormalized.Property);
        if (on)
        {
            rank.ValueChanged += ShowRank;
            share.ValueChanged += ShowShare;
            ShowRank(rank);
        }
        else
        {
            rank.ValueChanged -= ShowRank;
            share.ValueChanged -= ShowShare;
        }
    }

    private void ShowRank(long rank)
    {
        field.Rank = (int)rank;
        next?.Rank = (int)rank + 1;
        title?.SetText("menuRank", $"{rank}");
        ShowShare(PropertyKeys.ExperienceNormalized.Value);
    }

    private void ShowShare(float share)
    {
        bar?.Share = share;
        if (points != null && Core.GetModule<ExperienceModule>()?.GetExperienceForNextLevel(PropertyKeys.RankDisplay.Value) is { } needed)
            points.SetTextDirectly($"{share * needed:0} / {needed:0}");
    }
}
