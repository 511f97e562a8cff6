using Roriv.Game.Social.Actions;

namespace Roriv.Game.Social.Leaderboards.Rows;

/// <summary>A row of the clan board. Its prize is the sum of what all the members get.</summary>
public sealed class ClanLeaderBoardItem : BoardRow
{
    public ClanLeaderBoardItemModel leaderBoardItemModel { get; private set; } = new();

    protected override int Score => leaderBoardItemModel.Score;

    public void Init(ClanLeaderBoardItemModel model)
    {
        leaderBoardItemModel = model;
        Fill(model.rank, model.isMe);
    }

    public override void ShowBoxPopUp()
    {
        var (id, name) = (leaderBoardItemModel.ClanId, leaderBoardItemModel.Info.Name);
        BoxPopUpManager.Instance.ShowBoxPopUp(
            new ClanReportData { clanId = id, clanName = name },
            Node,
            PlayerActions.Of(BoxPopUpItemTypes.ClanDetail, BoxPopUpItemTypes.Report),
            PlayerActions.NameReport(new() { playerId = id, name = name }));
    }

    protected override IEnumerable<IElement?> Cells()
    {
        var info = leaderBoardItemModel.Info;
        var (bannerContent, iconContent) = (Group().Sized(64, 77), Group().Sized(44).At(0, 4));
        VisualDataMenu.Instance.ClanBannerData.InstantiateBanner(info.BannerId, bannerContent);
        VisualDataMenu.Instance.ClanIconData.InstantiateIcon(info.IconId, iconContent);
        var band = Data.Instance.ClanConfigs.RewardsData.Find(band => RankIsIn(band.StartPlace, band.EndPlace));
        var total = band?.TotalAmount ?? 0;
        return
        [
            Group(bannerContent, iconContent).Sized(80).Named("Emblem"),
            NameLabel(560).Set(clanName => clanName.Text = info.Name),
            Spacer(),
            Prize(total > 0 ? band?.clanRewards.FirstOrDefault()?.Rewards.FirstOrDefault() : null, total, total),
        ];
    }
}
