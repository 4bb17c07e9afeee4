using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Gains carry their sign, as losses do: the colour alone is not enough for everybody.</summary>
public sealed class SignedPoints : ComfortPointMessage
{
    protected override void Fill(MessageData message)
    {
        base.Fill(message);
        if (message.points > 0)
            ShowPoints(message.points, "+");
    }
}
