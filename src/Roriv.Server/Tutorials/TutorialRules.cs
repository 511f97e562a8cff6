using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Tutorials;

/// <summary>What the tutorials pay. Each lesson of the lobby finds what it needs in the pay of those before it.</summary>
/// <param name="TrophiesPerVictory">Of the two hunts. The client skips the second from twice as many on.</param>
/// <param name="Chest">What the first claimed battle chest holds, in place of a roll.</param>
internal sealed record TutorialRules(
    int TrophiesPerVictory, TimeSpan ChestOpeningTime, Reward[] Chest, Localized GiftTitle, Reward[] Gift, int GoldForFollowing);
