namespace Velmorin.Audio;

/// <summary>Kinds of sound files by the ends of their names.</summary>
public static class AudioFileType
{
    public const string Ogg = ".ogg";
    public const string Mp3 = ".mp3";
    public const string Aif = ".aif";
    public const string Wav = ".wav";
    public const string Xm = ".xm";
    public const string Mod = ".mod";
    public const string It = ".it";
    public const string S3M = ".s3m";

    public static IReadOnlyList<string> AudioExtensions { get; } = [Ogg, Mp3, Aif, Wav, Xm, Mod, It, S3M];

    /// <param name="path">Its ending counts as it is written.</param>
    public static AudioContainer GetAudioType(string path) => Path.GetExtension(path) switch
    {
        Ogg => AudioContainer.OggVorbis,
        Mp3 => AudioContainer.Mpeg,
        Aif => AudioContainer.Aiff,
        Wav => AudioContainer.Wav,
        Xm => AudioContainer.Xm,
        Mod => AudioContainer.Mod,
        It => AudioContainer.It,
        S3M => AudioContainer.S3M,
        _ => AudioContainer.Unknown
    };
}
