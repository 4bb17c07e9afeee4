using Velmorin.Effects;

namespace VirovovIror.Utilities;

/// <summary>Lets a sign on the same object come with an effect, and step back with it when it is pressed.</summary>
public class InteractiveIconEffectHandler : Behaviour
{
    private Effect? iconEffect;
    private CoreUIInteractiveIcon? icon;

    protected override void Created() => iconEffect = Object.GetInChildren<Effect>(inactiveToo: true);

    protected override void Started()
    {
        icon = Object.Get<CoreUIInteractiveIcon>();
        icon?.IconShowEvent += HandleShown;
        icon?.IconClikedEvent += HandleClicked;
    }

    protected override void Destroyed()
    {
        icon?.IconShowEvent -= HandleShown;
        icon?.IconClikedEvent -= HandleClicked;
    }

    private void HandleShown(int id)
    {
        if (iconEffect is { IsPlaying: false } effect)
            effect.Play();
    }

    private void HandleClicked(int id)
    {
        if (iconEffect is { IsPlaying: false } effect)
            effect.PlayReverse();
    }
}
