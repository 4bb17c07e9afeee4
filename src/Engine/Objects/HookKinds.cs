using System.Reflection;

namespace Kerbline.Engine;

/// <summary>The hooks that are called every frame or step, so that a behaviour costs nothing for those it does not have.</summary>
[Flags]
internal enum HookKinds { None = 0, PhysicsStep = 1, Frame = 2, LateFrame = 4 }

internal static class HookKindsOfTypes
{
    private static readonly PerRun<Dictionary<Type, HookKinds>> known = new(() => []);

    public static HookKinds Of(Type behaviour)
    {
        var types = known.Value;
        if (!types.TryGetValue(behaviour, out var kinds))
        {
            kinds = Overrides(behaviour, "PhysicsStep", HookKinds.PhysicsStep)
                | Overrides(behaviour, "Frame", HookKinds.Frame)
                | Overrides(behaviour, "LateFrame", HookKinds.LateFrame);
            types.Add(behaviour, kinds);
        }

        return kinds;
    }

    private static HookKinds Overrides(Type behaviour, string hook, HookKinds kind)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var method = behaviour.GetMethod(hook, any, Type.EmptyTypes);
        return method!.DeclaringType == typeof(Behaviour) ? HookKinds.None : kind;
    }
}
