using Roriv.Game.Clans.Emblems;
using Roriv.Game.Social.Actions;
using static Roriv.Game.Session.Models.BoxPopUpItemTypes;

namespace Roriv.Game.Social.Leaderboards.Rows;

/// <summary>A player's row: his avatar and name on his banner, then his medals.</summary>
public abstract class PlayerRow<TModel> : BoardRow
    where TModel : LeaderBoardNodeData, new()
{
    private const float PlateWidth = 420, PlateHeight = 72, MedalSize = 64;

    protected TModel leaderBoardItemModel = new();

    protected override int Score => leaderBoardItemModel.Score;

    protected UserData User =>
        new() { playerId = leaderBoardItemModel.PlayerId, name = leaderBoardItemModel.PlayerMetaData.Name };

    /// <summary>A board is minutes old, so the player's own row shows him as he is now.</summary>
    protected virtual MetaDataModel Card =>
        isMe ? Data.Instance.SPlayerProfile.player.Card : leaderBoardItemModel.PlayerMetaData;

    public override void ShowBoxPopUp() =>
        OpenMenu(User, PlayerActions.IsFriend(User.playerId) ? [Profile, Message, Report] : [Profile, Report]);

    protected void OpenMenu(UserData user, IEnumerable<BoxPopUpItemTypes> actions) =>
        BoxPopUpManager.Instance.ShowBoxPopUp(user, Node, PlayerActions.Of(actions), PlayerActions.NameReport(user));

    protected void Fill(TModel model, int rank, bool isOwn)
    {
        leaderBoardItemModel = model;
        Fill(rank, isOwn);
    }

    /// <summary>What stands before the score.</summary>
    protected abstract IEnumerable<IElement?> Details();

    /// <summary>The line under the name.</summary>
    protected virtual IElement Subtitle(MetaDataModel card) => new PlayerClanDataSet().Set(clan => clan.SetClan(card));

    protected sealed override IEnumerable<IElement?> Cells() => [Plate(Card), Medals(Card), Spacer(), .. Details()];

    private static Node Medals(MetaDataModel card)
    {
        var medals = Row(gap: 0).Justified(Align.Start).Sized(MedalSize * MetaDataModel.MedalSlots, MedalSize).Named("Medals");
        foreach (var (id, level) in Enumerable.Range(0, MetaDataModel.MedalSlots).Select(card.GetMedal))
        {
            if (id == "")
                continue;
            var place = medals.Add(Group().Sized(MedalSize));
            VisualDataMenu.Instance.achievements.CloneMedal(id, level, place)?.Fill().Scaled(0.9f);
        }

        return medals;
    }

    private Node Plate(MetaDataModel card)
    {
        var (avatarContent, bannerContent) = (Group().Fill(), Group().Fill());
        Data.Instance.AvatarsData.InstantiateAvatar(card.GetAvatarId(), avatarContent);
        Data.Instance.BannersData.InstantiateBanner(card.GetBannerId(), bannerContent);
        var playerName = NameLabel(PlateWidth - PlateHeight - 40);
        playerName.ShowName(card);

        // The shade lies under the name, and a banner's emblem at its far end.
        bannerContent.Scale = new(Strings.IsRightToLeft ? -1 : 1, 1);
        bannerContent.Add(new Box(new Gradient(Palette.Night.WithAlpha(0.95f), Palette.Night.WithAlpha(0), IsHorizontal: true))
            .Fill(0, 0, PlateWidth / 4, 0));
        var words = Column(gap: -6, playerName, Subtitle(card)).Aligned(Align.Start);
        return Group(
            bannerContent.Clipped(16),
            Outline(),
            Row(gap: 14, Group(avatarContent.Clipped(16), Outline()).Sized(PlateHeight), words)
                .Justified(Align.Start).Fill()).Sized(PlateWidth, PlateHeight);

        static Box Outline() => new Box(Color.Clear, 16) { Edge = Palette.Night, EdgeWidth = 3 }.Fill();
    }
}
