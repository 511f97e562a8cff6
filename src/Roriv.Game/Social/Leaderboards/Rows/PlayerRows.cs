using Roriv.Game.Clans;
using static Roriv.Game.Session.Models.BoxPopUpItemTypes;

namespace Roriv.Game.Social.Leaderboards.Rows;

/// <summary>A row of the trophy board.</summary>
public sealed class LeaderBoardItem : PlayerRow<LeaderBoardItemModel>
{
    public void Init(LeaderBoardItemModel model) => Fill(model, model.rank, model.isMe);

    protected override IEnumerable<IElement?> Details() => [Prize(Data.Instance.SLeaderBoard.LeaderBoard.LeaderBoardRewards)];
}

/// <summary>A row of the weekly league, with the week's wins, draws and losses.</summary>
public sealed class WeeklyLeaderBoardItem : PlayerRow<WeeklyLeaderBoardItemModel>
{
    protected override string ScoreIcon => "leaderboard";

    public void Init(WeeklyLeaderBoardItemModel model) => Fill(model, model.rank, model.isMe);

    protected override IEnumerable<IElement?> Details() =>
    [
        Row(gap: 0,
                Count("Wins", leaderBoardItemModel.Win, Palette.Pistachio),
                Count("Draws", leaderBoardItemModel.Draw, Palette.Sky),
                Count("Losses", leaderBoardItemModel.Lose, Palette.Pomegranate))
            .Padded(6, 0).Tall(68).With(Kit.Well()),
        Prize(Data.Instance.SLeaderBoard.WeeklyLeaderBoard.ResetWeeklyLeaderBoardRewards),
    ];

    private static Node Count(string key, int count, Tone tone) => Column(gap: -4,
        Kit.Title($"{count}", 26).Tinted(tone.Light).Sized(62, 34).Named(key),
        Kit.Text(Strings.Entry("LeaderBoard", key), 20).Sized(62, 28));
}

/// <summary>A row of a clan's members, whose menu offers what the player's own role permits.</summary>
public sealed class ClanMembersLeaderBoardItem : PlayerRow<ClanMemberLeaderBoardItemModel>
{
    public ClanMember member => leaderBoardItemModel.member;

    public void Init(ClanMemberLeaderBoardItemModel model) => Fill(model, model.rank, model.isMe);

    public override void ShowBoxPopUp()
    {
        var (user, target) = (User, leaderBoardItemModel.Role);
        user.clanRole = target;
        List<BoxPopUpItemTypes> actions = [Profile, Report];
        var role = OwnRole();
        if (role?.CanKickMemeber(target) == true)
            actions.Add(KickClanPlayer);
        if (role?.CanChangeRole(target, target + 1) == true)
            actions.Add(Promote);
        if (role?.CanChangeRole(target, target - 1) == true)
            actions.Add(Demote);
        OpenMenu(user, actions);
    }

    protected override IEnumerable<IElement?> Details() => [];

    protected override IElement Subtitle(MetaDataModel card) =>
        Kit.Title(Strings.Entry("ClanRoles", $"{leaderBoardItemModel.Role}"), 22).Tinted(Palette.Lilac).Named("Role");

    /// <summary>None in another clan's list.</summary>
    private Role? OwnRole() => ClanManager.Clan?.ID == leaderBoardItemModel.clanId ? ClanManager.OwnRole : null;
}
