using System.Reflection;
using Velmorin.Data;
using Velmorin.Utility;

namespace Velmorin.Initialization;

/// <summary>A framework module: it has a property in <see cref="Core"/>, and the configuration may name its class.</summary>
internal sealed class PropertyCoreModuleInitializer(PropertyInfo propertyInfo, Container config) : CoreModuleInitializer
{
    public override Type? ModuleType { get; } = ResolvePropertyType(propertyInfo, config);

    public override Type IdentifyingType => propertyInfo.PropertyType;

    protected override void Publish(ICoreModule? module) => propertyInfo.SetValue(null, module);

    private static Type? ResolvePropertyType(PropertyInfo property, Container config)
    {
        if (property.GetCustomAttribute<ModuleTypeKeyAttribute>() is not { } key)
        {
            Log.ErrorFormat("Cannot Initialize Property Core.{0}. No 'ModuleTypeKeyAttribute' found on it.", property.Name);
            return null;
        }

        string configured = config.GetProperty(key.TypeKey)?.Value ?? "";
        var type = FindClass(configured == "" ? key.DefaultType : configured, property.PropertyType);
        if (type == null && configured != "")
        {
            Log.ErrorFormat(
                "{0}: there is no class '{1}' that can serve as {2}. Please verify your 'Modules Facade Config'",
                config.PlaceOf(key.TypeKey),
                configured,
                property.PropertyType.Name);
        }

        return type ?? FindClass(key.DefaultType, property.PropertyType) ?? StandIns.For(property.PropertyType);
    }

    private static Type? FindClass(string name, Type wanted) =>
        ReflectionUtility.GetType(name) is { IsAbstract: false } type && wanted.IsAssignableFrom(type) ? type : null;
}
