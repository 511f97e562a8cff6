using Roriv.Engine.Device;
using SkiaSharp;

namespace Roriv.Game.Social.Referrals;

/// <summary>A desktop has no share sheet, so the invitation goes to the clipboard and its picture to a file.</summary>
public static class Invitation
{
    private const string LineBreak = "\r\n";

    public static string PictureFile => Path.Combine(Machine.CacheFolder, "shared img.png");

    /// <param name="gems">What the code gives to whoever enters it.</param>
    public static void Share(int gems)
    {
        Machine.Clipboard = Text(gems);
        var isSaved = SavePicture();
        Logger.Log($"Share result: {(isSaved ? "Shared" : "TextOnly")}, selected app: clipboard");
        Utility.Instance.SetWarningDescription("Referral", isSaved ? "Shared" : "SharedWithoutPicture");
    }

    private static string Text(int gems)
    {
        var (settings, code) = (BuildSettings.Current, Data.Instance.SPlayerProfile.player.PublicId);
        var pitch = Strings.Entry("Referral", "Invitation").With("{gems}", gems);
        List<string> lines = [$"{pitch}", Strings.Get("Referral", "InvitationCode"), code];
        string[] links =
            [settings.StoreLinks.AppPage.Replace("{package}", settings.Marketplace.packageName), settings.Store.lastVersionURL];
        foreach (var link in links.Where(link => link != "").Distinct())
            lines.AddRange(Strings.Get("Referral", "InvitationLink"), link);
        return string.Join(LineBreak, lines);
    }

    private static bool SavePicture()
    {
        var (scene, logo) = (Picture.Load("menu/splash"), Picture.Load("menu/logo"));
        using var surface = SKSurface.Create(new SKImageInfo((int)scene.Size.X / 2, (int)scene.Size.Y / 2));
        surface.Canvas.Scale(0.5f);
        scene.DrawOn(surface.Canvas);
        surface.Canvas.Translate((scene.Size.X - logo.Size.X) / 2, scene.Size.Y / 10);
        logo.DrawOn(surface.Canvas);
        using var image = surface.Snapshot();
        try
        {
            Directory.CreateDirectory(Machine.CacheFolder);
            File.WriteAllBytes(PictureFile, PictureCodec.ToPng(image));
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.Log($"The invitation's picture was not saved: {failure.Message}");
            return false;
        }
    }
}
