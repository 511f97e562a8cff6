using Roriv.Engine.Assets;
using Roriv.Engine.Sound;
using SkiaSharp;

namespace Roriv.Game.Tests.Completeness;

public sealed class MediaTests
{
    private static readonly string Folder = Content.PathOf("pictures");

    private static readonly List<string> Pictures =
    [
        .. Directory.EnumerateFiles(Folder, "*.svg", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/')),
    ];

    [Fact]
    public void Every_picture_draws_something() => Assert.All(Pictures, name =>
    {
        const int side = 48;
        var picture = Picture.Load(name);
        using var bitmap = new SKBitmap(side, side);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(side / picture.Size.X, side / picture.Size.Y);
        picture.DrawOn(canvas);
        Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha > 0);
    });

    /// <summary>A path may leave out its first folders, which the helper that takes it then adds.</summary>
    [Fact]
    public void Every_path_into_the_pictures_leads_to_one()
    {
        var folders = Pictures.SelectMany(name => name.Split('/').SkipLast(1)).Distinct();
        var paths = GameSource.All.Literals($@"({string.Join('|', folders)})/[\w/-]*\w");
        Assert.Contains("menu/bubble-arrow", paths);
        Assert.All(paths, path => Assert.Contains(Pictures, name => $"/{name}".EndsWith($"/{path}", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(@"\b(Icon|IconPicture|IconButton|RoundButton|TileButton)\(", "menu/icons")]
    [InlineData(@"\bPictureOf\(", "battle/hud")]
    [InlineData(@"(?<=\bFx\((""[^""]*"", )*)", "battle/fx")]
    public void Every_picture_that_is_named_to_a_helper_exists(string call, string folder)
    {
        var paths = GameSource.All.ArgumentsAfter(call).ConvertAll(name => $"{folder}/{name}");
        Assert.NotEmpty(paths);
        Assert.Empty(paths.Except(Pictures));
    }

    [Fact]
    public void Every_sound_that_the_code_names_has_a_file_and_every_file_can_be_read()
    {
        var names = GameSource.All.Literals(@"(SFX|SUB|Music|Dialogue|Flag)_\w*[^\W_]");
        Assert.Contains("SFX_Back_Menu", names);
        Assert.Empty(names.Except(AudioClip.Names));
        Assert.All(AudioClip.Names, name => Assert.True(AudioClip.Load(name).Length > 0));
    }
}
