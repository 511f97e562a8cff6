/*
 * Lays out a clan and fills the layout from _clan, while the subclasses decide which clan that is
 * and which buttons go with it. A subclass calls Sheet from its BuildView, which also creates the
 * scroll view, and on showing the page sets _clan and calls Init. Later changes can go through
 * UpdateClanInfo for the facts or SetLeaderBoardItem for the rows; both read _clan, so it has to
 * be replaced first.
 */
using Roriv.Engine.Device;
using Roriv.Game.Clans.Emblems;
using Roriv.Game.Social.Leaderboards.Rows;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Detail;

/// <summary>A clan's facts beside its members, the best first.</summary>
public abstract class ClanDetailPage : Page
{
    protected ClanData _clan = new();
    protected List<ClanMembersLeaderBoardItem> leaderBoardItems = [];

    private readonly ClanCrest crest = new(168);
    private readonly Label clanName = Kit.Title("", 46).Verbatim(), clanID = Kit.Text("", 28).Verbatim();
    private readonly Label clanDescription = Kit.Paragraph("", 28);
    private readonly Label totalScore = Kit.Title("", 34), memberCount = Kit.Title("", 34);
    private readonly Label requiredScore = Kit.Title("", 28), status = Kit.Title("", 28), clanLocation = Kit.Title("", 28);
    private readonly Node content = Column(gap: 10).Padded(14, 0);
    private ScrollView scrollRect = null!;

    public void CopyClanIdToClipBoard()
    {
        Machine.Clipboard = _clan.ID;
        Utility.Instance.SetWarningDescription("UI", "CopyYourIdToClipboard");
    }

    /// <summary>
    /// Needs the view, because the scroll view and the subclasses' buttons are null until BuildView
    /// has run.
    /// </summary>
    protected void Init()
    {
        UpdateClanInfo();
        InitializeButtons();
        SetLeaderBoardItem();
        // The list may still be gliding from the last visit, so the movement is stopped before the
        // offset is reset.
        scrollRect.StopMovement();
        scrollRect.Offset = 0;
    }

    protected abstract void InitializeButtons();

    protected void UpdateClanInfo()
    {
        var info = _clan.Info;
        (clanID.Text, clanName.Text, clanDescription.Phrase) = (_clan.ID, info.Name, MottoOf(info));
        (totalScore.Text, memberCount.Text) = ($"{_clan.ClanTotalScore}", Headcount(_clan));
        (status.Phrase, clanLocation.Phrase) = (NameOf(info.MembershipStatus), LocationName(info.LocationId));
        requiredScore.Text = $"{info.MinimumScoreRequired}";
        crest.Show(info);
    }

    /// <summary>
    /// Index counts from 0, so 1 is added for the rank. Equal scores keep their stored order and
    /// still get separate ranks: scores 50, 80, 80 are ranked 3, 1, 2.
    /// </summary>
    protected void SetLeaderBoardItem() => leaderBoardItems = content.Refill(
        _clan.Members.OrderByDescending(member => member.Score).Index(),
        entry => new ClanMembersLeaderBoardItem().Named($"Member {entry.Item.Id}")
            .Set(row => row.Init(ModelOf(entry.Item, entry.Index + 1))));

    /// <summary>
    /// The rank comes from the caller: SetLeaderBoardItem counts it afresh, while
    /// MyClanDetailPage.UpdateRoles hands back the rank that the row already has.
    /// </summary>
    protected ClanMemberLeaderBoardItemModel ModelOf(ClanMember member, int rank) => new()
    {
        rank = rank,
        isMe = member.Id == Data.Instance.SPlayerProfile.player.id,
        PlayerId = member.Id,
        PlayerMetaData = member.MetaData,
        Score = member.Score,
        Role = member.RoleID,
        member = member,
        clanId = _clan.ID,
    };

    protected Node Sheet(Node buttons) => Sides(660,
        Column(gap: 14,
            Row(gap: 24, crest.InGlory(), Column(gap: 10, clanName.Tall(62).FillWidth().Named("ClanName"), IdLine()).FillWidth())
                .FillWidth(),
            Row(gap: 16, Figure("trophy", totalScore, 292), Figure("friends", memberCount, 292)),
            Motto(clanDescription),
            Fact(ClanText("Type"), status),
            Fact(ClanText("RequiredScore"), requiredScore),
            Fact(ClanText("Location"), clanLocation),
            buttons.Tall(84)),
        Column(gap: 14, Kit.Heading(ClanText("Members")), scrollRect = Kit.Scroll(content).Named("Members")));

    private static Node Fact(Phrase caption, Label value) =>
        Row(gap: 12, Kit.Caption(caption, 28), Spacer(), value.WideBetween(0, 400)).Padded(10, 0).Tall(42).FillWidth();

    private Node IdLine() => Row(gap: 10,
            clanID.Tinted(Palette.Lilac).FillWidth().Named("ClanId"),
            Kit.PlainButton(ClanText("Copy"), CopyClanIdToClipBoard, 54).Named("CopyId"))
        .Padded(16, 0, 8, 0).Tall(68).FillWidth().With(Kit.Well());
}
