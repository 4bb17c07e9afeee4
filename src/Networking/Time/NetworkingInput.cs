namespace Velmorin.Networking.Input;

/// <summary>The controls of one player over the last moments.</summary>
public sealed class NetworkingInput : INetworkingInput
{
    /// <summary>More than anybody does before it takes effect: others may say that theirs never does.</summary>
    private const int most = 100;

    public List<NetworkInputData> input { get; } = [];

    /// <summary>Of the last record that was taken.</summary>
    public float lastExecutedTimestampe { get; private set; } = float.MinValue;

    public void RegisterInput(NetworkInputData newInput)
    {
        input.Add(newInput);
        var inForce = FindLastInput();
        while (input.Count > 1 && input[0] != inForce || input.Count > most)
            input.RemoveAt(0);
    }

    /// <summary>An empty one when none is due. Do not write into it.</summary>
    public NetworkInputData GetLastInput() => FindLastInput() ?? Networking.NoInput;

    /// <summary>The next record that is due and has not been taken; null when there is none.</summary>
    public NetworkInputData? TakeDue()
    {
        for (int i = 0; i < input.Count && input[i].executeTimestamp <= Networking.timestamp; i++)
        {
            if (input[i].executeTimestamp <= lastExecutedTimestampe)
                continue;

            lastExecutedTimestampe = input[i].executeTimestamp;
            return input[i];
        }

        return null;
    }

    private NetworkInputData? FindLastInput() => input.FindLast(record => record.executeTimestamp <= Networking.timestamp);
}
