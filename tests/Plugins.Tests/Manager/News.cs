using System.Linq.Expressions;
using System.Reflection;
using PM;

namespace Kerbline.Plugins.Tests.Manager;

public class News
{
    private const BindingFlags own = BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly;

    /// <summary>The compiler does not see when a call names the event of its neighbour, or another kind of handler.</summary>
    [Fact]
    public void EachCallTellsAnEventOfItsOwn()
    {
        using var run = new FrameworkRun("{}");
        var events = typeof(PluginManagerEvents).GetEvents(own);
        var heard = new List<string>();
        foreach (var news in events)
            news.AddEventHandler(null, Listener(news.EventHandlerType!, () => heard.Add(news.Name)));

        foreach (var call in typeof(PluginManagerEvents).GetMethods(own).Where(method => !method.IsSpecialName))
            call.Invoke(null, [.. call.GetParameters().Select(value => value.ParameterType == typeof(string) ? "" : null)]);

        Assert.Empty(events.Select(news => news.Name).Except(heard));
    }

    private static Delegate Listener(Type handler, Action listen) => Expression.Lambda(
        handler,
        Expression.Invoke(Expression.Constant(listen)),
        handler.GetMethod("Invoke")!.GetParameters().Select(value => Expression.Parameter(value.ParameterType))).Compile();
}
