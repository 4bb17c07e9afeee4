using Velmorin.Plugins.Adverts;

namespace PM.CoreModule.Advertisement;

internal sealed class InteractiveIcons : IInteractiveIcons
{
    public bool IsAvailable => PluginManager.IsFunctionalityEnable(PMFunctionality.interactive_icons);

    public void RegisterInteractiveIconPlacement(int x, int y, int size) => PluginManager.RegisterInteractiveIconPlace(x, y, size);

    public void UnregisterInteractiveIconPlacement(int x, int y, float timeToHide) =>
        PluginManager.UnregisterInteractiveIconPlace(x, y, timeToHide);

    public void RegisterSceneInteractiveIcon(int iconId) => PluginManager.RegisterSceneInteractiveIcon(iconId);

    public void UnegisterSceneInteractiveIcon(int iconId, float timeToHide) => PluginManager.UnregisterSceneInteractiveIcon(iconId, timeToHide);
}
