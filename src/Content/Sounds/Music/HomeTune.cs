namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// The game's own tune, in F major. It begins away from home and walks down to it in the bass; its head ("C D F, G A") returns in
/// the garage and in both results.
/// </summary>
internal static class HomeTune
{
    public const double Tempo = 90;

    public const string VerseChords = "Bbmaj9 C9sus4 Dm7 Am7 Bbmaj9 Am7 Gm9 F6/9";

    public const string BridgeChords = "Gm9 Am7 Bbmaj9 C9sus4 Gm9 Am7 Bbmaj9 C9sus4";

    public const string InterludeChords = "Dm9 Am7 Bbmaj9 F6/9 Gm9 Am7 Bbmaj9 C9sus4";

    public const string Verse = """
        C5:0.5 D5 F5:1.5 G5:0.5 A5:1 | G5:1.5 F5:0.5 D5:2 | C5:0.5 D5 F5:1.5 G5:0.5 C6:1 | A5:1.5 G5:0.5 E5:2 |
        C5:0.5 D5 F5:1.5 G5:0.5 A5:1 | C6:1.5 A5:0.5 G5:2 | F5:0.5 G5 A5:1.5 F5:0.5 D5:1 | F5:3 -:1
        """;

    public const string Bridge = """
        D5:2 F5:1 A5 | G5:3 E5:1 | F5:2 A5:1 C6 | Bb5:1.5 A5:0.5 G5:2 |
        D5:2 F5:1 A5 | G5:2 C6 | D6:1.5 C6:0.5 A5:1 F5 | G5:3 -:1
        """;

    /// <summary>Four bars that ask.</summary>
    public const string Question = "A5:1.5 G5:0.5 E5:1 D5 | E5:3 C5:0.5 D5 | F5:1.5 D5:0.5 C5:1 D5 | C5:3 -:1";

    /// <summary>Four that answer and lead back.</summary>
    public const string Answer = "Bb5:1.5 A5:0.5 F5:1 D5 | G5:1.5 E5:0.5 C5:2 | D5:1 F5 A5 C6 | D6:1 C6 G5:1.5 -:0.5";
}
