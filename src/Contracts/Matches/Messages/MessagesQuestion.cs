namespace OBRIN;

/// <summary>
/// Asks for messages. Without any the service holds the question for up to <see cref="Patience"/> seconds; then an empty answer
/// comes, and the game asks again.
/// </summary>
public sealed class MessagesQuestion
{
    public const int Patience = 20;

    /// <summary>Ids that were read. Until they are named, messages come again.</summary>
    public long[] seen { get; set; } = [];
}

public sealed class GetMessagesArgs
{
    /// <summary>In the order in which they were sent.</summary>
    public Message[] messages { get; set; } = [];
}
