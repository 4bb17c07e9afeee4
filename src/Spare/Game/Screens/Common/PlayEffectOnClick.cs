using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>An effect for each tap. None while the button beside it is off.</summary>
public class PlayEffectOnClick : Element, IClickTarget
{
    public Effect? effect;

    public void Clicked(Pointer pointer)
    {
        if (Object.Get<Button>() is null or { CanBeUsed: true })
            effect?.Play();
    }
}
