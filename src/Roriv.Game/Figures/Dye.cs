/*
 * Defines the palette from which Cast picks each skin's main and accent dye, and turns such a pair
 * into a Skin.
 */
namespace Roriv.Game.Figures;

/// <summary>A colour with its shade, of which skins are made.</summary>
internal sealed record Dye(string Base, string Shade)
{
    public static readonly Dye Ruby = new("#E8384F", "#A81E3F");
    public static readonly Dye Gold = new("#FFB21E", "#E07A00");
    public static readonly Dye Jade = new("#2FA866", "#1B7350");
    public static readonly Dye Teal = new("#18B7B0", "#0B7C84");
    public static readonly Dye Lapis = new("#3F6FE0", "#2B43A6");
    public static readonly Dye Plum = new("#9B4FD6", "#66309E");
    public static readonly Dye Rose = new("#F56FA1", "#C8437E");
    public static readonly Dye Ivory = new("#EFEAF8", "#B9B0D6");

    /// <summary>
    /// Pairs by position: the drawing's first four colours become main, main shade, accent and
    /// accent shade. Zip stops at the shorter list, so further colours are not replaced.
    /// </summary>
    public static Skin Skin(string name, Artwork artwork, Dye main, Dye accent) =>
        new(name, artwork.Colours.Zip([main.Base, main.Shade, accent.Base, accent.Shade]).ToDictionary());
}
