using System.Globalization;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data;
using Velmorin.Localization;
using Velmorin.Localization.Internal;
using Velmorin.Utility;

namespace Kerbline.Framework.Tests.Locale;

public sealed class Languages : IDisposable
{
    private const string config =
        """
        {
          'localeConfig': {
            'overrideSystemLanguage': true,
            'languages': [
              { 'name': 'English', 'translatedName': 'English' },
              { 'name': 'ChineseSimplified', 'translatedName': '简体中文' },
              { 'name': 'Arabic', 'translatedName': 'العربية', 'rightToLeft': true }
            ],
            'localization': {
              'english': { 'go': 'Drive to {0}', 'long': 'First the gates, then the space', 'tall': 'one two three four five six seven' },
              'chinesesimplified': { 'go': '开往{0}' },
              'arabic': { 'go': 'سلام' }
            }
          }
        }
        """;

    private FrameworkRun run = new(config);

    public void Dispose() => run.Dispose();

    [Fact]
    public void TextsFollowTheLanguageAndTheChoiceIsKept()
    {
        var changes = new List<string>();
        Core.Locale.LanguageChanged += changes.Add;
        var label = new FakeLabel();
        label.Controller.SetText("go", "Halvesk");
        Assert.Equal("Drive to Halvesk", label.Text);

        Core.Locale.SetActiveLanguage("english");
        Core.Locale.SetActiveLanguage("Chinese");
        Assert.Equal(["ChineseSimplified"], changes);
        Assert.Equal("开往Halvesk", label.Text);
        Assert.Equal("ChineseSimplified", Core.Data.GetProperty("localeLang", defaultValue: "", "Local").Value);

        Assert.False(Core.Locale.TryGetString("nothing", out string text));
        Assert.Equal("nothing", text);
        Core.Locale.SetActiveLanguage("Klingon");
        Assert.Equal("English", Core.Locale.ActiveLanguage.Name);
    }

    /// <summary>Some show them while others still start.</summary>
    [Fact]
    public void TextsOfModulesFollowTheLanguage()
    {
        run.Dispose();
        run = new FrameworkRun(config, classes: typeof(SignModule));
        Core.Locale.SetActiveLanguage("Chinese");
        Assert.Equal("开往Halvesk", Core.GetModule<SignModule>()!.Shown);
    }

    [Fact]
    public void APatchChangesTexts()
    {
        ConfigTools.ApplyPatch("""{"localeConfig": {"localization": {"english": {"go": "Go to {0}"}}}}""", permanent: false);
        Assert.Equal("Go to Halvesk", Core.Locale.GetStringFormat("go", "Halvesk"));
        Assert.Empty(run.Errors);
    }

    [Theory]
    [InlineData("zh-TW", "ChineseSimplified")]
    [InlineData("zh-HK", "ChineseSimplified")]
    [InlineData("zh-CN", "ChineseSimplified")]
    [InlineData("ar", "Arabic")]
    [InlineData("de-DE", "English")]
    public void ANewPlayerReadsTheLanguageOfHisSystem(string system, string language)
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(system);
        try
        {
            run.Dispose();
            run = new FrameworkRun(config.Replace("'overrideSystemLanguage': true,", ""));
            Assert.Equal(language, Core.Locale.ActiveLanguage.Name);
        }
        finally
        {
            CultureInfo.CurrentUICulture = before;
        }
    }

    /// <summary>Capital letters stand for nothing here: all samples are real Hebrew and Arabic.</summary>
    [Theory]
    [InlineData("abc 123", "abc 123")]
    [InlineData("שלום", "םולש")]
    [InlineData("שלום abc 123!", "!abc 123 םולש")]
    [InlineData("מחיר: 12.50 (נטו)", "(וטנ) 12.50 :ריחמ")]
    [InlineData("סיבוב 3/5, 40%", "40% ,3/5 בוביס")]
    [InlineData("שורה\nשנייה", "הרוש\nהיינש")]
    [InlineData("سلام", "\uFEE1\uFEFC\uFEB3")]
    [InlineData("بيت", "\uFE96\uFEF4\uFE91")]
    public void RightToLeftTextIsPutIntoDrawingOrder(string read, string drawn)
    {
        Core.Locale.SetActiveLanguage("Arabic");
        Assert.Equal(drawn, Core.Locale.ApplyBiDi(read).Replace("\u200E", "").Replace("\u200F", ""));
    }

    [Theory]
    [InlineData(1000, 100, WrapMode.Allowed, 1, 1)]
    [InlineData(120, 100, WrapMode.Allowed, 2, 0.95)]
    [InlineData(120, 100, WrapMode.NotAllowed, 1, 0)]
    public void TextFitsItsRoomWithFewLinesAndLargeLetters(float width, float height, WrapMode wrap, int fewestLines, float smallestScale)
    {
        var label = new FakeLabel { Width = width, Height = height };
        label.Controller.wrapMode = wrap;
        label.Controller.SetText("tall");

        var size = label.Style.Measure(label.Text) * label.Scale;
        Assert.InRange(size.X, 1, width + 0.1f);
        Assert.InRange(size.Y, 1, height + 0.1f);
        Assert.True(label.Text.Split('\n').Length >= fewestLines);
        Assert.InRange(label.Scale, smallestScale, 1);
        Assert.Equal("one two three four five six seven", label.Text.Replace('\n', ' '));
    }

    [Theory]
    [InlineData("HELLO. WORLD", TextCaseFormat.Sentence, "Hello. world")]
    [InlineData("hello world", TextCaseFormat.Title, "Hello World")]
    [InlineData("Driving", TextCaseFormat.Upper, "DRIVING")]
    [InlineData("DRIVING", TextCaseFormat.Lower, "driving")]
    public void LetterCaseIsThatOfTheTextsNotOfTheSystem(string text, TextCaseFormat format, string expected)
    {
        var system = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("tr");
        try
        {
            Assert.Equal(expected, TextUtility.ToCase(text, format));
        }
        finally
        {
            CultureInfo.CurrentCulture = system;
        }
    }

    public sealed class SignModule : CoreModule
    {
        private FakeLabel? sign;

        public string? Shown => sign?.Text;

        protected override void Initialize()
        {
            sign = new FakeLabel();
            sign.Controller.SetText("go", "Halvesk");
        }

        protected override void Deinitialize() { }
    }

    private sealed class FakeLabel : ILocalizedLabel
    {
        public FakeLabel() => Controller.Initialize(this);

        public LocalizedLabelController Controller { get; } = new();

        public string Text { get; private set; } = "";

        public float Scale { get; private set; }

        public float Width { get; init; } = 1000;

        public float Height { get; init; } = 100;

        public TextStyle Style { get; } = new(20);

        public float MaximumWidth => Width;

        public float MaximumHeight => Height;

        public float LineSpacing => 1;

        public int FontSize => 20;

        public bool Resize => true;

        public bool IsActive => true;

        public bool SupportRichText => false;

        public bool AlwaysApplyBiDi { get; set; }

        public Font? Font { get; set; }

        public SceneObject Context { get; } = new("Label");

        public float FontPixelScale => 1;

        public void ApplyScale(float scale) => Scale = scale;

        public void SetText(string text) => Text = text;

        public void Updated() { }
    }
}
