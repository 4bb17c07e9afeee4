namespace PM;

/// <summary>Two questions to the utilities, answered in the log.</summary>
public static class TestPMNativeUtils
{
    public static IReadOnlyList<TesterAction> Buttons { get; } = Array.AsReadOnly<TesterAction>(
    [
        new("Program", "Get App Version", static () => Log.Info($"App Verssion: {PMNativeUtils.GetAppVersion()}")),
        new("Program", "Get Plist", static () =>
        {
            Log.Info("Plist content: ");
            foreach (var (key, value) in PMNativeUtils.GetPlistDict("testplist"))
                Log.Info($"{key}   :   {value}");
        })
    ]);
}
