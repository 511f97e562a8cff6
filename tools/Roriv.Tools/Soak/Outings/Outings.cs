namespace Roriv.Tools.Soak;

/// <summary>
/// Short ways from the lobby to what chance alone would seldom reach. Each goes only as far as it can be clicked.
/// </summary>
internal sealed partial class Outings(Playtest game, Random random, RandomPlayer player)
{
    private readonly Queue<Action> deck = new();
    private readonly Dictionary<string, int> attempts = [];

    /// <summary>They are dealt from a shuffled deck, so that a long run misses none.</summary>
    public void Run()
    {
        if (deck.Count == 0)
            random.Shuffled(Kinds.SelectMany(kind => Enumerable.Repeat(kind.Go, kind.Cards))).ForEach(deck.Enqueue);
        deck.Dequeue()();
    }

    /// <summary>Goes on the least tried of those whose aim the run has not reached yet. False if there is none.</summary>
    public bool CatchUp(Deeds deeds)
    {
        if (Array.FindAll(Kinds, kind => !deeds.HasReached(kind.Aim)) is not [_, ..] missed)
            return false;
        var (_, aim, go) = missed.MinBy(kind => attempts.GetValueOrDefault(kind.Aim));
        attempts[aim] = attempts.GetValueOrDefault(aim) + 1;

        // Tournaments and the event are shut to a party.
        if (Party.Exists)
            ClickThrough("LeaveTeamUp", "Confirm");
        go();
        return true;
    }

    /// <summary>An aim is a feature or a request of the <see cref="Deeds"/>.</summary>
    private (int Cards, string Aim, Action Go)[] Kinds =>
    [
        // First, because a jump of the calendar ends the time for it.
        (2, "referrals", NameInviter),
        (12, "battles", GoToBattle),
        (2, "trophy road", () => ClaimOn("TrophyButton")),
        (3, "battle pass", WalkThePass),
        (1, "UpgradeBattlePass", BuyNextPass),
        (6, "shop", GoShopping),
        (3, "offers", BuyBundles),
        (2, "inbox", OpenPresents),
        (1, "logs", ReadLogs),
        (2, "boards", ReadBoards),
        (1, "ReportPlayer", ReportChampion),
        (5, "tournaments", VisitCups),
        (4, "themes", DressUp),
        (2, "decks", ChangeDeck),
        (6, "calendar", Celebrate),
        (3, "friends", MeetFriends),
        (4, "clans", VisitClan),
        (1, "ChangeClanMemberRole", () => LeadClan("Promote|Demote")),
        (1, "KickClanMember", () => LeadClan("Kick")),
        (4, "profile", ShowOff),
        (3, "parties", TeamUp),
        (3, "chests", () => ClickThrough("Chest ", "Confirm")),
        (2, "heroes", () => ClickThrough("HeroesButton", "Hero ", random.OneOf("Upgrade", "Upgrade", "Item "), "Confirm")),
        (1, "heroes", () => ClickThrough("HeroesButton", "Hero ", "Select")),
        (2, "account", () => ClickThrough("Drawer", "SettingButton", "Language", "Option")),
        (1, "account", () => ClickThrough("Drawer", "SettingButton", random.OneOf("Phone", "Controls"))),
    ];

    private void GoToBattle()
    {
        if (Data.Instance.SPlayerData.PlayerData.Modes.AvailableModes is [.., var rotating] && random.Chance(0.8))
            ClickThrough("ModeButton", $"{rotating}Card");
        if (game.TopPage == "SelectMode")
            player.Press(Key.Escape);
        ClickThrough("BattleButton");

        // The search has only one button to click, and that cancels it.
        game.Wait(random.OneOf(0, 2, 6, 6, 6, 6));
    }

    /// <summary>Waits for slow answers between the clicks, and ends at a control that doesn't come.</summary>
    /// <param name="steps">Each may name several controls, with "|" between them.</param>
    /// <returns>Whether it came to the end.</returns>
    private bool Follow(params string[] steps)
    {
        foreach (var names in steps.Select(step => step.Split('|')))
        {
            List<Node> choices = [];
            for (var tries = 0; tries < 5 && choices.Count == 0; tries++)
                choices = [.. game.Wait(0.7f).Clickable.Where(node => names.Any(name => Begins(node, name)))];
            if (choices.Count == 0)
                return false;
            player.Click(choices);
        }

        return true;
    }

    /// <summary>By its whole name, as <see cref="Playtest.FindAll"/> takes it. Tells whether it was there.</summary>
    private bool ClickExactly(string name)
    {
        List<Node> choices = [.. game.FindAll(name).Where(node => node.ClickPoint != null)];
        player.Click(choices);
        return choices.Count > 0;
    }

    /// <summary>Controls go by the beginnings of their names. A drop-down's button has no name of its own.</summary>
    private static bool Begins(Node node, string name) =>
        (node.Parent?.Get<KitDropDown>()?.Node ?? node).Name.StartsWith(name, StringComparison.Ordinal);

    /// <summary>Passes over a control that doesn't come in the time of one answer.</summary>
    private void ClickThrough(params string[] names)
    {
        foreach (var name in names)
        {
            if (!game.Wait(0.7f).Clickable.Any(node => Begins(node, name)))
                game.Wait(2 * (game.Wires.Delay + game.Wires.Jitter));
            player.Click([.. game.Clickable.Where(node => Begins(node, name))]);
        }
    }
}
