using Kerbline.Engine.Sound;

namespace Velmorin.Audio;

/// <summary>Small objects with a speaker each, to be put below the object that shall be heard.</summary>
public sealed class AudioGameobjectObjectPool : BaseObjectPool<SceneObject>
{
    /// <param name="size">So many lie ready from the start.</param>
    public AudioGameobjectObjectPool(int size)
    {
        World.KeepAcrossLoads(GameObject);
        Populate((uint)Math.Max(0, size));
    }

    public SceneObject GameObject { get; } = new(typeof(AudioGameobjectObjectPool).FullName + "Root");

    public override void Release(SceneObject element)
    {
        if (element.IsAlive)
        {
            element.Transform.SetParent(GameObject.Transform);
            element.Transform.LocalPosition = Vector3.Zero;
        }

        base.Release(element);
    }

    /// <summary>The pool's end.</summary>
    public override void Clear()
    {
        base.Clear();
        World.Destroy(GameObject);
    }

    protected override SceneObject CreateElement()
    {
        var element = new SceneObject("3dSoundGameObject", GameObject.Transform);
        element.Add<Speaker>();
        return element;
    }

    protected override void DestroyElement(SceneObject element) => World.Destroy(element);
}
