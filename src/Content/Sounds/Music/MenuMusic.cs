namespace Kerbline.Content.Sounds.Music;

/// <summary>107 seconds: verse, verse with voices added, bridge, verse with a second voice, an interlude of question and answer.</summary>
internal sealed class MenuMusic : Piece
{
    private readonly Player keys, bass, vibes, flute, second, padLeft, padRight, drums, tops;

    public MenuMusic() : base("menu_music", HomeTune.Tempo, 40)
    {
        Loops = true;
        Swing = 0.57;
        RoomTime = 1.7;
        Presence = 5;
        keys = Add(new("keys", -21.5) { Instrument = Instruments.ElectricPiano, Sway = 0.18, Room = 0.28 });
        bass = Add(new("bass", -23) { Instrument = Instruments.SoftBass, Room = 0, Looseness = 0.003 });
        vibes = Add(new("vibes", -22.5) { Instrument = Instruments.Vibraphone, Pan = 0.12, Room = 0.45, EchoBeats = 1.5 });
        flute = Add(new("flute", -24) { Instrument = Instruments.Flute, Pan = -0.15, Room = 0.5, EchoBeats = 1.5 });
        second = Add(new("second", -28) { Instrument = Instruments.Flute, Pan = -0.3, Room = 0.5 });
        padLeft = Add(new("pad left", -30) { Instrument = Instruments.Pad(1500, 1), Pan = -0.7, Room = 0.3 });
        padRight = Add(new("pad right", -30) { Instrument = Instruments.Pad(1500, 2), Pan = 0.7, Room = 0.3 });
        drums = Add(new("drums", -25) { Room = 0.1, Looseness = 0.003 });
        tops = Add(new("tops", -29) { Room = 0.12, Pan = 0.25, Looseness = 0.004 });
    }

    public override void Write()
    {
        var chords = Chord.Bars(string.Join(
            ' ', HomeTune.VerseChords, HomeTune.VerseChords, HomeTune.BridgeChords, HomeTune.VerseChords, HomeTune.InterludeChords));
        var bridge = Note.Read(64, 0.6, HomeTune.Bridge);
        var lastVerse = Note.Read(96, 0.66, HomeTune.Verse);
        Note[] verses = [.. Note.Read(0, 0.62, HomeTune.Verse), .. Note.Read(32, 0.66, HomeTune.Verse), .. lastVerse];
        var question = Note.Read(128, 0.58, HomeTune.Question);
        var answer = Note.Read(144, 0.6, HomeTune.Answer);
        vibes.Play([.. verses, .. answer]);
        flute.Play([.. bridge, .. question]);

        // The second voice goes along below, on tones of the chord.
        second.Play(from note in lastVerse
                    where note.Length >= 1
                    let below = Below(note.Key, chords[(int)note.Beat / Beats][0])
                    select note with { Key = below, Strength = note.Strength * 0.8 });

        Note[] tune = [.. verses, .. bridge, .. question, .. answer];
        var hands = new Hands(52, 70);
        for (int bar = 0; bar < Bars; bar++)
        {
            var chord = chords[bar][0];
            int[] voices = hands.Find(chord, Playing.Held(tune, bar * Beats));
            Accompany(bar, chord, chords[(bar + 1) % Bars][0], voices);
            Drum(bar);
        }
    }

    /// <summary>The interlude goes as quietly.</summary>
    private static bool IsBridge(int bar) => bar is >= 16 and < 24 or >= 32;

    private static bool IsFull(int bar) => bar is >= 8 and < 16 or >= 24 and < 32;

    /// <summary>A tone of the chord, at least a third below, that rubs against no other tone of it.</summary>
    private static int Below(int key, Chord chord)
    {
        int below = key - 3;
        while (!chord.Has(below) || chord.Has(below - 1) || chord.Has(below + 1))
            below--;
        return below;
    }

    private void Accompany(int bar, Chord chord, Chord next, int[] voices)
    {
        if (IsBridge(bar))
        {
            keys.Play(Playing.Strike(bar, voices, (0, 3.7, 0.42)));
            bass.Play(Playing.Bass(bar, chord, next, 31, (0, 2.8, 'r', 0.6), (3, 0.9, 'f', 0.45)));
        }
        else
        {
            keys.Play(bar % 2 == 0
                ? Playing.Strike(bar, voices, (0, 1.4, 0.5), (1.5, 2.2, 0.36))
                : Playing.Strike(bar, voices, (0, 2.3, 0.5), (2.5, 0.45, 0.3), (3, 0.9, 0.36)));
            bass.Play(Playing.Bass(
                bar, chord, next, 31, (0, 1.4, 'r', 0.7), (1.5, 0.45, 'r', 0.45), (2, 1.4, 'f', 0.55), (3.5, 0.45, 'a', 0.5)));
        }

        if (!IsBridge(bar) && !IsFull(bar))
            return;

        padLeft.Play(Playing.Strike(bar, voices, (0, 3.8, 0.5)));
        padRight.Play(Playing.Strike(bar, voices, (0, 3.8, 0.5)));
    }

    private void Drum(int bar)
    {
        bool isLast = bar % 8 == 7;
        if (IsBridge(bar))
        {
            drums.Beat(Drums.Kick, bar, "7...............")
                .Beat(Drums.Rim, bar, isLast ? "........3....343" : "............3...");
            tops.Beat(Drums.Shaker, bar, "5.3.7.3.");
            return;
        }

        drums.Beat(Drums.Kick, bar, bar % 2 == 0 ? "8.....5...7....." : "8.........7..4..")
            .Beat(Drums.Rim, bar, isLast ? "....4.......4.23" : "....4.......4...");
        tops.Beat(Drums.Hat, bar, IsFull(bar) ? "6.4.7.4.6.4.7.5." : "6...7...6...7.3.");
        if (IsFull(bar))
            tops.Beat(Drums.Shaker, bar, "4242");
    }
}
