/*
 * Checks how ImageDownloader fetches, refuses, stores and reuses remote SVG pictures. Wires.Files
 * plays the web server and Wires.Fetched records the requests, while Show puts a downloader on
 * screen and Index reads the list kept beside the stored pictures. Many cases are small files that
 * would grow enormous when drawn, and they must fall back to the default icon without leaving
 * anything on disk.
 */
using System.Text;

namespace Roriv.Game.Tests.Services;

public sealed class RemotePictureTests : IDisposable
{
    private const string Url = "http://127.0.0.1/a.svg";

    private readonly Playtest game = Playtest.Empty();

    public RemotePictureTests() => game.Wires.Files["/a.svg"] = Svg("""<rect width="20" height="10" fill="red"/>""");

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_picture_is_fetched_once_and_again_only_when_its_file_is_gone()
    {
        // The address arrives in quotation marks but is stored without them, so the plain address
        // finds the same entry after the restart.
        Assert.True(Show($"\"{Url}\"").downloaded);
        game.Restart();
        // Two more views are shown here, and both must come from the stored file. The ratio 2 is
        // that of the 20 by 10 view box.
        Assert.Equal(2, Show(Url).icon.Picture!.Size.X / Show(Url).icon.Picture!.Size.Y);
        Assert.Single(game.Wires.Fetched);

        // Only the picture goes, while its index entry stays. The next view must notice the
        // missing file, fetch again and replace the entry, as Single would fail on a duplicate.
        File.Delete(Index().Single().FileName);
        Assert.True(Show(Url).downloaded);
        Assert.Equal(2, game.Wires.Fetched.Count);
        Assert.Equal((Url, Clock.Now.AddDays(60).Date), (Index().Single().Url, Index().Single().ExpireDate.Date));
    }

    [Theory]
    [InlineData("")]
    [InlineData("file:///etc/hostname")]
    [InlineData("http://127.0.0.1/missing")]
    [InlineData("http://127.0.0.1/page")]
    [InlineData("http://127.0.0.1/huge")]
    [InlineData("http://127.0.0.1/prying")]
    [InlineData("http://127.0.0.1/uses")]
    [InlineData("http://127.0.0.1/patterns")]
    [InlineData("http://127.0.0.1/circle")]
    [InlineData("http://127.0.0.1/deep")]
    [InlineData("http://127.0.0.1/long")]
    [InlineData("http://127.0.0.1/winding")]
    [InlineData("http://127.0.0.1/clipped")]
    [InlineData("http://127.0.0.1/filtered")]
    [InlineData("http://127.0.0.1/dashed")]
    [InlineData("http://127.0.0.1/styled")]
    public void What_is_no_usable_picture_gives_the_default_icon_and_is_not_kept(string url)
    {
        game.Wires.Files["/page"] = "<html>Not found</html>"u8.ToArray();
        game.Wires.Files["/huge"] = Svg(new string(' ', 9_000_000));
        game.Wires.Files["/prying"] = Svg("""<use href="file:///etc/secret.svg#a"/>""");
        // Each of nine levels uses the one below ten times, so about a hundred short tags stand
        // for 10^9 drawn elements.
        game.Wires.Files["/uses"] = Svg("<g id='n0'/>" + Times(9, n =>
            $"<g id='n{n + 1}'>{Times(10, _ => $"<use href='#n{n}'/>")}</g>"));
        // The same growth through fills: ten rectangles on each level are painted with the pattern
        // below, which has ten of its own.
        game.Wires.Files["/patterns"] = Svg("<g id='n0'/>" + Times(9, n =>
            $"<pattern id='n{n + 1}'><g fill='url(#n{n})'>{Times(10, _ => "<rect width='1' height='1'/>")}</g></pattern>"));
        // A group that contains itself would never finish expanding.
        game.Wires.Files["/circle"] = Svg("<g id='a'><use href='#a'/></g>");
        game.Wires.Files["/deep"] = Svg(Times(5000, _ => "<g>") + Times(5000, _ => "</g>"));

        game.Wires.Files["/long"] = Svg(new string(' ', 500_000));
        // Each "h1v1" adds two segments, so 5001 of them make 10,002.
        game.Wires.Files["/winding"] = Svg($"<path d='M0 0{Times(5001, _ => "h1v1")}'/>");
        // The clip path has 6000 segments and is applied 200 times, which makes 1.2 million
        // although the file states them once.
        game.Wires.Files["/clipped"] = Svg(
            $"<clipPath id='c'><path d='M0 0{Times(3000, _ => "h1v1")}'/></clipPath>" + Times(200, _ => "<g clip-path='url(#c)'/>"));
        game.Wires.Files["/filtered"] = Svg("<filter id='f'><feGaussianBlur/></filter><rect filter='url(#f)'/>");
        game.Wires.Files["/dashed"] = Svg("<path d='M0 0H20' stroke-dasharray='9'/>");
        // This is the dash of the case above, set through a style with odd capitals, so a check of
        // the attribute alone or of the exact case would miss it.
        game.Wires.Files["/styled"] = Svg("<path d='M0 0H20' style='stroke:red; Stroke-Dasharray:9'/>");

        var view = Show(url);

        Assert.False(view.downloaded);
        Assert.Same(view.defaultIcon, view.icon.Picture);
        // Not even the folder exists, so a refused picture leaves neither a file nor an index
        // entry.
        Assert.False(Directory.Exists(game.Device.DataFolder));
    }

    /// <summary>The renderer reads ids and links freely, so a harmless twin might be measured in their place.</summary>
    [Theory]
    [InlineData("id='n{0}'", "href='#n{0} '", "id='n{0} '")]
    [InlineData("xml:id='n{0}'", "href='#n{0}'", "id='n{0}'")]
    [InlineData("id='n{0}'", "style='href:#n{0}'", "")]
    public void A_drawing_cannot_hide_its_size_behind_an_odd_spelling(string id, string link, string twin)
    {
        // Five levels of eight uses make 8^5 = 32,768 rectangles. The empty groups carry the ids
        // that a stricter or looser reading of the links would find, and would make the drawing
        // look tiny.
        game.Wires.Files["/a.svg"] = Svg($"<defs><rect {string.Format(id, 0)} width='20' height='10'/>" + Times(5, n =>
            $"<g {string.Format(id, n + 1)}>{Times(8, _ => $"<use {string.Format(link, n)}/>")}</g>")
            + Times(6, n => $"<g {string.Format(twin, n)}/>") + $"</defs><use {string.Format(link, 5)}/>");

        Assert.False(Show(Url).downloaded);
    }

    [Fact]
    public void A_late_picture_reaches_neither_a_destroyed_view_nor_one_that_has_moved_on()
    {
        game.Wires.Delay = 0.5f;
        var calls = 0;
        // The view is destroyed before the half second is over, so its callback must never run.
        game.Show(new ImageDownloader { url = Url, callback = _ => calls++ }).Node.Destroy();
        var reused = Show(Url);
        // The view is given another address while the first is under way, and the late picture
        // must not be shown in it.
        reused.Download("");
        game.Wait(2);

        Assert.Equal((0, false), (calls, reused.downloaded));
        Assert.True(ImageDownloadManager.Instance.FileExists(Url));
        // The picture is stored even though no view wanted it any more. The two files are the
        // picture and the index.
        Assert.Equal(2, Directory.GetFiles(game.Device.DataFolder).Length);
    }

    [Fact]
    public void A_download_is_decoded_and_written_by_a_worker()
    {
        var works = new Queue<Action>();
        // Work is only queued here and runs when the test takes it out, so a picture that appears
        // before then was handled on the game's own thread.
        Runtime.Provide(new Workers(works.Enqueue, TimeProvider.System));
        var view = Show(Url);
        game.Wait(1);
        Assert.False(view.downloaded || Directory.Exists(game.Device.DataFolder));

        // The frames after each piece of work let the game take over its result and queue what
        // follows, before the queue is looked at again.
        for (; works.TryDequeue(out var work); game.Frames())
            work();
        Assert.True(view.downloaded && File.Exists(Index().Single().FileName));
    }

    [Fact]
    public void Every_picture_of_the_practice_server_is_within_the_bounds()
    {
        // Pictures added to this folder have to stay within the limits that the refused cases
        // above exceed, or players would see the default icon.
        var folder = Engine.Assets.Content.PathOf("server");
        Assert.All(Directory.GetFiles(Path.Combine(folder, "pictures"), "*.svg", SearchOption.AllDirectories), file =>
            Assert.True(Show($"http://127.0.0.1/{Path.GetRelativePath(folder, file)}").downloaded));
    }

    private static string Times(int count, Func<int, string> part) => string.Concat(Enumerable.Range(0, count).Select(part));

    private static byte[] Svg(string content) =>
        Encoding.UTF8.GetBytes($"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10">{content}</svg>""");

    private ImageDownloader Show(string url) =>
        game.Show(new ImageDownloader { url = url, defaultIcon = Picture.Load("menu/logo") });

    /// <summary>
    /// The file name has to match the stored spelling exactly. Without the file this throws, so it
    /// can be called only after a picture has been kept.
    /// </summary>
    private List<DownloadedImage> Index() =>
        SaveManager.Deserialize<List<DownloadedImage>>(File.ReadAllText(Path.Combine(game.Device.DataFolder, "downlaod.dat")))!;
}
