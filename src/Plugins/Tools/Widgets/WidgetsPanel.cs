using Kerbline.Engine.Developer;

namespace PM;

/// <summary>Opens and closes the menus of the <see cref="WidgetGallery"/>.</summary>
public sealed class WidgetsPanel() : DeveloperPanel("Widgets")
{
    private WidgetGallery? gallery;

    protected override void Draw(PanelTools tools)
    {
        var menus = MenuManagerPMGUI.Instance;
        if (gallery.Alive() is not { } shown)
        {
            if (tools.Button("Show"))
                gallery = WidgetGallery.Open();

            return;
        }

        foreach (string name in (ReadOnlySpan<string>)[WidgetGallery.Colours, WidgetGallery.Cards])
        {
            if (tools.Button($"{name}: {menus.GetMenu(name)?.CurrentMenuState}"))
                menus.OpenMenu(name);
        }

        if (tools.Button("Back"))
            menus.GoBack();

        if (tools.Button("Take away"))
            World.Destroy(shown.Object);

        tools.Text($"{menus.WindowsInCycle} in the way back. Tapped: {shown.News}");
    }
}
