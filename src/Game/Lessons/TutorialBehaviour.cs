using GameStateRecording;
using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>
/// A step of a lesson: lies on a state of its graph and does its work when the lesson comes there. A target that is missing is passed
/// over.
/// </summary>
public abstract class TutorialBehaviour : StateBehaviour
{
    /// <summary>Once, before the lesson begins: find what you need.</summary>
    public virtual void CacheData() { }

    /// <summary>After that: what a rewind takes back, too.</summary>
    public virtual void KeepIn(SettingsRecorder memory) { }

    /// <summary>The lesson is over: take back what you have changed.</summary>
    public virtual void DestroyData() { }

    /// <summary>Does the work of the step.</summary>
    protected abstract void Enter(StatePlayer lesson);

    protected override void Entered(StatePlayer player) => Enter(player);

    /// <param name="name">Of an object.</param>
    /// <param name="isDisabled">It sleeps, and is found by <see cref="ObejctsReferences"/>.</param>
    protected internal static SceneObject? FindObject(string name, bool isDisabled = false) =>
        name == "" ? null : isDisabled ? ObejctsReferences.Instance?.Find(name) : World.FindNamed(name);
}
