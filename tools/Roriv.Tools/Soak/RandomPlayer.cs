using Roriv.Game.Battle;

namespace Roriv.Tools.Soak;

/// <summary>Uses keys and mouse without a plan, but for a liking for what it has not tried yet.</summary>
internal sealed class RandomPlayer(Playtest game, Random random, Journal journal)
{
    private static readonly string[] Words =
        ["Deniz", "کاوه ۱۲", "Işık Ğ", "09121234567", "12345", " ", "<b>{0}</b>\"\\", "😀\u200d\u202e", new('W', 300)];

    private static readonly Key[] BattleKeys = [Key.Space, Key.Space, Key.F, Key.R, Key.E, Key.Digit1, Key.Digit2];
    private static readonly Key[] WalkingKeys = [Key.W, Key.A, Key.S, Key.D];

    private readonly Dictionary<string, int> clicks = [];

    public bool IsFighting => BattleManager.Existing is { isJoinComplete: true } battle && battle.mapParent.ActiveSelf;

    public void Step()
    {
        if (IsFighting && random.Chance(0.85))
        {
            Fight();
            return;
        }

        random.Do(
            (60, ClickSomething),
            (4, ClickTwice),
            (4, ClickAnywhere),
            (5, Drag),
            (2, TurnWheel),
            (7, () => Press(Key.Escape)),
            (3, () => Press(random.OneOf(Enum.GetValues<Key>()))),
            (Input.FocusedField == null ? 0 : 60, () => Type(random.OneOf(Words))));
    }

    public void Fight() => random.Do((5, Walk), (4, Shoot), (3, () => Press(random.OneOf(BattleKeys))), (1, () => game.Wait(1)));

    public void ClickSomething() => Click(game.Clickable);

    /// <summary>Of those that have been clicked less often, one is likelier.</summary>
    public void Click(IReadOnlyList<Node> choices)
    {
        if (choices.Count == 0)
            return;
        var node = random.Weighted(choices, choice => 1.0 / (1 + clicks.GetValueOrDefault(choice.Path)));
        clicks[node.Path] = clicks.GetValueOrDefault(node.Path) + 1;
        journal.Note($"click {node.Path}");
        game.ClickAt(node.ClickPoint!.Value);
    }

    public void ClickAnywhere()
    {
        var point = random.ScreenPoint();
        journal.Note($"click at {point:0}");
        game.ClickAt(point);
    }

    public void Press(Key key)
    {
        journal.Note($"press {key}");
        game.Press(key);
    }

    public void Type(string text)
    {
        journal.Note($"type \"{text}\"");
        if (random.Chance(0.7))
            game.Hold(Key.Control).Press(Key.A).Release(Key.Control);
        game.Feed.Type(text);
        game.Frames();
    }

    private void ClickTwice()
    {
        ClickSomething();
        game.Frames(random.Next(8));
        Press(Key.MouseLeft);
    }

    public void Drag()
    {
        var (from, to) = (random.ScreenPoint(), random.ScreenPoint());
        journal.Note($"drag from {from:0} to {to:0}");
        game.Drag(from, to, random.Between(0.05f, 0.5f));
    }

    private void TurnWheel()
    {
        var (point, notches) = (random.ScreenPoint(), random.Next(-12, 13));
        journal.Note($"wheel {notches} at {point:0}");
        game.MoveMouse(point).Feed.Wheel(new(0, notches));
    }

    private void Walk()
    {
        Key[] keys = [random.OneOf(WalkingKeys), random.OneOf(WalkingKeys)];
        journal.Note($"walk {keys[0]} {keys[1]}");
        game.Release(WalkingKeys).Hold(keys).Wait(random.Between(0.1f, 1));

        // Otherwise the next steps happen on the run.
        if (random.Chance(0.5))
            game.Release(keys);
    }

    private void Shoot()
    {
        var (button, point) = (random.OneOf(Key.MouseLeft, Key.MouseLeft, Key.MouseRight), random.ScreenPoint());
        journal.Note($"hold {button} at {point:0}");
        game.MoveMouse(point).Hold(button, random.Between(0.02f, 0.8f));
    }
}
