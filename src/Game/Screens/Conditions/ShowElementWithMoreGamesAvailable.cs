namespace VirovovIror.UI;

/// <summary>Where there is a list of other games.</summary>
public class ShowElementWithMoreGamesAvailable : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => Core.Adverts.MoreGames.IsAvailable();

    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Initialized += SetState;
        else
            Core.Plugins?.Initialized -= SetState;
    }
}
