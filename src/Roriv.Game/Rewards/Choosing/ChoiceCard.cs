using Roriv.Game.Heroes;

namespace Roriv.Game.Rewards.Choosing;

/// <summary>The card of a hero or an item that could get the power points.</summary>
public static class ChoiceCard
{
    /// <param name="gain">An arrow marks the card whose next level these many points would bring within reach.</param>
    public static Node Of(Choice choice, int gain)
    {
        var (hero, progress) = (Data.Instance.SCaches.FindHero(choice.HeroId)!, choice.Progress!);
        var item = hero.items.GetValueOrDefault(choice.ItemKey);
        var look = item is null ? RewardLook.OfHero(hero.id) : RewardLook.OfItem(hero.id, choice.ItemKey);
        var bar = new ProgressBar(Palette.Sky, height: 34).FillWidth();
        progress.ShowOn(bar);
        var face = Group(
            PortraitCard.Facts(
                Kit.Title(look.Name, 30).Tall(42),
                item is null ? new Amount(Kit.IconPicture("trophy"), $"{hero.Trophies}", height: 38) : Owner(hero),
                bar),
            PortraitCard.Level(progress),
            progress.cards + gain < progress.CardsRequired
                ? null
                : ItemCard.UpgradeArrow(54).Pin(Anchor.TopRight, 16, 22).Mirrored());
        var card = item is null
            ? PortraitCard.Of(hero.Tone, look.Color, PortraitCard.Bust(new(Cast.Hero(hero.id)?.Bust())), face)
            : PortraitCard.Of(look.Tone, look.Color, Kit.Image(look.Picture, 190), face);
        return card.Sized(264, 400);
    }

    private static Node Owner(Hero hero) =>
        Row(gap: 8, Kit.Image(RewardLook.OfHero(hero.id).Picture, 38), Kit.Caption(hero.name.Text)).Tall(38);
}
