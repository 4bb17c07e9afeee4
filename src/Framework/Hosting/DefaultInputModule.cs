using Kerbline.Engine.Interface;

namespace Velmorin.Input;

[InitializeAfterModules(typeof(ILoggerConfiguratorModule))]
public sealed class DefaultInputModule : CoreModule, IInputModule
{
    public InterfaceInput EventSystem { get; private set; } = null!;

    protected override void Initialize()
    {
        var root = new SceneObject("Event System");
        World.KeepAcrossLoads(root);
        EventSystem = root.Add<InterfaceInput>();
    }

    protected override void Deinitialize()
    {
        if (EventSystem.Alive() != null)
            World.Destroy(EventSystem.Object);
    }
}
