namespace Kerbline.Service;

/// <summary>How a service is to run.</summary>
public sealed record ServiceSettings
{
    /// <summary>Everything that it keeps lies there.</summary>
    public required string Folder { get; init; }

    /// <summary>False: only programs on this computer can reach it.</summary>
    public bool IsOpen { get; init; }

    /// <summary>0: any free one.</summary>
    public int Port { get; init; }

    /// <summary>Of all games together; null: any number. Files must be left for the service itself, or it would fall over.</summary>
    public long? MostConnections { get; init; } = OpenFiles.Most / 2;

    /// <summary>UDP port of rooms that run beside it, for <see cref="Contracts.Hello"/>; 0: there are none. <see cref="ServiceHost"/> sets it.</summary>
    public int RoomPort { get; init; }

    /// <summary>Connection text of a PostgreSQL server; null: a file in <see cref="Folder"/>.</summary>
    public string? Database { get; init; }

    /// <summary>Seven days. Shorter ones let tests and trials see many weeks.</summary>
    public TimeSpan WeekLength { get; init; } = TimeSpan.FromDays(7);

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Hears what went wrong, from any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
