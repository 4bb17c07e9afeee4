using System.Linq.Expressions;
using System.Reflection;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Animation;

/// <summary>A number of an object or component that a motion writes.</summary>
internal sealed class ChangedValue
{
    private readonly Curve curve;
    private readonly EngineObject target;
    private readonly Func<float> read;
    private readonly Action<float> write;
    private readonly Action? told;
    private readonly bool isSwitch;
    private float old;

    private ChangedValue(Track track, EngineObject target, Func<float> read, Action<float> write)
    {
        curve = track.Curve;
        isSwitch = track.Kind == TrackKind.Visible;
        told = target is Behaviour behaviour ? behaviour.Animated : null;
        this.target = target;
        this.read = read;
        this.write = write;
    }

    /// <summary>Null, and a warning, when the object has no such number.</summary>
    public static ChangedValue? Find(Track track, SceneObject place)
    {
        switch (track.Kind)
        {
            case TrackKind.Opacity:
                var group = place.GetOrAdd<ElementGroup>();
                return new ChangedValue(track, group, () => group.Opacity, value => group.Opacity = value);
            case TrackKind.Visible:
                return new ChangedValue(track, place, () => place.Active ? 1 : 0, value => place.Active = value > 0.5f);
        }

        string[] names = track.Member.Split('.');
        var component = place.Components.FirstOrDefault(component => component.GetType().Name == names[0]);
        var member = names.Length == 2 ? component?.GetType().GetMember(names[1]).FirstOrDefault() : null;
        var kind = member switch
        {
            PropertyInfo { CanRead: true, CanWrite: true } property => property.PropertyType,
            FieldInfo { IsInitOnly: false } field => field.FieldType,
            _ => null
        };
        if (kind != typeof(float))
        {
            Journal.Warning($"A motion finds no number \"{track.Member}\".", place);
            return null;
        }

        // Compiled once: writing by reflection would make garbage in every frame.
        var access = Expression.MakeMemberAccess(Expression.Constant(component), member!);
        var input = Expression.Parameter(typeof(float));
        return new ChangedValue(
            track,
            component!,
            Expression.Lambda<Func<float>>(access).Compile(),
            Expression.Lambda<Action<float>>(Expression.Assign(access, input), input).Compile());
    }

    public void Begin() => old = target.IsAlive ? read() : 0;

    public void Write(float time, float weight)
    {
        if (!target.IsAlive)
            return;

        float value = curve.At(time);
        write(isSwitch ? value : Maths.Lerp(old, value, weight));
    }

    /// <summary>Tells a behaviour after all its values are written.</summary>
    public void Tell()
    {
        if (told != null && target.IsAlive)
            Guard.Run(told, target);
    }
}
