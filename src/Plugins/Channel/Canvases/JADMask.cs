namespace Kerbline.Plugins.Channel;

/// <summary>Covers the screen until the channel's first advert could stand. The channel takes it away.</summary>
public sealed class JADMask : Behaviour
{
    public SceneObject View = null!;

    /// <param name="val">Whatever the channel says with it.</param>
    public void Show(string val) => View.Active = false;

    protected override void Started() => View.Active = false;
}
