using Kerbline.Engine.Interface;
using Velmorin.Utility;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Large texts over the road. One per position; others wait for their place, the oldest first.</summary>
public class MessageDisplayManager : Element
{
    /// <summary>Units from this element to the default place of a message.</summary>
    private const float rise = 128;

    private const float samePlace = 1e-10f; // squared distance

    private readonly List<Message> messages = [];
    private readonly List<Message> messagesQueue = [];
    private GameManager? level;
    private int labelIndex;
    private bool isPlacing;

    public static MessageDisplayManager? Instance => World.Single<MessageDisplayManager>();

    public TextDisplayMode textDisplayMode;

    /// <summary>Template; lies below this element, switched off.</summary>
    public MessageLabel label = null!;

    /// <summary>How many messages can be seen at once.</summary>
    public int messageElementPool = 10;

    [Copied(false)] public Vector3 DefaultPosition { get; private set; }

    /// <summary>The number of a message is the place of its label here.</summary>
    [Copied(false)] public MessageLabel[] labels { get; private set; } = [];

    /// <param name="messageText">Text as it stands.</param>
    /// <param name="style">Null: <see cref="MessageStyle.Default"/>.</param>
    /// <param name="position">Null: the default place.</param>
    /// <param name="textAnimationTime">Seconds to come in.</param>
    /// <param name="duration">Seconds it stays.</param>
    /// <returns>Number for <see cref="StopMessageDisplay"/>; -1 when it has to wait.</returns>
    public virtual int DisplayMessage(
        string messageText,
        MessageStyle? style = null,
        Vector3? position = null,
        float textAnimationTime = 0.25f,
        float duration = 0.5f)
    {
        var message = new Message(
            position ?? DefaultPosition, InCase(messageText), duration, textAnimationTime, style ?? MessageStyle.Default);
        if (IsFree(message))
            return Place(message);

        messagesQueue.Add(message);
        return -1;
    }

    /// <summary>Whatever its label shows now. Other numbers are ignored.</summary>
    public virtual void StopMessageDisplay(int messageId) => labels.ElementAtOrDefault(messageId)?.StopAnimation();

    protected override void Started()
    {
        DefaultPosition = new Vector3(Area.Position + new Vector2(0, rise), 0);
        labels = new MessageLabel[messageElementPool];
        for (int i = 0; i < labels.Length; i++)
        {
            labels[i] = World.Copy(label, Transform);
            labels[i].Object.Active = true;
            labels[i].AnimationFinished += HandleFinished;
            labels[i].StopAnimation();
        }

        level = GameManager.Instance;
        level?.GameFinished += Reset;
        level?.LevelLoaded += Reset;
    }

    protected override void Destroyed()
    {
        if (level.Alive() is not { } known)
            return;

        known.GameFinished -= Reset;
        known.LevelLoaded -= Reset;
    }

    private string InCase(string text) => textDisplayMode switch
    {
        TextDisplayMode.ForceUpper => TextUtility.ToCase(text, TextCaseFormat.Upper),
        TextDisplayMode.ForceLower => TextUtility.ToCase(text, TextCaseFormat.Lower),
        _ => text
    };

    private bool IsFree(Message message) =>
        !messages.Exists(shown => Vector3.DistanceSquared(shown.position, message.position) < samePlace);

    /// <summary>On the next label, whatever it shows. Those who wait come after that, or they might get this very label.</summary>
    private int Place(Message message)
    {
        int index = labelIndex;
        labelIndex = (labelIndex + 1) % labels.Length;
        messages.Add(message);
        isPlacing = true;
        labels[index].StopAnimation();
        isPlacing = false;
        labels[index].ApplyStyle(message.style);
        labels[index].StartAnimation(message.duration, message.textAnimationTime, message);
        return index;
    }

    private void HandleFinished(Message finished)
    {
        messages.Remove(finished);
        if (!isPlacing)
            PlaceNext();
    }

    private void PlaceNext()
    {
        int next = messagesQueue.FindIndex(IsFree);
        if (next < 0)
            return;

        var message = messagesQueue[next];
        messagesQueue.RemoveAt(next);
        Place(message);
    }

    private void Reset()
    {
        messagesQueue.Clear();
        foreach (var shown in labels)
            shown.StopAnimation();
    }

    /// <summary>One that is shown, or waits. Times in seconds.</summary>
    public sealed record Message(Vector3 position, string text, float duration, float textAnimationTime, MessageStyle style);
}

public enum TextDisplayMode
{
    Normal = 0,
    ForceUpper = 1,
    ForceLower = 2,
}
