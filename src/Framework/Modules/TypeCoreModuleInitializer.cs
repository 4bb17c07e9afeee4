namespace Velmorin.Initialization;

/// <summary>A module of the game: found by its class and reached through <see cref="Core.GetModule{T}"/>.</summary>
internal sealed class TypeCoreModuleInitializer(Type type) : CoreModuleInitializer
{
    public override Type ModuleType => type;

    public override Type IdentifyingType => type;
}
