using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Channel;

/// <summary>Something that moves: the press counts, since it has gone on before the button is let go.</summary>
public sealed class FallingGift : Behaviour, IPressTarget
{
    public event Action? Caught;

    public void Pressed(Pointer pointer) => Caught?.Invoke();

    public void Released(Pointer pointer) { }
}
