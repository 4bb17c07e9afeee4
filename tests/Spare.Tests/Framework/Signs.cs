using Kerbline.Engine.Drawing;
using Velmorin.Localization;

namespace Kerbline.Spare.Tests.Framework;

public class Signs
{
    private const string config =
        """
        {
          'localeConfig': {
            'overrideSystemLanguage': true,
            'languages': [ { 'name': 'English', 'translatedName': 'English' }, { 'name': 'ChineseSimplified', 'translatedName': '简体中文' } ],
            'localization': {
              'english': { 'go': 'Drive to {0}', 'long': 'First the gates, then the space' },
              'chinesesimplified': { 'go': '开往{0}' }
            }
          }
        }
        """;

    [Fact]
    public void InTheWorldFollowTheLanguageToo()
    {
        using var run = new FrameworkRun(config);
        var sign = new SceneObject("Sign").Add<SignText>();
        sign.Object.Add<LocalizedTextMesh>(text => (text.LocaleKey, text.MaxWidth) = ("long", 1));
        Assert.Equal("First the gates, then the space", sign.Text);
        Assert.InRange(sign.Size.X, 0.9f, 1.001f);

        sign.Object.Get<LocalizedTextMesh>()!.SetText("go", "A");
        Core.Locale.SetActiveLanguage("Chinese");
        Assert.Equal("开往A", sign.Text);
        Assert.Empty(run.Errors);
    }
}
