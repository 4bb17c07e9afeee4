namespace Velmorin.Audio;

/// <summary>A pool whose elements lie on or below one object that outlives all scenes.</summary>
public abstract class AudioPool<T> : BaseObjectPool<T> where T : EngineObject
{
    /// <param name="size">So many lie ready from the start.</param>
    protected AudioPool(int size)
    {
        GameObject = new SceneObject(GetType().FullName + "Root");
        World.KeepAcrossLoads(GameObject);
        Populate((uint)Math.Max(0, size));
    }

    public SceneObject GameObject { get; }

    /// <summary>The pool's end: sounds that still run on its object stop.</summary>
    public override void Clear()
    {
        base.Clear();
        World.Destroy(GameObject);
    }

    protected override void DestroyElement(T element) => World.Destroy(element);
}
