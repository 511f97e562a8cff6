using Roriv.Game.Battle;
using Roriv.Game.Clans.TeamUp;
using Roriv.Game.Events.Holidays;
using Roriv.Game.Lobby.Ambience;
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Lobby.Chests;
using Roriv.Game.Lobby.News;
using Roriv.Game.Lobby.Progress;
using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Lobby;

public sealed partial class UIManager
{
    private const float Margin = Kit.Margin;
    private const float SidesTop = 172;

    /// <summary>A plain ground behind the hero stage, for the pages that show a hero without the theme.</summary>
    public readonly Node purpleBackGround = Kit.Backdrop().Hidden();

    public readonly BattlePassButtonUI battlePassButtonUI = new();
    public readonly BattleButtonUI battleButtonUI;
    public readonly TrophyButtonUI trophyButtonUI = new();
    public readonly PiggyBankButtonUI piggyBankButtonUI = new();
    public readonly ModeButtonUI modeButtonUI = new();
    public readonly ShopButtonUI shopButtonUI = new();
    public readonly FighterButtonUI fighterButtonUI = new();
    public readonly QuestButtonUI questButtonUI = new();
    public readonly EmojiSprayButtonUI emojiSprayButtonUI = new();
    public readonly ProfileButtonUI profileButtonUI = new();
    public readonly FriendsButtonUI friendsButtonUI = new();
    public readonly ClanButtonUI clanButtonUI = new();
    public readonly ChatButtonUI chatButtonUI = new();
    public readonly TournamentButtonUI tournamentButtonUI = new();
    public readonly CalendarEventButtonUI calendarEventButtonUI = new();
    public readonly TeamUpButtonUI teamUpButtonUI = new();
    public readonly TeamChatButtonUI TeamChatButtonUI = new();
    public readonly NewsButtonUI newsButtonUI = new();
    public readonly InboxButtonUI inboxButtonUI = new();
    public readonly ChestControllerInMenuUI chestControllerInMenu = new();
    public readonly TeamUpUIMenu TeamUpUIMenu = new();

    private readonly ResetTrophyCollectRewardUI resetTrophyCollectRewardUI = new();
    private readonly HeroPanel heroPanel = new();
    private readonly List<(Node Edge, Vector2 From)> edges = [];

    public UIManager() => battleButtonUI = new(Battle);

    public AnimationController utility { get; private set; } = null!;

    protected override Node BuildView()
    {
        var rightSide = Side(Anchor.TopRight,
            Column(gap: 20, tournamentButtonUI, new HolidayButtonUI()),
            Column(gap: 14, friendsButtonUI, clanButtonUI, chatButtonUI, new LeaderBoardButtonUI()));
        var drawer = Column(gap: 14,
            newsButtonUI, inboxButtonUI, new LogButtonUI(), new ReferralFriendsButtonUI(), new SettingButtonUI());
        utility = new AnimationController(drawer) { rightButton = rightSide };
        return WithButtonsGated(Group(
            new WeatherManager(),
            teamUpButtonUI.At(500, -120),
            heroPanel,
            TeamUpUIMenu,
            Edge(-Vector2.UnitX, Side(Anchor.TopLeft,
                Column(gap: 14, shopButtonUI, fighterButtonUI, questButtonUI, calendarEventButtonUI, emojiSprayButtonUI),
                Column(gap: 20,
                    shopButtonUI.shopOfferButton, piggyBankButtonUI,
                    new ChangeLobbyThemeButtonUI(), new MonitorinButtonActivator()))),
            Edge(Vector2.UnitX, new HolidayMenuManager().Pin(Anchor.BottomRight, 200, 330), rightSide),
            Edge(-Vector2.UnitY,
                battlePassButtonUI.Pin(Anchor.BottomLeft, Margin, Margin),
                Row(gap: 12, TeamChatButtonUI, TeamUpUIMenu.partyButtons).Unmirrored().Pin(Anchor.BottomLeft, Margin, 202),
                chestControllerInMenu.Pin(Anchor.Bottom, 0, Margin),
                Column(gap: 18, modeButtonUI, battleButtonUI).Pin(Anchor.BottomRight, Margin, Margin)),
            Edge(Vector2.UnitY,
                Row(gap: 18, profileButtonUI, trophyButtonUI).Unmirrored().Pin(Anchor.TopLeft, Margin, Margin),
                utility.Pin(Anchor.TopRight, Margin, Margin)),
            Group(
                FlightTo(trophyButtonUI.trophyIcon, "TrophyReward", "trophy"),
                FlightTo(battlePassButtonUI.tokenIcon, "PassTokenReward", "pass-token"),
                FlightTo(piggyBankButtonUI.piggyIcon, "PiggyReward", "gem"),
                FlightTo(
                    CurrenciesManager.Instance.CounterOf(CurrencyType.RewardToken).icon, "TrophyResetReward", "reward-token")),
            resetTrophyCollectRewardUI,
            new WeeklyLeagueButtonUI()));
    }

    private static Node Side(Vector2 corner, Node left, Node right) =>
        Row(gap: 20, left, right).Unmirrored().Aligned(Align.Start).Pin(corner, Margin, SidesTop);

    /// <summary>The widgets that come in together, from that direction.</summary>
    private Node Edge(Vector2 from, params IEnumerable<IElement> widgets)
    {
        var edge = Group(widgets).Fill();
        edges.Add((edge, from));
        return edge;
    }

    private void SlideIn()
    {
        foreach (var (edge, from) in edges)
        {
            edge.Position = from * 260;
            edge.MoveTo(Vector2.Zero, 0.4f).Eased(Ease.OutCubic);
        }
    }
}
