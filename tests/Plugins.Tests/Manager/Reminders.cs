using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Tests.Promotion;
using PM;

namespace Kerbline.Plugins.Tests.Manager;

/// <summary>Reminders that a configuration brings: they come so many hours after the player has left, whenever that is.</summary>
public sealed class Reminders : IDisposable
{
    private readonly PromotionRun run = new();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("1", "24", 23, null)]
    [InlineData("1", "24", 25, "Come back")]
    [InlineData("1", "soon", 25, null)]
    [InlineData("many", "24", 25, null)]
    [InlineData("0", "24", 25, null)]
    public void ComeWhenTheyAreDue(string count, string hours, int away, string? expected)
    {
        Assert.Null(Leave(away));
        run.Set("PM_LOCAL_NOTIFICATION_BODY_1", "Come back");
        run.Set("PM_LOCAL_NOTIFICATION_FIREDATE_1", hours);
        run.Set("PM_LOCAL_NOTIFICATIONS_COUNT", count);
        Assert.Equal(expected, Leave(away));
        Assert.Equal(expected, Leave(away)); // counted from each time that he leaves
    }

    [Fact]
    public void WhatALaterConfigurationLeavesOutStays()
    {
        run.Set("PM_LOCAL_NOTIFICATION_BODY_1", "Come back");
        run.Set("PM_LOCAL_NOTIFICATION_FIREDATE_1", "24");
        run.Set("PM_LOCAL_NOTIFICATIONS_COUNT", "1");
        run.Set("PM_LOCAL_NOTIFICATION_BODY_1", "");
        run.Set("PM_LOCAL_NOTIFICATIONS_COUNT", "");
        Assert.Equal("Come back", Leave(25));
    }

    [Theory]
    [InlineData("mon-sun", "Monday Tuesday Wednesday Thursday Friday Saturday Sunday")]
    [InlineData("sat-sun", "Saturday Sunday")]
    [InlineData("wed;;mon;wed", "Wednesday Monday Wednesday")]
    [InlineData("Mon; tue;fri", "Friday")]
    [InlineData("", "")]
    public void DaysOfTheWeek(string text, string days) => Assert.Equal(days, string.Join(' ', NotificationWithQuotes.SetDays(text)));

    [Fact]
    public void WordsChangeFromDayToDay()
    {
        var now = Clock.Wall.GetLocalNow();
        NotificationWithQuotes.SetLocalNotifWithDifferentText("mon-sun", now.Hour, now.Minute, ["One", "Two"]); // today it is too late
        Assert.Null(Leave(20));
        string[] words = [Leave(5)!, Leave(24)!, Leave(24)!]; // each counts from the last
        Assert.Equal(words[0], words[2]);
        Assert.NotEqual(words[0], words[1]);
    }

    /// <summary>What greets him after so many hours.</summary>
    private string? Leave(int hours)
    {
        run.Minimize(true);
        var wall = Clock.Wall;
        Clock.Wall = new Later(wall, TimeSpan.FromHours(hours));
        ScheduledNotices.Deliver();
        run.Minimize(false);
        return ScheduledNotices.Take()?.Message;
    }
}
