namespace VirovovIror.UI;

/// <summary>The same for driving without a task: only the points.</summary>
public class FreeRideComfortPointMessage : ComfortPointMessage
{
    protected override void Fill(MessageData message) => ShowPoints(message.points, message.points < 0 ? "−" : "+");
}
