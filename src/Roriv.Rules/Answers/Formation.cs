/*
 * Numbers the card layouts by their order, from Arena at 0 to ThreePowerPoint at 13, so an
 * insertion shifts those after it.
 */
namespace Roriv.Rules.Answers;

/// <summary>The layout of a bundle's card.</summary>
public enum Formation
{
    Arena,
    OneItem,
    TwoItems,
    ThreeItems,
    FourItems,
    OneHero,
    OneHeroOneItem,
    OneHeroTwoItems,
    OneHeroThreeItems,
    TwoHeroes,
    TwoHeroesOneItem,
    TwoHeroesTwoItems,
    TwoHeroesThreeItems,
    ThreePowerPoint,
}
