using Velmorin.Hosting;
using Velmorin.Plugins.Adverts;

namespace PM.CoreModule.Advertisement;

internal sealed class InteractiveIcons : IInteractiveIcons
{
    private readonly List<string> shown = [];

    public IReadOnlyList<string> ShownVariants => shown;

    public bool IsShown => shown.Count > 0;

    public bool IsAvailable => PluginManager.IsFunctionalityEnable(PMFunctionality.interactive_icons);

    public event Action<string>? IconsShown;

    public event Action<string>? IconsHidden;

    public void Show(string variant)
    {
        shown.Add(variant);
        EachHandler.Call(IconsShown, variant);
    }

    public void Hide(string variant)
    {
        shown.Remove(variant);
        EachHandler.Call(IconsHidden, variant);
    }

    public void InitializeCoreUIInteractiveIcon(SceneObject icon) => icon.Add<CoreUIInteractiveIcon>();

    public void RegisterInteractiveIconPlacement(int x, int y, int size) => PluginManager.RegisterInteractiveIconPlace(x, y, size);

    public void UnregisterInteractiveIconPlacement(int x, int y, float timeToHide) =>
        PluginManager.UnregisterInteractiveIconPlace(x, y, timeToHide);

    public void RegisterSceneInteractiveIcon(int iconId) => PluginManager.RegisterSceneInteractiveIcon(iconId);

    public void UnegisterSceneInteractiveIcon(int iconId, float timeToHide) => PluginManager.UnregisterSceneInteractiveIcon(iconId, timeToHide);
}
