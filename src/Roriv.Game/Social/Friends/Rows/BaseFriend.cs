/*
 * Builds the card that the rows of all three lists share, with banner, portrait, name and clan
 * above a foot that the subclass supplies. Build only places the portrait and the clan; OnCreated
 * fills them from the model. FriendsTab matches User against the unseen ids and lights the "New"
 * tag on those cards.
 */
using Roriv.Game.Clans.Emblems;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Social.Friends.Rows;

/// <summary>The card of a player on one of the three lists. Pressing it opens the bubble of actions.</summary>
public abstract class BaseFriend(BaseFriendModel player) : Component
{
    /// <summary>
    /// The subclasses size their feet by this. The card is 333 wide with a padding of 20 on either
    /// side, so a foot should not grow beyond 293.
    /// </summary>
    protected const float ButtonWidth = 280;

    private const float friendItemSize = 333;

    /// <summary>The tag "New".</summary>
    public readonly NotificationManager notification = new();

    protected readonly HeroPortrait portrait = new(210);

    private readonly PlayerClanDataSet clan = new();
    private readonly LoadProfile LoadProfile = new();

    public UserData User => new() { playerId = player.Id, name = player.FriendMetaData.Name };

    /// <summary>
    /// A friend's card replaces this with a longer list; the pending ones keep the report alone, as
    /// their feet already have a profile button.
    /// </summary>
    protected virtual List<BoxPopUpItemTypeState> Actions => PlayerActions.Of(BoxPopUpItemTypes.Report);

    public void ShowBoxPopUp() => BoxPopUpManager.Instance.ShowBoxPopUp(User, portrait, Actions, PlayerActions.NameReport(User));

    public void Profile()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        LoadProfile.Load(User, callback: null);
    }

    /// <summary>What stands under the name.</summary>
    protected abstract Node Foot();

    protected KitButton ProfileButton() =>
        Kit.PlainButton(Strings.Entry("UI", "ActionProfile"), Profile, 72).Wide(ButtonWidth).Named("ShowProfile");

    protected override Node Build()
    {
        var banner = new Image(Art.Banner(player.FriendMetaData.GetBannerId())) { Fit = ImageFit.Cover };
        var card = Column(gap: 6,
                Group(banner.Fill()).Clipped(20).Tall(160).FillWidth(6).Pin(Anchor.Top, 0, 6),
                portrait,
                Kit.Title("", 38).Verbatim().Set(name => name.ShowName(player.FriendMetaData)).Tall(64).FillWidth(),
                Group(clan).Tall(32).FillWidth().Named("FriendsClan"),
                Spacer(),
                Foot(),
                notification.Pin(Anchor.TopRight, 14, 14).Mirrored())
            .Padded(20, 56, 20, 28).Sized(friendItemSize, 610).With(Kit.Card(26)).With(LoadProfile);
        return Kit.Pressable(card.Named($"Player {player.FriendMetaData.Name}"), ShowBoxPopUp);
    }

    /// <summary>
    /// An override has to call this one, as FriendComponent does, or the clan and the portrait stay
    /// unfilled.
    /// </summary>
    protected override void OnCreated()
    {
        clan.SetClan(player.FriendMetaData);
        portrait.Show(player.LastSelectedHero);
    }
}
