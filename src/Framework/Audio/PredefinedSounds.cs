namespace Velmorin.Audio;

/// <summary>Sounds that every program has, by the keys that the configuration gives them.</summary>
public class PredefinedSounds : IPredefinedSounds
{
    public PredefinedSound buttonClick = new();

    IPredefinedSound IPredefinedSounds.ButtonClick => buttonClick;
}

public class PredefinedSound : IPredefinedSound
{
    public string key = "";

    public void Play(Action? playbackEndedCallback = null) => Core.Audio.Play(key, playbackEndedCallback);
}
