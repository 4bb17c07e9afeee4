namespace VirovovIror.UI;

/// <param name="color">Of the edge round the words.</param>
public record MessageStyle(Color color, bool outline = true, MessageIcon icon = MessageIcon.None)
{
    public MessageStyle() : this(Color.White)
    {
    }

    public static MessageStyle Default { get; } = new();

    public static MessageStyle Warning { get; } = new(Color.Hex(0xFF4B4B), icon: MessageIcon.Warning);
}

/// <summary>Place in a message's list of icons.</summary>
public enum MessageIcon
{
    None = -1,
    Warning = 0,
    Star = 1,
}
