namespace VirovovIror.UI;

/// <param name="color">Of the words, and of the edge round them.</param>
public record MessageStyle(Color color, bool outline = true, MessageIcon icon = MessageIcon.None)
{
    public MessageStyle() : this(Color.White)
    {
    }

    public static MessageStyle Default { get; } = new();

    public static MessageStyle Warning { get; } = new(new Color(1, 0.92f, 0.016f), icon: MessageIcon.Warning);
}

/// <summary>Place in a message's list of icons.</summary>
public enum MessageIcon
{
    None = -1,
    Warning = 0,
    Star = 1,
}
