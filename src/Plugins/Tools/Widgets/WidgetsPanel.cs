using Kerbline.Engine.Developer;

namespace PM;

/// <summary>Opens and closes the menus of the <see cref="WidgetGallery"/>, and asks questions with pictures.</summary>
public sealed class WidgetsPanel() : DeveloperPanel("Widgets")
{
    private WidgetGallery? gallery;
    private IOSPopupWithIcon? question;
    private string answer = "";
    private int app;

    protected override void Draw(PanelTools tools)
    {
        DrawQuestion(tools);
        var menus = MenuManagerPMGUI.Instance;
        if (gallery.Alive() is not { } shown)
        {
            if (tools.Button("Show"))
                gallery = WidgetGallery.Open();

            return;
        }

        foreach (string name in (ReadOnlySpan<string>)[WidgetGallery.Colours, WidgetGallery.Cards])
        {
            var state = menus.GetMenu(name)?.CurrentMenuState;
            if (!tools.Button($"{name}: {state}"))
                continue;

            if (state == MenuWindowPMGUI.MenuState.Open)
                menus.CloseMenu(name);
            else
                menus.OpenMenu(name);
        }

        if (tools.Button("Back"))
            menus.GoBack();

        if (tools.Button("Log touches"))
            DragObserverPMGUI.Instance?.DebugLog();

        if (tools.Button("Take away"))
            World.Destroy(shown.Object);

        tools.Text($"{menus.WindowsInCycle} in the way back. Tapped: {shown.News}");
    }

    private void DrawQuestion(PanelTools tools)
    {
        string[] apps = [.. PMMGAppList.mgAppList.Select(known => known.appId)];
        if (apps.Length == 0)
            return;

        if (question.Alive() is not { } popup)
        {
            question = popup = new SceneObject(nameof(IOSPopupWithIcon)).Add<IOSPopupWithIcon>();
            popup.Initialize(parent: null, apps);
            popup.ClickButtonEvent += button => answer = button;
        }

        tools.Choice("App", ref app, apps);
        if (tools.Button("Ask"))
            popup.ShowAppPopup(apps[app], apps[app], popup.IsAppInstalled(apps[app]) ? "It is there already." : "It is not there yet.", ["No, thanks", "Show me"]);

        tools.Text($"Answer: {answer}");
    }
}
