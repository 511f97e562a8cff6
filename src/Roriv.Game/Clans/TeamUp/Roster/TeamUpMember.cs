using Roriv.Game.Social;

namespace Roriv.Game.Clans.TeamUp.Roster;

/// <summary>One seat of a party's card.</summary>
/// <param name="request">Asks to join; none on the player's own card.</param>
public sealed class TeamUpMember(Action? request) : Component
{
    private readonly Box back = new(Palette.Dusk, radius: 18) { EdgeWidth = 3 };
    private readonly HeroPortrait heroIcon = new(104);
    private readonly Label name = Kit.Title("", 30).Verbatim();
    private readonly Label trophy = Kit.Title("", 26).Tinted(Palette.Saffron.Light);
    private readonly Label pendingMark = Kit.Text("", 24).Tinted(Palette.Saffron.Light);
    private Node light = null!, heroData = null!, admin = null!, trophyObject = null!, kick = null!, emptyIcon = null!;
    private KitButton requestButton = null!;
    private TeamPlayer teamPlayer = new();
    private string leaderId = "";

    public void Init(TeamPlayer teamPlayer, string leaderId, bool isBusy)
    {
        (this.teamPlayer, this.leaderId) = (teamPlayer, leaderId);
        ShowSeat(isTaken: true, offersJoining: false, isBusy);
        (back.Fill, back.Edge) = teamPlayer.IsMe
            ? (new Gradient(Palette.Turquoise, Palette.Turquoise.Dark), Palette.Turquoise.Light)
            : (new Gradient(Palette.Iris, Palette.Indigo), Palette.Edge);
        admin.SetActive(leaderId == teamPlayer.Id);
        name.ShowName(teamPlayer.TeamMetaData);
        heroIcon.Show(teamPlayer.HeroId);
        trophy.Text = $"{teamPlayer.Trophy}";
        trophyObject.SetActive(teamPlayer.Joined);
        pendingMark.Phrase = Teammates.PendingMark(teamPlayer);
        pendingMark.SetActive(!teamPlayer.Joined);
        kick.SetActive(!teamPlayer.Joined && request is null && (teamPlayer.IsMe || teamPlayer.MayBeKicked(Party.Team.Leader)));
    }

    /// <param name="state">It is the first empty seat.</param>
    public void SetEmpty(bool state, bool isBusy)
    {
        ShowSeat(isTaken: false, offersJoining: state && request is not null, isBusy);
        (back.Fill, back.Edge) = (Palette.Night.WithAlpha(0.55f), Palette.Groove);
        requestButton.LooksLocked = isBusy;
        requestButton.Label.Phrase = isBusy ? Strings.Entry("UI", "Busy") : Strings.Entry("UI", "TeamUpJoin");
    }

    public void Kick() => Teammates.AskToRemove(teamPlayer.User);

    public void ShowBoxPopUp() => Teammates.ShowActions(teamPlayer, leaderId, heroIcon);

    protected override Node Build() => Group(
        light = Kit.Glow(Color.White.WithAlpha(0.3f), 220).At(0, 30),
        heroData = Column(gap: 4,
                heroIcon,
                name.Tall(42).FillWidth(),
                trophyObject = Row(gap: 8, Kit.Icon("trophy", 32), trophy).Tall(36),
                pendingMark.Tall(36),
                admin = Kit.Pill(34, Kit.Text(Strings.Entry("UI", "TeamUpLeader"), 20).Tinted(Palette.Saffron.Light))
                    .Pin(Anchor.TopLeft, 6, 6).Mirrored().Named("Leader"),
                kick = Kit.IconButton("close", Kick, 52, Palette.Pomegranate).Pin(Anchor.TopRight, 8, 8).Mirrored().Named("Kick"))
            .Padded(12, 14, 12, 8).Fill().With(new Button(ShowBoxPopUp)).Named("Member"),
        emptyIcon = Kit.Icon("person", 92).Faded(0.3f),
        requestButton = Kit.ClaimButton(Strings.Entry("UI", "TeamUpJoin"), request, 68).Wide(220).At(0, -56).Named("Join"))
        .Tall(214).FillWidth().With(back);

    private void ShowSeat(bool isTaken, bool offersJoining, bool isBusy)
    {
        Node.Grey = isBusy ? 0.85f : 0;
        heroData.SetActive(isTaken);
        light.SetActive(isTaken);
        emptyIcon.At(0, offersJoining ? 40 : 0).SetActive(!isTaken);
        requestButton.SetActive(offersJoining);
    }
}
