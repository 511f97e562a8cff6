namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void VisitCups() => random.Do(
        (3, () => AmongCups("Price", "Confirm")),
        (3, FightInCup),
        (2, Recharge),
        (2, ClaimPrize));

    private void FightInCup()
    {
        AmongCups("Enter", "BattleButton");
        game.Wait(random.OneOf(0, 2, 6, 6));
    }

    /// <summary>Three real defeats would take longer than a heart takes to return.</summary>
    private void Recharge()
    {
        Desert(random.OneOf("prize", "gold"), battles: 3);
        AmongCups("Enter", "Price", "Confirm");
    }

    private void ClaimPrize()
    {
        Desert("quick", battles: 1);
        game.Skip(TimeSpan.FromMinutes(27));
        AmongCups("Claim", "Select");
    }

    /// <summary>A battle fought to its end would bring pass tokens of which the client knows nothing.</summary>
    private void Desert(string series, int battles) =>
        game.Server.DesertRound(game.Server.RoundOf(series), game.PlayerId, battles);

    private void AmongCups(params string[] names)
    {
        ClickThrough("TournamentButton");
        game.Wait(2.5f);
        if (game.TopPage == "Tournaments" && game.FindAll($"Tournaments/{names[0]}") is [_, ..] controls)
        {
            var control = random.OneOf([.. controls]);
            control.GetInParent<ScrollView>()?.Set(list => list.Offset = list.OffsetOf(control));
        }

        ClickThrough(names);
    }
}
