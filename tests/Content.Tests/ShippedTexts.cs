using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Kerbline.Engine.Hosting;
using Velmorin.Data;
using Velmorin.Localization;
using Velmorin.States;
using Velmorin.Utility;

namespace Kerbline.Content.Tests;

public sealed partial class ShippedTexts : IDisposable
{
    private readonly HeadlessHost game = new();
    private readonly Container config;

    public ShippedTexts()
    {
        ReflectionUtility.Include(typeof(GameStart).Assembly);
        config = ConfigTools.LoadConfig();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ConfigurationIsTheOneThatTheProgramWasBuiltWith()
    {
        Assert.True(ConfigTools.IsConfigFileUnchanged);
        Assert.Equal("init", config.GetDeserializedContainer<StateConfig>(StateConfig.ConfigKey).initialState);
        Assert.Empty(game.Errors);
        Assert.Equal(3, Velmorin.Platform.Current);
    }

    [Fact]
    public void EveryLanguageHasEveryTextWithTheSameValues()
    {
        var languages = config.GetDeserializedContainer<LocaleConfigNode>(LocaleConfigNode.ConfigKey).languages;
        var texts = languages.ToDictionary(language => language.Name, language => Texts(language.Name));
        Assert.Equal(Assets.FilePaths("Texts").Select(path => path.Split('/')[1]).Distinct().Order(), texts.Keys.Order());
        Assert.All(languages, language => Assert.Contains(Languages.Letters, letters =>
            language.Name.StartsWith(CultureInfo.GetCultureInfo(letters).EnglishName, StringComparison.Ordinal)));
        Assert.NotEmpty(texts["English"]);
        foreach (var (language, translated) in texts)
        {
            Assert.Empty(texts["English"].Keys.Except(translated.Keys).Select(key => $"{language} lacks {key}"));
            Assert.Empty(translated.Keys.Except(texts["English"].Keys).Select(key => $"English lacks {key}"));
            Assert.All(translated, text => Assert.Equal(Values(texts["English"][text.Key]), Values(text.Value)));
            Assert.All(translated, text => Assert.False(string.IsNullOrWhiteSpace(text.Value), $"{language}: {text.Key}"));
        }
    }

    [Fact]
    public void NoTextStandsTwice()
    {
        var keys = from path in Assets.FilePaths("Texts")
                   from text in JsonDocument.Parse(Assets.Text(path)!).RootElement.EnumerateObject()
                   select $"{path.Split('/')[1]}: {text.Name}";
        Assert.Empty(keys.GroupBy(key => key).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    private Dictionary<string, string> Texts(string language) =>
        config.GetContainer($"localeConfig/localization/{language.ToLowerInvariant()}")!.Properties
            .ToDictionary(text => text.Key, text => text.Value.Value);

    private static IEnumerable<string> Values(string text) => Value.Matches(text).Select(match => match.Value).Order();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Value { get; }
}
