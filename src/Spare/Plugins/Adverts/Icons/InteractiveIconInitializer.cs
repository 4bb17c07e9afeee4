/// <summary>Makes its object a <see cref="CoreUIInteractiveIcon"/>.</summary>
public sealed class InteractiveIconInitializer : Behaviour
{
    protected override void Created() => Core.Plugins.Ads.InteractiveIcons.InitializeCoreUIInteractiveIcon(Object);
}
