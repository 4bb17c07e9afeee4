namespace PM;

// Words of usage reports.
public enum GAProgressionStatus
{
    Start = 1,
    Complete = 2,
    Fail = 3,
}

public enum GAResourceFlowType
{
    Source = 1,
    Sink = 2,
}

public enum GADimensionDef1
{
    MusicSettings_On = 0,
    MusicSettings_Off = 1,
    AB_level_test_100818 = 2,
    AB_level_test_100817 = 3,
}

public enum GADimensionDef2
{
    test2 = 0,
}

public enum GADimensionDef3
{
    test3 = 0,
}

public enum GPLogLevel
{
    VERBOSE = 0,
    INFO = 1,
    WARNING = 2,
    ERROR = 3,
}
