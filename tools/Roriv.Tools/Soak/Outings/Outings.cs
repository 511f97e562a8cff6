namespace Roriv.Tools.Soak;

/// <summary>
/// Short ways from the lobby to what chance alone would seldom reach. Each goes only as far as it can be clicked.
/// </summary>
internal sealed partial class Outings(Playtest game, Random random, RandomPlayer player)
{
    private readonly Queue<Action> deck = new();

    /// <summary>They are dealt from a shuffled deck, so that a long run misses none.</summary>
    public void Run()
    {
        if (deck.Count == 0)
            random.Shuffled(Kinds.SelectMany(kind => Enumerable.Repeat(kind.Go, kind.Cards))).ForEach(deck.Enqueue);
        deck.Dequeue()();
    }

    private (int Cards, Action Go)[] Kinds =>
    [
        (5, GoToBattle),
        (5, WalkTheRoads),
        (6, GoShopping),
        (3, BuyBundles),
        (2, OpenPresents),
        (1, ReadLogs),
        (2, ReadBoards),
        (5, VisitCups),
        (2, NameInviter),
        (5, DressUp),
        (6, Celebrate),
        (3, MeetFriends),
        (5, VisitClan),
        (4, ShowOff),
        (3, TeamUp),
        (3, () => ClickThrough("Chest ", "Confirm")),
        (2, () => ClickThrough("HeroesButton", "Hero ", random.OneOf("Upgrade", "Upgrade", "Item "), "Confirm")),
        (1, () => ClickThrough("HeroesButton", "Hero ", "Select")),
        (2, () => ClickThrough("Drawer", "SettingButton", "Language", "Option")),
        (1, () => ClickThrough("Drawer", "SettingButton", random.OneOf("Phone", "Controls"))),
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
