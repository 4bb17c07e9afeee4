using Kerbline.Engine.Sound;

namespace Velmorin.Audio;

/// <summary>Small objects with a speaker each, to be put below the object that shall be heard.</summary>
public sealed class AudioGameobjectObjectPool(int size) : AudioPool<SceneObject>(size)
{
    public override void Release(SceneObject element)
    {
        if (element.IsAlive)
        {
            element.Transform.SetParent(GameObject.Transform);
            element.Transform.LocalPosition = Vector3.Zero;
        }

        base.Release(element);
    }

    protected override SceneObject CreateElement()
    {
        var element = new SceneObject("3dSoundGameObject", GameObject.Transform);
        element.Add<Speaker>();
        return element;
    }
}
