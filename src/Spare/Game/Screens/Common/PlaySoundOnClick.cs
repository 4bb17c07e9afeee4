using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>A sound for each tap, heard in a paused level, too. Silent while the button beside it is off.</summary>
public class PlaySoundOnClick : Element, IClickTarget
{
    [KeyOf(KeyKind.Sound)]
    public string soundKey = "";

    public void Clicked(Pointer pointer)
    {
        if (Object.Get<Button>() is null or { CanBeUsed: true } && Core.Audio.Play(soundKey) is { } sound)
            sound.IgnoreListenerPause = true;
    }
}
