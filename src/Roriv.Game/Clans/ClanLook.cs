using Roriv.Game.Framework.Localizing;

namespace Roriv.Game.Clans;

/// <summary>The texts and small parts that the clan's pages share.</summary>
internal static class ClanLook
{
    public static Phrase ClanText(string key) => Strings.Entry("Clan", key);

    public static void WarnOf(string key) => Utility.Instance.SetWarningDescription("Clan", key);

    public static Phrase NameOf(MembershipType type) => type switch
    {
        MembershipType.open => ClanText("open"),
        MembershipType.request => ClanText("request"),
        _ => ClanText("closed"),
    };

    public static Phrase LocationName(int id) => new(() => Strings.Find("Locations", $"{id}") ?? "");

    public static Phrase MottoOf(ClanInfo info) => info.Description.Trim() is "" ? ClanText("NoDescription") : info.Description;

    public static string Headcount(ClanData clan) => $"{clan.NumberOfMembers}/{clan.Info.MembersLimit}";

    /// <summary>An icon and a number in a hollow.</summary>
    public static Node Figure(string icon, Label number, float width) =>
        Row(gap: 10, Kit.Icon(icon, 46), number.Tinted(Palette.Saffron.Light).WideBetween(0, width - 80))
            .Sized(width, 68).With(Kit.Well());

    /// <summary>A clan's description in a hollow, which takes the height that is left.</summary>
    public static Node Motto(Label description) => Group(description.Verbatim().Fill(22, 12)).With(Kit.Well()).Fill();

    /// <summary>The panel about the clan beside the page's main part. They keep their sides in every language.</summary>
    public static Node Sides(float width, Node card, IElement main) => Group(
        card.Padded(30).With(Kit.PanelGround()).Wide(width).FillHeight().Pin(Anchor.Left),
        Group(main.Fill()).Fill(width + 24, 0, 0, 0));

    /// <summary>A question that names a player or a clan.</summary>
    public static Label Question() =>
        Kit.Paragraph("", 36).Verbatim().Wide(720).With(new RTLOrder());
}
