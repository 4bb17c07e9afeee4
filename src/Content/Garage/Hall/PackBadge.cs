using Kerbline.Engine.Interface;
using VirovovIror.Missions;
using VirovovIror.UI;

namespace Kerbline.Content.Garage.Hall;

/// <summary>A click opens the selection with this pack in the middle.</summary>
internal sealed class PackBadge : Behaviour, IClickTarget
{
    /// <summary>Its name.</summary>
    public string pack = "";

    public void Clicked(Pointer pointer)
    {
        if (!pointer.IsPrimary || pointer.IsDragging || Core.UI.GetWindow<NewMenuWindow>() is not { IsEnabled: true } menu)
            return;

        Core.UI.GetWindow<MissionPackSelectWindow>()?.Wanted = MissionPacksConfigNode.Current.GetMissionPackByName(pack);
        menu.OpenNormalMode();
    }
}
