using System.Globalization;
using Kerbline.Contracts.Rooms;

namespace Kerbline.Content.Measures.Matches;

/// <summary>What a measured match is like.</summary>
public sealed record MatchPlan
{
    /// <summary>For whoever has to learn them.</summary>
    public const string Words = "PLAYERS SECONDS [local] [late] [race] [drop] [kill] [delay=MS] [jitter=MS] [loss=PERCENT] [events=SECONDS] [scenery=NAME] [pictures]";

    /// <summary>The words that make it.</summary>
    public string Order { get; private init; } = "2 40";

    public int Players { get; private init; } = 2;

    /// <summary>That each drives.</summary>
    public float Seconds { get; private init; } = 40;

    /// <summary>In the own network, without a service.</summary>
    public bool IsLocal { get; private init; }

    /// <summary>The last player comes when all others drive.</summary>
    public bool HasLateOne { get; private init; }

    /// <summary>All press the button at the same moment.</summary>
    public bool IsRace { get; private init; }

    /// <summary>The last player's connection is cut while he drives, and he comes back.</summary>
    public bool DropsOne { get; private init; }

    /// <summary>The master's program is killed in the middle.</summary>
    public bool KillsMaster { get; private init; }

    public LinkTrouble Trouble { get; private init; }

    /// <summary>Seconds of a trophy event, 0: as always.</summary>
    public float Events { get; private init; }

    /// <summary>Empty: that of the week.</summary>
    public string Scenery { get; private init; } = "";

    /// <summary>Each player stores what he sees, all at the same moments of the match.</summary>
    public bool HasPictures { get; private init; }

    /// <exception cref="ArgumentException">It makes no sense.</exception>
    public static MatchPlan Read(string order)
    {
        if (order == "showroom") // what the tool says when nobody has said anything
            return new MatchPlan();

        var plan = new MatchPlan { Order = order };
        string[] words = order.Split(' ');
        for (int i = 0; i < words.Length; i++)
        {
            string[] parts = words[i].Split('=');
            float number = float.TryParse(parts[^1], CultureInfo.InvariantCulture, out float given) ? given : 0;
            plan = (i, parts[0]) switch
            {
                (0, _) when number is >= 1 and <= 8 => plan with { Players = (int)number },
                (1, _) when number is >= 5 and <= 120 => plan with { Seconds = number },
                (_, "local") => plan with { IsLocal = true },
                (_, "late") => plan with { HasLateOne = true },
                (_, "race") => plan with { IsRace = true },
                (_, "drop") => plan with { DropsOne = true },
                (_, "kill") => plan with { KillsMaster = true },
                (_, "delay") => plan with { Trouble = plan.Trouble with { Delay = (int)number } },
                (_, "jitter") => plan with { Trouble = plan.Trouble with { Jitter = (int)number } },
                (_, "loss") => plan with { Trouble = plan.Trouble with { Loss = number / 100 } },
                (_, "scenery") => plan with { Scenery = parts[^1] },
                (_, "events") => plan with { Events = number },
                (_, "pictures") => plan with { HasPictures = true },
                _ => throw new ArgumentException($"A match is ordered with {Words}, not with \"{words[i]}\".")
            };
        }

        return plan;
    }
}
