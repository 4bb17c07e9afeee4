using Kerbline.Engine.Interface;
using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>Each click chooses the next of its pictures; <see cref="SetSprite"/> shows it.</summary>
public class SwitchSpriteButton : Element, IClickTarget
{
    private int currentSprite;

    public Widget[] sprites = [];

    public virtual void Clicked(Pointer pointer) => currentSprite = sprites.Length == 0 ? 0 : (currentSprite + 1) % sprites.Length;

    [Callable]
    public virtual void SetSprite() => Show(currentSprite);

    protected void Show(int shown)
    {
        for (int i = 0; i < sprites.Length; i++)
            sprites[i].Object.Active = i == shown;
    }
}
