using FilteredLogger;
using Velmorin.Audio.Config;

namespace Velmorin.Audio;

/// <summary>Finds the recordings behind a key, in the order in which they are to be played.</summary>
internal sealed class AudioLibrary(AudioConfig config, string dataContainerKey)
{
    private readonly HashSet<string> reported = [];

    /// <summary>Empty, with one line in the log, when there is nothing to play.</summary>
    public Queue<Recording> Choose(string key)
    {
        var (recordings, sequence) = Find(key);
        if (recordings.Count == 0)
        {
            ReportOnce($"There is no audio key with name: {key} in audio config");
            return [];
        }

        switch (sequence)
        {
            case SequenceOfPlay.PlayOneRandomSound:
                return new([recordings[Chance.Looks.Range(0, recordings.Count)]]);
            case SequenceOfPlay.PlayOneSound:
                return new([recordings[NextIndex(key, recordings.Count)]]);
            case SequenceOfPlay.PlayAllSoundsRandomlyOneByOne:
                Utils.Shuffle(recordings);
                return new(recordings);
            default:
                return new(recordings);
        }
    }

    /// <summary>One line for each problem: some sounds are wanted in every frame.</summary>
    public void ReportOnce(string problem, Severity severity = Severity.Error)
    {
        if (reported.Add(problem))
            Log.Logger.Log(problem, 0, severity);
    }

    /// <summary>A group goes before a sound of the same name.</summary>
    private (List<Recording> Recordings, SequenceOfPlay Sequence) Find(string key)
    {
        if (config.audioGroupKeysData.Find(group => group.groupKey == key) is { } group)
            return (FindMembers(group), group.sequenceOfPlay);

        var found = config.audioData.FindAll(data => data.key == key);
        var recordings = found.ConvertAll(data => new Recording(data, data.additionalData));
        return (recordings, found.Count > 0 ? found[0].sequenceOfPlay : default);
    }

    private List<Recording> FindMembers(AudioGroupKeysData group)
    {
        var members = new List<Recording>();
        foreach (string key in group.audioGroupKeys.audioKeys)
        {
            if (config.audioData.Find(data => data.key == key) is { } data)
                members.Add(new Recording(data, group.overrideAudioSettings ? group.additionalData : data.additionalData));
            else
                ReportOnce($"There is no audio key with name: {key}, which the group {group.groupKey} names");
        }

        return members;
    }

    /// <summary>Each request takes the next one, also after a restart of the game.</summary>
    private int NextIndex(string key, int count)
    {
        if (count == 1)
            return 0;

        var next = Core.Data.GetProperty(key + "_PlayOneSound", 0, dataContainerKey);
        int index = next.Value < count ? Math.Max(0, next.Value) : 0;
        next.Value = index + 1;
        return index;
    }
}

/// <summary>A recording with the settings of this request; a group may bring its own.</summary>
internal readonly record struct Recording(AudioData Data, AudioAdditionalData Settings);
