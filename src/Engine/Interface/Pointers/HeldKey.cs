using Kerbline.Engine.Input;

namespace Kerbline.Engine.Interface;

/// <summary>A key that acts again and again while it is held.</summary>
internal sealed class HeldKey(float firstWait, float nextWait)
{
    private float wait;

    public Keys Key { get; private set; }

    public void Press(Keys key)
    {
        Key = key;
        wait = firstWait;
    }

    /// <summary>Once a frame.</summary>
    public bool IsDue()
    {
        if (!Keyboard.IsDown(Key) || (wait -= Clock.RealDelta) > 0)
            return false;

        wait = nextWait;
        return true;
    }
}
