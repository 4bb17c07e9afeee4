namespace Velmorin.Audio;

/// <summary>How a sound file is built.</summary>
public enum AudioContainer { Unknown, OggVorbis, Mpeg, Aiff, Wav, Xm, Mod, It, S3M }
