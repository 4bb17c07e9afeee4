using System.Text.RegularExpressions;

namespace Velmorin.Networking.LAN;

public static partial class NetworkUtils
{
    /// <summary>Whether an address stands somewhere in the text.</summary>
    public static bool IsIpAdress(string text) => Address().IsMatch(text);

    /// <summary>Whoever leaves at one end comes in at the other.</summary>
    public static int Wrap(int value, int min, int max) => value < min ? max : value > max ? min : value;

    /// <summary>An object for tasks that belong to nothing else.</summary>
    public static TaskHost CreateTaskHost(string name) => new SceneObject(name).Add<TaskHost>();

    [GeneratedRegex(@"(\d{1,3}\.){3}\d{1,3}", RegexOptions.ECMAScript)]
    private static partial Regex Address();
}

public sealed class TaskHost : Behaviour;
