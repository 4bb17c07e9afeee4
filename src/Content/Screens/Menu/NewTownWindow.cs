using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Shows the town of the week and leads to the players there.</summary>
public sealed class NewTownWindow : ModalWindow
{
    public PictureWidget picture = null!;
    public Label townName = null!;

    [Callable]
    public void GoThere()
    {
        Hide();
        Core.UI.GetWindow<NewMenuWindow>()?.OpenMultiplayer();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (MultiplayerModule.GetWeeklyMissionPack() is not { } pack)
            return;

        townName.SetText(pack.PackNameLocaleKey);
        picture.Picture = Assets.Load<Picture>(pack.PackImagePath ?? "");
    }
}
