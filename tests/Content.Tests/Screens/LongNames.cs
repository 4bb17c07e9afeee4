using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Tests.Screens;

/// <summary>Players may call themselves what they like, up to 20 letters.</summary>
public sealed class LongNames
{
    [Fact]
    public void WhatIsSaidOfAPlayerCanBeReadWhateverHisName()
    {
        const float room = 300;
        using var run = new GameRun();
        var label = new SceneObject("Plate").Add<Area>().Text("", TextStyles.Value(25)).FromLeft(0, 20, room);
        foreach (string name in new[] { "Jonna", "WWWWWWWWWWWWWWWWWWWW", "上海浦东新区最爱停车的老司机王大锤先生们" })
        {
            label.TellOf("matchLeft", name);
            Assert.StartsWith(name[..5], label.Text);
            Assert.EndsWith(name.Length > 5 ? "… has left" : name + " has left", label.Text);
            Assert.InRange(label.Style.Measure(label.Text).X * label.SmallestShare, 1, room);
        }
    }
}
