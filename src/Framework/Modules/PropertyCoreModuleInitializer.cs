using System.Reflection;
using Velmorin.Advertisements;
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

        var wanted = property.PropertyType;
        string configured = config.GetProperty(key.TypeKey)?.Value ?? "";
        if (configured != "")
        {
            if (FindClass(configured, wanted) is { } type)
                return type;

            Log.ErrorFormat(
                "The reflected type {0} was not found in Assembly. This might've happened because of namespace change. " +
                "Please verify your 'Modules Facade Config' ({1}: it is to serve as {2})",
                configured,
                config.PlaceOf(key.TypeKey),
                wanted.Name);
            if (wanted == typeof(IAdvertsModule))
                return StandIns.For(wanted); // left out; without any other module there would be no game
        }

        return FindClass(key.DefaultType, wanted) ?? StandIns.For(wanted);
    }

    private static Type? FindClass(string name, Type wanted) =>
        ReflectionUtility.GetType(name) is { IsAbstract: false } type && wanted.IsAssignableFrom(type) ? type : null;
}
