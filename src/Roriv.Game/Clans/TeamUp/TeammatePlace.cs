using Roriv.Game.Social;

namespace Roriv.Game.Clans.TeamUp;

/// <summary>One side of the lobby's hero: a teammate on his stage, somebody who is pending, or the button that invites.</summary>
/// <param name="outward">-1 on the left, 1 on the right.</param>
internal sealed partial class TeammatePlace(string side, int outward) : Component
{
    private const float HeroHeight = 335;

    private TeamPlayer member = new();
    private HeroController? figure;

    /// <summary>Whose figure stands here, or is being loaded.</summary>
    private (string PlayerId, int HeroId, int SkinId)? wanted;

    /// <summary>The button that invites is shown.</summary>
    public bool OffersAdding => add.ActiveSelf;

    public HeroController? FigureOf(string playerId) => wanted?.PlayerId == playerId ? figure : null;

    /// <param name="invitable">The count of friends on the button that invites; null for no button.</param>
    public void ShowEmpty(int? invitable)
    {
        RemoveFigure();
        teammate.SetActive(false);
        joining.SetActive(false);
        ShowAdding(invitable);
    }

    public void Show(TeamPlayer shown, int invitable, bool changeOnline)
    {
        if (shown.Joined)
        {
            ShowJoined(shown, changeOnline);
            return;
        }

        var mayKick = shown.MayBeKicked(Party.Team.Leader);
        ShowPending(shown, named: shown, mayKick, mayKick ? null : invitable);
    }

    /// <summary>The player himself is pending, and sees whom he is waiting for.</summary>
    public void ShowOwnWait(TeamPlayer me, TeamPlayer inviter) => ShowPending(me, inviter, mayKick: true, invitable: null);

    protected override void OnEnabled() => figure?.LoopAnimate();

    private void ShowPending(TeamPlayer pending, TeamPlayer named, bool mayKick, int? invitable)
    {
        ShowEmpty(invitable);
        member = pending;
        joining.At(0, invitable is null ? -30 : 150).SetActive(true);
        joiningName.ShowName(named.TeamMetaData);
        joiningPortrait.Show(named.HeroId);
        joiningMark.Phrase = pending.IsMe ? Strings.Entry("UI", "TeamUpWaiting") : Teammates.PendingMark(pending);
        joiningKick.SetActive(mayKick);
    }

    private void ShowJoined(TeamPlayer joined, bool changeOnline)
    {
        member = joined;
        ShowAdding(null);
        joining.SetActive(false);
        teammate.SetActive(true);

        var isOffline = Teammates.Friends.Find(friend => friend.Id == joined.Id) is { OnlineState.IsOnline: false };
        var isReady = joined.IsReady && !isOffline;
        readyMark.SetActive(isReady);
        status.SetActive(isReady || isOffline);
        statusText.Phrase = isOffline ? Strings.Entry("UI", "Offline") : Strings.Entry("UI", "IsReady");
        statusGround.Fill = isOffline ? Palette.Slate : Palette.Pistachio.Face;
        nameGround.Edge = isReady ? Palette.Pistachio : Palette.Edge;
        heroPower.Initial(HeroPowerLevels.Of(joined.HeroId, joined.HeroLevel, joined.ItemLevels), hasDetailsPage: true);

        // A lobby that is made after a battle has no figures yet, whatever has changed.
        if (wanted == (joined.Id, joined.HeroId, joined.SkinId) || (changeOnline && wanted is not null))
            return;

        name.ShowName(joined.TeamMetaData);
        heroDialogue.SetPlayerData(joined.Id);
        LoadHero(joined).Forget();
    }

    private void ShowAdding(int? invitable)
    {
        add.SetActive(invitable is not null);
        onlineFriend.SetActive(invitable > 0);
        friendCount.Phrase = Strings.Entry("UI", "OnlineFriendCount").With("{count}", invitable ?? 0);
    }

    private async Task LoadHero(TeamPlayer owner)
    {
        RemoveFigure();
        var look = (owner.Id, owner.HeroId, owner.SkinId);
        wanted = look;
        loading.SetActive(true);
        if (Data.Instance.HeroesSkinsData.GetHeroReference(look.HeroId, look.SkinId, HeroSection.MenuHero) is not { } reference)
            return;

        // Meanwhile he may have left, or changed his hero.
        var asset = await AddressableManager.Instance.Load<MenuHeroAsset>(reference);
        if (asset is null || !Exists || wanted != look || figure is not null)
            return;

        loading.SetActive(false);
        figure = heroParent.Add(asset.Instantiate(HeroHeight));
        figure.Init(look.HeroId, look.SkinId, isMe: false);
        figure.VisibleHero();
        figure.LoopAnimate();
    }

    private void RemoveFigure()
    {
        heroParent.DestroyChildren();
        (figure, wanted) = (null, null);
    }
}
