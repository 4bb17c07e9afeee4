using Velmorin;
using Velmorin.Data;
using Velmorin.States;

namespace Kerbline.Framework.Tests.Modules;

public sealed class StartAndStop
{
    [Fact]
    public void StartsInOrderAndAgainInTheSameProcess()
    {
        using var run = new FrameworkRun(classes: [typeof(GameModule), typeof(BrokenGameModule)]);
        for (int round = 1; round <= 3; round++)
        {
            Assert.True(run.Result);
            var module = Core.GetModule<GameModule>()!;
            Assert.True(module.FoundAllOthers);
            Assert.Same(Core.Data, Core.GetModule<IDataModule>());
            Assert.IsType<CoreIdleState>(Core.States.Active);

            run.Stop();
            Assert.False(Core.IsInitialized);
            Assert.Null(Core.Data);
            Assert.Equal(1, module.Stops);
            if (round < 3)
                run.Start("");
        }

        Assert.Equal(3, run.Errors.Count(error => error.Text.Contains($"'{typeof(BrokenGameModule).FullName}' has failed")));
    }

    [Theory]
    [InlineData(typeof(ThrowingStates), "Module that failed to initialize is")]
    [InlineData(typeof(FailingStates), "Module that failed to initialize is")]
    [InlineData(typeof(NeedyStates), "are missing: Velmorin.ILoggerConfiguratorModule")]
    public void FrameworkModuleThatFailsEndsTheStartAndIsNamed(Type module, string message)
    {
        using var run = new FrameworkRun(Modules("stateModuleType", module.FullName!), null, module);
        Assert.False(run.Result);
        Assert.False(Core.IsInitialized);
        Assert.Contains(run.Errors, error => error.Text.Contains(message) && error.Text.Contains(module.FullName!));

        run.Start("");
        Assert.True(run.Result);
    }

    [Fact]
    public void MissingClassIsNamedWithItsPlaceAndAStandInServes()
    {
        using var run = new FrameworkRun(Modules("pluginsModuleType", "No.Such.Class"));
        Assert.True(run.Result);
        string error = Assert.Single(run.Errors).Text;
        Assert.StartsWith("The reflected type No.Such.Class was not found in Assembly.", error);
        Assert.Contains("test.json, line 1", error);
        Assert.True(Core.Plugins.IsInitialized);
        Assert.NotNull(Core.Store);
        Assert.NotNull(Core.UI.DefinedWindows.LoadingWindow);
    }

    /// <summary>Whoever hears that the framework is about to start may start it himself; that is the only start then.</summary>
    [Fact]
    public void StartsOnceAndSaysWhyItDoesNothingElse()
    {
        using var run = new FrameworkRun(classes: typeof(GameModule));
        var warnings = new List<string>();
        Journal.Written += line => warnings.Add(line.Text);
        run.Stop();
        Core.Deinitialize();
        Assert.Contains("Cannot start deinitialization process until Core is initialized.", warnings);

        Core.WillInitialize += StartToo;
        Core.Initialize();
        Assert.Contains("Core is already initialized. Cannot initialize it again until it's deinitialized.", warnings);
        var module = Core.GetModule<GameModule>()!;
        run.Stop();
        Assert.Equal(1, module.Stops);

        static void StartToo()
        {
            Core.WillInitialize -= StartToo;
            Core.Initialize();
        }
    }

    [Fact]
    public void ErrorsOfCallersAreOnlyToldOnceAPatchWantsIt()
    {
        using var run = new FrameworkRun("{ 'diagnostics': { 'throwExceptions': true } }");
        Assert.Throws<ArgumentException>(() => Exceptions.Throw(new ArgumentException("first")));
        ConfigTools.ApplyPatch("""{ "diagnostics": { "throwExceptions": false } }""", permanent: false);
        Exceptions.Throw(new ArgumentException("second"));
        Assert.EndsWith("second", Assert.Single(run.Errors).Text);
    }

    [Fact]
    public void ActivityWithoutItsSubStateAnswersAtOnce()
    {
        using var run = new FrameworkRun();
        bool? answer = null;
        Core.Activity.Enter(callback: result => answer = result);
        Assert.False(answer);
    }

    private static string Modules(string key, string value) => $"{{'modulesFacade': {{'modulesConfig': {{'{key}': '{value}'}}}}}}";

    public sealed class GameModule : CoreModule
    {
        public bool FoundAllOthers { get; private set; }

        public int Stops { get; private set; }

        protected override void Initialize() =>
            FoundAllOthers = Core.Data.IsInitialized && Core.Locale.IsInitialized && Core.Store.IsInitialized && Core.Input.IsInitialized;

        protected override void Deinitialize() => Stops++;
    }

    public sealed class BrokenGameModule : CoreModule
    {
        protected override void Initialize() => throw new InvalidOperationException("broken on purpose");

        protected override void Deinitialize() { }
    }

    [RequiredModules]
    public class FailingStates : FakeStates
    {
        protected override void Initialize(Action<bool> callback) => callback(false);
    }

    [RequiredModules]
    public class ThrowingStates : FakeStates
    {
        protected override void Initialize(Action<bool> callback) => throw new InvalidOperationException("broken on purpose");
    }

    [RequiredModules(typeof(ILoggerConfiguratorModule))]
    public class NeedyStates : FakeStates
    {
        protected override void Initialize(Action<bool> callback) => callback(true);
    }
}
