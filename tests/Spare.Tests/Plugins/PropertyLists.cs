using Kerbline.Engine.Hosting;
using PM;

namespace Kerbline.Spare.Tests.Plugins;

public class PropertyLists
{
    private const string list =
        """
        <?xml version="1.0"?><!DOCTYPE plist PUBLIC "-//X//DTD PLIST 1.0//EN" "http://nowhere/list.dtd">
        <plist><dict><key>count</key><integer>3</integer><key>is</key><true/><key>inner</key><dict><key>a</key><real>1.5</real></dict>
        <key>names</key><array><string>x</string><string>y</string></array><key>alone</key></dict></plist>
        """;

    [Fact]
    public void AreReadWithAllTheyHold()
    {
        using var run = new HeadlessHost();
        var values = PlistReader.LoadPlist(list)!;
        Assert.Equal(["count", "is", "inner", "names"], values.Keys);
        Assert.Equal((PlistValueType.string_vaule, "3"), (values["count"].type, values["count"].sValue));
        Assert.Equal(PlistValueType.number_value, values["inner"].dict["a"].type);
        Assert.Equal(["x", "y"], values["names"].array.Select(value => value.sValue));
        Assert.Equal(["3", "true", "", ""], PlistSimpleReader.LoadPlist(list)!.Values);
        Assert.Null(PlistReader.LoadPlist("<config/>"));
    }
}
