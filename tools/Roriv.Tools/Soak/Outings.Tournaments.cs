/*
 * Sends the player among the tournaments to enter, fight, recharge or claim a prize. Recharge and
 * ClaimPrize first have cups played by PlayCup, and all end in AmongCups, which opens the page and
 * clicks on.
 */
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
        game.PlayCup(random.OneOf("prize", "gold"), 2, 2, 2);
        AmongCups("Enter", "Price", "Confirm");
    }

    private void ClaimPrize()
    {
        // The upper bound is exclusive, so the number drawn is 1 to 6.
        game.PlayCup("quick", random.Next(1, 7)).Skip(TimeSpan.FromMinutes(27));
        AmongCups("Claim", "Select");
    }

    private void AmongCups(params string[] names)
    {
        ClickThrough("TournamentButton");
        game.Wait(2.5f);
        // Only the first name is sought in the list; one of its controls is drawn and scrolled to
        // before the clicking. If none is found, the clicks are tried as they are.
        if (game.TopPage == "Tournaments" && game.FindAll($"Tournaments/{names[0]}") is [_, ..] controls)
        {
            var control = random.OneOf([.. controls]);
            control.GetInParent<ScrollView>()?.Set(list => list.Offset = list.OffsetOf(control));
        }

        ClickThrough(names);
    }
}
