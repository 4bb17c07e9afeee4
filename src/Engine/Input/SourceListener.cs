namespace Kerbline.Engine.Input;

/// <summary>Waits for one press on one device, for the choice of keys.</summary>
internal sealed class SourceListener(InputDevice device, bool buttonsOnly)
{
    private readonly Pending<InputSource> heard = new();

    public Operation<InputSource> Heard => heard;

    /// <summary>True when nobody else shall see it.</summary>
    public bool Takes(in InputEvent news)
    {
        if (news.Kind == InputEventKind.Down && news.Source == Keys.Escape)
        {
            GiveUp();
            return true;
        }

        bool isPress = news.Kind == InputEventKind.Down || news.Kind == InputEventKind.Pushed && !buttonsOnly && IsNewPush(news);
        if (!isPress || news.Source.Device != device)
            return false;

        if (news.Kind == InputEventKind.Pushed)
        {
            news.Pad!.Silence((PadAxis)news.Source.Code);
            heard.Finish(InputSource.Of((PadAxis)news.Source.Code, Math.Sign(news.Strength)));
            return true;
        }

        heard.Finish(news.Source);
        return true;
    }

    public void GiveUp() => heard.Fail(new OperationCanceledException("Nothing was chosen."));

    /// <summary>A stick that was held before is no answer; it has to come from its rest.</summary>
    private static bool IsNewPush(in InputEvent news) =>
        Math.Abs(news.Strength) > 0.5f && Math.Abs(news.Pad!.Axis((PadAxis)news.Source.Code)) <= 0.5f;
}
