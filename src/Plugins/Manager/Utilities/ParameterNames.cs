using System.Collections.Immutable;

namespace PM;

/// <summary>Parameters by which the layer itself is steered. Their texts stand in documents outside: never change them.</summary>
public static class PMParameters
{
    public const string PM_DEBUG_ON = "PM_DEBUG_ON";
    public const string PM_LOG_LEVEL = "PM_LOG_LEVEL";
    public const string PM_GPGS_AUTO_LOGIN = "PM_GPGS_AUTO_LOGIN";
}

/// <summary>What developers see on the screen.</summary>
public static class PMRemoteParameters
{
    public const string PM_SHOW_FPS = "PM_SHOW_FPS";
    public const string PM_FPS_FRQ = "PM_FPS_FRQ";
    public const string PM_FPS_POS = "PM_FPS_POS";
    public const string PM_MEM_COUNTER_SHOW = "PM_MEM_COUNTER_SHOW";
    public const string PM_MEM_COUNTER_POS = "PM_MEM_COUNTER_POS";
    public const string PM_TESTER_GUI_ON = "PM_TESTER_GUI_ON";
    public const string PM_MG_FIRST_BANNER_ANIM = "PM_MG_FIRST_BANNER_ANIM";
}

/// <summary>Texts that parameters may have.</summary>
public static class PMParamValues
{
    /// <summary>Places on the screen, in the order of <see cref="DisplayPositionEnum"/>.</summary>
    public static class PM_COUNTER_POS
    {
        public const string TOP_LEFT = "TLEFT", TOP_CENTER = "TCENTER", TOP_RIGHT = "TRIGHT";
        public const string MIDDLE_LEFT = "MLEFT", MIDDLE_CENTER = "MCENTER", MIDDLE_RIGHT = "MRIGHT";
        public const string BOTTOM_LEFT = "BLEFT", BOTTOM_CENTER = "BCENTER", BOTTOM_RIGHT = "BRIGHT";

        public static ImmutableArray<string> All { get; } =
            [TOP_LEFT, TOP_CENTER, TOP_RIGHT, MIDDLE_LEFT, MIDDLE_CENTER, MIDDLE_RIGHT, BOTTOM_LEFT, BOTTOM_CENTER, BOTTOM_RIGHT];
    }
}

/// <summary>Values that the layer saves for itself.</summary>
public static class PMPrefsKeys
{
    /// <summary>The last further document that was asked for.</summary>
    public const string PMLoadedCampaign = "PMLoadedCampaign";

    /// <summary>Where a tester wants the configuration from, until he takes it back.</summary>
    public const string PM_NEW_START_CNF_FOR_TEST = "PM_NEW_START_CNF_FOR_TEST";

    /// <summary>The same for the next reading alone.</summary>
    public const string PM_NEW_SINGLE_START_CNF_FOR_TEST = "PM_NEW_SINGLE_START_CNF_FOR_TEST";
}
