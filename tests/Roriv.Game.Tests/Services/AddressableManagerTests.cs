/*
 * Checks how AddressableManager loads, downloads, keeps and clears remote content, with a playtest
 * whose wires serve the files. Offer is the usual start: it publishes a catalogue with one file
 * and its hash and lets the manager take it over. BytesMissing then tells how much of the "Remote"
 * label still has to be fetched, and so whether a download was kept.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Roriv.Engine.Net;

namespace Roriv.Game.Tests.Services;

public sealed class AddressableManagerTests : IDisposable
{
    /// <summary>
    /// This is one and a half times 1,048,576 bytes, and the size that counts in whole units below
    /// gives 1, so it rounds down.
    /// </summary>
    private static readonly byte[] Pack = new byte[1_572_864];

    private readonly Playtest game = Playtest.Empty();

    private static AddressableManager Manager => AddressableManager.Instance;

    private static long BytesMissing => Manager.GetAddressableDownloadSize("Remote").TotalBytes;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Loads_are_cached_by_key_object_until_they_are_released()
    {
        AssetCatalogue.Define("Thing", () => new object());
        var (label, reference) = (new AssetLabelReference("Thing"), new AssetReference("Thing"));
        // A key that can't be loaded gives null in the result and doesn't spoil the others.
        var missing = new AssetReference("../README.md");
        var first = game.Await(Manager.Load<AssetKey>([label, reference, missing]));

        Assert.Null(first[missing]);
        Assert.Same(first[label], game.Await(Manager.Load(label)));
        // An equal text isn't enough: a new key object gets an object of its own.
        Assert.NotSame(first[label], game.Await(Manager.Load(new AssetLabelReference("Thing"))));
        // After this the label's object is built anew, but the one loaded through the reference
        // stays.
        Manager.ReleaseAll();
        Assert.NotSame(first[label], game.Await(Manager.Load(label)));
        Assert.Same(first[reference], game.Await(Manager.Load(reference)));
    }

    [Fact]
    public void A_label_is_measured_downloaded_kept_over_a_restart_and_cleared()
    {
        Assert.True(game.Await(Manager.UpdateCatalogs()));
        Assert.Equal(0, BytesMissing);
        Assert.True(Offer("packs/one.bin", Pack));
        Assert.Equal(1, Manager.GetAddressableDownloadSize([new AssetLabelReference("Remote")]));

        var reports = new List<(int, long, long)>();
        Assert.True(game.Await(Download(reports)));
        // The first report counts in bytes, but the last is 100 of 100, so a listener can't take
        // the total as a size throughout.
        Assert.Equal([(0, 0, Pack.Length), (100, 100, 100)], reports);

        // With the wires cut after the restart, the pack can come only from what was kept on the
        // device.
        game.Restart().Wires.IsCut = true;
        Assert.True(game.Await(Manager.Initialize()));
        Assert.Equal(Pack, game.Await(Manager.Load<byte[]>(new AssetReference("packs/one.bin"))));
        Manager.ClearAddressableCache("Remote");
        Assert.Equal(Pack.Length, BytesMissing);
    }

    /// <summary>
    /// The names climb out at the start, climb out after a folder, begin at the root, or are a full
    /// address. In each case the catalogue update itself reports failure.
    /// </summary>
    [Theory]
    [InlineData("../escape")]
    [InlineData("a/../../escape")]
    [InlineData("/etc/escape")]
    [InlineData("http://elsewhere.example/a")]
    public void A_catalogue_that_names_a_file_outside_its_folder_is_refused(string name) => Assert.False(Offer(name, Pack));

    [Fact]
    public void A_file_that_differs_from_its_hash_is_not_kept()
    {
        Offer("one.bin", Pack);
        // One byte changes and the length stays the same, so only the hash can tell the
        // difference.
        game.Wires.Files["/remote/one.bin"] = [1, .. Pack[1..]];
        Assert.False(game.Await(Manager.DownloadAddressable("Remote")));
        Assert.Equal(Pack.Length, BytesMissing);
    }

    [Fact]
    public void A_slow_download_goes_on_and_a_stalled_one_fails_after_five_seconds()
    {
        Offer("one.bin", Pack);
        HttpTransfer? transfer = null;
        game.Wires.Network.Requested = (_, started) => transfer = started;
        var reports = new List<(int, long, long)>();
        var download = Download(reports);
        // The three waits add up to 14.4 seconds, yet the download lives, because each byte starts
        // the five seconds again. The last 4.8 seconds and the 0.8 below make 5.6 without
        // progress, and it fails.
        for (var bytes = 1; bytes <= 3; bytes++)
        {
            transfer!.ReportProgress(bytes);
            game.Wait(4.8f);
        }

        Assert.False(download.IsCompleted);
        Assert.False(game.Await(download, seconds: 0.8f));
        // A failed download adds no closing report.
        Assert.Equal((0, 0, Pack.Length), reports[^1]);
    }

    private static Task<bool> Download(List<(int, long, long)> reports) =>
        Manager.DownloadAddressable(["Remote"], MergeMode.Union, (percent, done, total) => reports.Add((percent, done, total)));

    private bool Offer(string name, byte[] bytes)
    {
        var file = new RemoteFile(name, bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        var catalog = new RemoteCatalog(new() { ["Remote"] = [file] });
        game.Wires.Files["/remote/catalog.json"] = JsonSerializer.SerializeToUtf8Bytes(catalog);
        game.Wires.Files[$"/remote/{name}"] = bytes;
        return game.Await(Manager.UpdateCatalogs());
    }
}
