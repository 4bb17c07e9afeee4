using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

/// <summary>
/// Moves, turns or scales its object. It hands its share to the object's <see cref="TransformationsController"/>, so that several
/// effects can work on one object.
/// </summary>
public abstract class TransformEffector : Effector
{
    [Copied] private TransformationsController? effectorTransform;

    /// <summary>Under which the controller keeps the share; 0 until the first use.</summary>
    public int TransformationId { get; private set; }

    protected TransformationsController EffectorTransform
    {
        get
        {
            if (effectorTransform != null)
                return effectorTransform;

            effectorTransform = Object.Get<TransformationsController>()
                ?? Object.Add<TransformationsController>(each => each.Initialize());
            TransformationId = effectorTransform.Register(this);
            return effectorTransform;
        }
    }
}
