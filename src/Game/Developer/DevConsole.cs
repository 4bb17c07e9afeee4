using Kerbline.Engine.Developer;

namespace VirovovIror;

/// <summary>The buttons of <see cref="DevGUITools"/>. Each closes the console.</summary>
internal sealed class DevConsole(DevGUITools tools) : DeveloperPanel("Console")
{
    /// <summary>Players must not lose all that they have by some taps.</summary>
    private bool asksToClear;

    protected override void Draw(PanelTools panel)
    {
        panel.Text(BuildVersionInfo.BuildVersion.Instance.BuildInfo?.ToString() ?? "");
        var packed = Levels.ScenesInBundles.names;
        panel.Text($"{packed.Count(Scenes.IsRegistered)} of {packed.Count} scenes that may come in packs are here");
        if (asksToClear)
        {
            panel.Text("Delete all saved games and settings, and quit?", GUIStyles.WarningText);
            if (panel.Button("Delete"))
                Do(tools.ButtonAction, 0);

            panel.SameLine();
            if (panel.Button("Keep"))
                asksToClear = false;

            return;
        }

        if (panel.Button(tools.promptButtons[0]))
            asksToClear = true;

        for (int i = 0; i < tools.promptButtonsPM.Count; i++)
        {
            if (panel.Button(tools.promptButtonsPM[i]))
                Do(tools.PMButtonAction, i);
        }
    }

    private void Do(Action<int> action, int value)
    {
        asksToClear = IsOpen = false;
        action(value);
    }
}
