using System.Reflection;
using Velmorin.Plugins;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Hears what the game tells the services outside, in one line each; all else goes on as before.</summary>
public class HeardOutside : DispatchProxy
{
    private object real = null!;
    private List<string> lines = null!;

    /// <summary>The lines come as they are said.</summary>
    public static List<string> Listen()
    {
        var lines = new List<string>();
        Core.Plugins = (IPluginsModule)Wrap(typeof(IPluginsModule), Core.Plugins, lines);
        return lines;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? values)
    {
        object? answer = method!.Invoke(real, values);
        bool isService = answer != null && method.IsSpecialName && method.ReturnType is { IsInterface: true, Namespace: { } place }
            && place.StartsWith("Velmorin.Plugins", StringComparison.Ordinal);
        if (isService)
            return Wrap(method.ReturnType, answer!, lines);

        if (!method.IsSpecialName && method.ReturnType == typeof(void))
            lines.Add(string.Join(' ', (values ?? []).Select(Write).Prepend(method.Name).Where(part => part != "")));

        return answer;
    }

    private static object Wrap(Type service, object real, List<string> lines)
    {
        object proxy = Create(service, typeof(HeardOutside));
        ((HeardOutside)proxy).real = real;
        ((HeardOutside)proxy).lines = lines;
        return proxy;
    }

    private static string Write(object? value) => value switch
    {
        IReadOnlyDictionary<string, string> parameters => string.Join(',', parameters.Select(entry => $"{entry.Key}={entry.Value}")),
        DateTime date => $"{date:yyyy-MM-dd HH:mm}",
        _ => $"{value}"
    };
}
