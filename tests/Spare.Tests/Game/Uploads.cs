using System.Text;
using Kerbline.Engine.Hosting;
using TarvoGhost;

namespace Kerbline.Spare.Tests.Game;

public sealed class Uploads
{
    [Fact]
    public void ADriveGoesAsAFormWithAFile()
    {
        using var host = new HeadlessHost();
        var (bodies, news) = (new List<string>(), new List<string>());
        bool isThere = true;
        Web.AnswerLocally("drives", request =>
        {
            bodies.Add(Encoding.Latin1.GetString(request.Body));
            return new WebAnswer(isThere ? 200 : 500, "word"u8.ToArray());
        });
        Files.Write("Ghosts/ghost.bin", [1, 200, 3]);
        var server = new SceneObject("Server").Add<ServerConnect>(made => made.URL = "http://drives/FileUpload.php");
        server.DataUploaded += text => news.Add("sent: " + text);
        server.FailedWhenConnectingWithServer += text => news.Add("failed: " + text);

        server.UploadFile("Ghosts", "ghost", ".bin", "application/bin");
        host.Step(3);
        server.UploadFile("Ghosts", "none", ".bin", "application/bin");
        isThere = false;
        server.UploadData([new("a", "1 2")], server.URL);
        host.Step(3);
        Assert.Equal(["sent: word", "failed: ", "failed: word"], news);
        Assert.Contains("name=\"action\"\r\n\r\nlevel upload\r\n", bodies[0], StringComparison.Ordinal);
        Assert.Contains("_ghost.bin\"\r\nContent-Type: application/bin\r\n\r\n\u0001\u00c8\u0003\r\n--", bodies[0], StringComparison.Ordinal);
        Assert.Equal("a=1+2", bodies[1]);
    }
}
