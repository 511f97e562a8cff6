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

    /// <summary>A control that is not there yet is given the time of one answer.</summary>
    private void ClickThrough(params string[] names)
    {
        foreach (var name in names)
        {
            game.Wait(0.7f);
            if (Controls(name).Count == 0)
                game.Wait(2 * (game.Wires.Delay + game.Wires.Jitter));
            player.Click(Controls(name));
        }
    }

    /// <summary>Controls go by the beginnings of their names, or else by the name of what holds them.</summary>
    private List<Node> Controls(string name)
    {
        var all = game.Clickable;
        return all.Where(node => node.Name.StartsWith(name, StringComparison.Ordinal)).ToList() is [_, ..] named
            ? named
            : [.. all.Where(node => node.Parent?.Name == name)];
    }
}
