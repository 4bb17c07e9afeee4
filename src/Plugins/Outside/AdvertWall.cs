using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>A list of tasks that pay points. A press does the task.</summary>
internal sealed class AdvertWall(AdvertRequest request) : TestAdvert(request)
{
    private static readonly (string Name, int Points)[] tasks = [("Answer a question", 5), ("Watch a clip", 10), ("Play another game", 25)];

    private static readonly TextStyle name = TrialLook.Strong(62), points = TrialLook.Strong(54);

    private static readonly Rect leave = FromTop(1436, 944, 420, 100);

    private readonly bool[] isDone = new bool[tasks.Length];

    protected override bool CanLeave => true;

    protected override void Leave() => End(AdvertNews.Completed);

    /// <summary>Told to be done, all tasks are.</summary>
    protected override void Frame(float delta)
    {
        if (TrialRules.Current.End == TrialEnd.Done)
            Credits = tasks.Sum(task => task.Points);

        base.Frame(delta);
    }

    protected override void PressedAt(Vector2 place)
    {
        if (leave.Contains(place))
        {
            Leave();
            return;
        }

        for (int i = 0; i < tasks.Length; i++)
        {
            if (isDone[i] || !Place(i).Contains(place))
                continue;

            isDone[i] = true;
            Credits += tasks[i].Points;
        }
    }

    protected override void PaintContent(Painter painter)
    {
        painter.Text($"{Request.Network} OFFERS", name, new Vector2(64, 900), TrialLook.Text);
        for (int i = 0; i < tasks.Length; i++)
        {
            var place = Place(i);
            painter.Fill(place, isDone[i] ? TrialLook.Panel : TrialLook.Button, radius: 16);
            painter.Text(tasks[i].Name, ButtonText, new Vector2(place.X + 40, place.Centre.Y - 14), isDone[i] ? TrialLook.SoftText : TrialLook.Text);
            painter.Text(isDone[i] ? "DONE" : $"+{tasks[i].Points}", points, new Vector2(place.Max.X - 40, place.Centre.Y - 19),
                isDone[i] ? TrialLook.SoftText : TrialLook.Main, TextAlign.Right);
        }

        painter.Text($"Points until now: {Credits}. No task asks for anything real.", Small, new Vector2(64, 76), TrialLook.SoftText);
        PaintButton(painter, leave, "CLOSE", isMain: true);
    }

    private static Rect Place(int task) => FromTop(64, 220 + task * 190, Width - 128, 160);
}
