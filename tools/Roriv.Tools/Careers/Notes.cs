namespace Roriv.Tools.Careers;

/// <summary>One battle that he fought.</summary>
/// <param name="Kind">On the ladder, in a cup or for the event.</param>
/// <param name="Trophies">What he had when it began.</param>
internal sealed record Fight(string Kind, string Mode, int Trophies, bool IsWon);

/// <summary>How he stood at the end of a day, and what the day had brought.</summary>
/// <param name="Level">His best hero's, and that of its main weapon.</param>
/// <param name="PassTokens">Towards the next tier.</param>
/// <param name="Gold">What he had left, and <paramref name="IdleGold"/> what of it none of his cards could use.</param>
/// <param name="News">How many things were new to him: a level, a hero, an unlock, a tier or a stop of the road.</param>
internal sealed record Day(
    int Number, int Battles, int Wins, int Trophies, int Heroes, int Level, int Weapon, int Tier, int PassTokens,
    int Gold, int IdleGold, int GoldIn, int Gems, int Tokens, int News);
