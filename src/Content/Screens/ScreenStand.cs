using Kerbline.Content.Player;
using Velmorin;
using Velmorin.Data;
using Velmorin.UI;
using Velmorin.Utility;
using VirovovIror;

namespace Kerbline.Content.Screens;

/// <summary>Shows one screen alone, with the window system but without the game's states. For tools and tests.</summary>
public static class ScreenStand
{
    /// <summary>Starts the framework if it does not run yet.</summary>
    public static IEnumerator<Wait> Start()
    {
        if (Core.IsInitialized)
            yield break;

        // The game's classes, so that buttons find their commands, but not its modules.
        foreach (var assembly in new[] { typeof(GameplaySettings).Assembly, typeof(ScreenStand).Assembly })
            ReflectionUtility.Include([.. assembly.GetTypes().Where(type => !type.IsAssignableTo(typeof(ICoreModule)))]);

        Core.Config = ConfigTools.LoadConfig();
        Core.Config.GetProperty("states/initialState", "").Value = "";
        bool isStarted = false;
        Core.Initialize(_ => isStarted = true);
        yield return Wait.Until(() => isStarted);
        SpeedUnits.Choose();
        ScreenList.LoadKept();
    }

    /// <summary>Takes away what was shown.</summary>
    public static void Clear()
    {
        foreach (var window in Core.UI.GetWindows<Window>().Where(window => !window.IsHidden))
            Core.UI.UnloadRegisteredWindow(window);

        ScreenList.LoadKept();
    }

    /// <summary>In place of what was shown before.</summary>
    public static IEnumerator<Wait> Show(ScreenPlan plan)
    {
        yield return Wait.For(Start());
        Clear();
        if (plan.LiesOver != null)
            yield return Scenes.Load(plan.LiesOver, additive: false);

        if (Core.UI.GetWindow<Window>(plan.Key) is not { } window)
            window = (Window)Core.UI.LoadAndRegisterWindow(plan.Path)!;

        window.ShowWithoutTransition();
        plan.Sample?.Invoke(window);
    }
}
