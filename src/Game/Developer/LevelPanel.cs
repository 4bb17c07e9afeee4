using Kerbline.Engine.Developer;
using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>Plays a level from the service in the scenery that stands, so that its author sees it without a build.</summary>
public sealed class LevelPanel() : DeveloperPanel("Level from the service")
{
    private string name = "level01";
    private string? answer;

    /// <param name="levelName">Without an ending.</param>
    public void Load(string levelName)
    {
        answer = null;
        if (GameManager.Instance is { } level)
            level.LoadLevelWWW(levelName, text => answer ??= text ?? "It is there.");
        else
            answer = "Start any mission first: the level comes into its scenery.";
    }

    protected override void Draw(PanelTools tools)
    {
        tools.Field("Name", ref name);
        if (tools.Button("Load"))
            Load(name);

        tools.Text(answer ?? "", GUIStyles.WarningText);
    }
}
