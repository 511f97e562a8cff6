using Roriv.Server.Cosmetics;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public Dictionary<int, ThemeEntry> Themes { get; } = Read<Dictionary<int, ThemeEntry>>(folder, "lobby-themes");
    public Dictionary<string, ThemeBundle> ThemeBundles { get; } = Read<Dictionary<string, ThemeBundle>>(folder, "theme-bundles");
}
