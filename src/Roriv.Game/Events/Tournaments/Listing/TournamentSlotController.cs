/*
 * Builds the card of a coming, running or ended tournament and acts on its clicks. BuildCard sorts
 * the record into a slotType, which then decides the edge, the strip and most of what a click
 * does. Select answers the card and JoinTournamentButton its button, which opens a joined
 * tournament, leads to the sign-up address or hands the fee to TournamentFees. The list and the
 * offer pop-up also use MarkSeen to note ids on the device.
 */
using Roriv.Engine.Device;
using Roriv.Game.Events.Tournaments.Detail;
using Roriv.Game.Shop;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>The card of a tournament that is coming, running or just over, from which it is joined and opened.</summary>
/// <param name="comeFromPopUp">It is on offer, and only its button takes clicks.</param>
public sealed class TournamentSlotController(bool comeFromPopUp = false) : TournamentSlotSetter
{
    public const string SeenStarted = "NewStartedTournaments";
    public const string SeenComing = "SavedCommingSoonTournament";

    private const float ButtonHeight = 84, ButtonWidth = 300;

    private readonly Countdown timer = new(30);

    public TournamentSlotType slotType { get; private set; }

    protected override Color Edge => IsOwn ? Palette.Turquoise : base.Edge;

    /// <summary>
    /// Usable only after Init: until then baseSlot is a plain BaseTournamentSlot and the cast
    /// throws.
    /// </summary>
    private TournamentSlot slot => (TournamentSlot)baseSlot;

    private bool IsOwn => slotType is TournamentSlotType.PlayChance or TournamentSlotType.PlayRecovery;

    /// <summary>Notes on the device that the player knows of a tournament, so that the lobby doesn't bring it up.</summary>
    public static void MarkSeen(string key, string tournamentId)
    {
        // A key with nothing saved loads as null and counts as an empty list. An id that is
        // already there causes no write.
        var seen = SaveManager.Load<List<string>>(key) ?? [];
        if (!seen.Contains(tournamentId))
            SaveManager.Save<List<string>>(key, [.. seen, tournamentId]);
    }

    public void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (slotType == TournamentSlotType.ComingSoon)
        {
            // The left-to-right marks around the time keep its digits and signs in order within
            // right-to-left text.
            var text = Strings.Get("Tournament", "ComingSoonValue").Replace("{Value}", $"\u200E{timer.TimeLeft}\u200E");
            Utility.Instance.SetWarningDescription(text, TextType.Warning);
        }
        else if (slot.joined)
        {
            TournamentDetailManager.Open(slot);
        }
    }

    public void JoinTournamentButton()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // slotType keeps its value from BuildCard, so the record is asked again in case the
        // tournament has ended since.
        if (slot.HasEnded)
            return;

        if (slot.joined)
            TournamentDetailManager.Open(slot);
        else if (slotType == TournamentSlotType.SignUpPrice)
            Machine.OpenUrl(slot.signupURL);
        else
            TournamentFees.Join(Node.GetInParent<Page>()!, slot, comeFromPopUp ? ClosePopUp : null, Enter);
    }

    protected override Node BuildCard()
    {
        // Must come before base.BuildCard, which reads Edge and Strip; both depend on the type.
        slotType = TypeOf(slot);
        var opens = !comeFromPopUp && (IsOwn || slotType == TournamentSlotType.ComingSoon);
        var card = base.BuildCard().With(new Button(Select) { Interactable = opens });
        if (slot.HasEnded || slot.IsComing)
            return card;

        // Only a running tournament is noted when its card is seen. Coming ones are noted by the
        // list when it plays its reveal.
        return card.With(
            new VisibilityChecker { hasBeenSeen = false, onSeenAction = () => MarkSeen(SeenStarted, slot.tournamentId) });
    }

    protected override IEnumerable<IElement?> Strip() => slotType switch
    {
        TournamentSlotType.Lottery => [ResultsCountdown(), Spacer(), Status("hourglass", TournamentText("Ended"))],
        TournamentSlotType.ComingSoon =>
        [
            timer.Show(TournamentText("StartToTournament"), slot.startDate, ReloadList).InPill(68),
            Spacer(),
            Status("calendar", TournamentText("ComingSoon")),
        ],
        _ =>
        [
            timer.Show(TournamentText("EndTournament"), slot.endDate, ReloadList).InPill(68),
            Spacer(),
            .. IsOwn ? Play() : Entry(),
        ],
    };

    /// <summary>
    /// The first match wins, so the order is a rule: an ended tournament is Lottery even if the
    /// player joined it, a joined one never asks for an entry again, and a required sign-up comes
    /// before any fee.
    /// </summary>
    private static TournamentSlotType TypeOf(TournamentSlot slot) => slot switch
    {
        { IsComing: true } => TournamentSlotType.ComingSoon,
        { HasEnded: true } => TournamentSlotType.Lottery,
        { joined: true } => slot.SellsHearts ? TournamentSlotType.PlayRecovery : TournamentSlotType.PlayChance,
        { signupRequired: true } => TournamentSlotType.SignUpPrice,
        { entranceFee.IsInCredits: true } => TournamentSlotType.SkuPrice,
        _ => slot.entranceFee.IsFree ? TournamentSlotType.FreePrice : TournamentSlotType.ResourcePrice,
    };

    private static void Enter(TournamentSlot joined)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        TournamentDetailManager.Open(joined);
    }

    private static void ClosePopUp() => PageManager.Instance.BackToLastPage();

    private IElement[] Play() =>
    [
        new HeartNote(28).Show(slot, ReloadList),
        new Hearts(60).Show(slot.attempt),
        slotType == TournamentSlotType.PlayRecovery
            ? ActionButton(Palette.Pistachio, TournamentText("Recharge"))
            : ActionButton(Palette.Saffron, TournamentText("Play")),
    ];

    /// <summary>
    /// The right end of the strip for a player who hasn't joined. A sign-up gets a hint and a
    /// button; otherwise the fee's label is the button.
    /// </summary>
    private IElement[] Entry() => slotType == TournamentSlotType.SignUpPrice
        ? [Kit.Caption(TournamentText("SignUpHint"), 28), ActionButton(Palette.Sky, TournamentText("SignUp"))]
        :
        [
            Kit.Title(TournamentText("EnterToTournament"), 32),
            new ItemPriceLabel(ButtonHeight).Wide(ButtonWidth).Init(slot.entranceFee, JoinTournamentButton),
        ];

    /// <summary>
    /// Tone and text are all that differ: each such button calls JoinTournamentButton, which
    /// decides by the record and slotType what happens.
    /// </summary>
    private KitButton ActionButton(Tone tone, Phrase text) =>
        Kit.Button(tone, text, JoinTournamentButton, ButtonHeight).Wide(ButtonWidth).Named("Enter");
}
