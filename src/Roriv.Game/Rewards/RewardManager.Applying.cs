using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Rewards;

public sealed partial class RewardManager
{
    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>Adds a reward to the local data. Currencies are not added: the server's answers carry their new totals.</summary>
    public static void UpdateRewardData(BaseRewardModel reward)
    {
        switch (reward)
        {
            case PassTokenDoublerRewardModel doubler:
                Data.Instance.SBattlePass.BattlePass.TotalPassTokenDoubler += doubler.Value.Count;
                break;
            case HeroPowerPointRewardModel { Value: var points }:
                OwnedHeroes.Find(points.HeroId)?.cards += points.Count;
                break;
            case ItemPowerPointRewardModel { Value: var points }:
                OwnedHeroes.Find(points.HeroId)?.Items.GetValueOrDefault(points.ItemId)?.Cards += points.Count;
                break;
            case HeroRewardModel hero:
                AddHero(hero.Value.HeroId);
                break;
            case SkinRewardModel skin:
                AddSkin(skin.Value);
                break;
            case SprayRewardModel spray:
                AddOnce(Player.sprays, spray.Value.SprayId);
                break;
            case EmojiRewardModel emoji:
                AddOnce(Player.emojis, emoji.Value.EmojiId);
                break;
            case AvatarRewardModel avatar:
                AddOnce(Player.avatrs, avatar.Value.AvatarId);
                break;
            case BannerRewardModel banner:
                AddOnce(Player.banners, banner.Value.BannerId);
                break;
            case LobbyThemeRewardModel theme:
                Cosmetics.Themes.OwnedThemes.Add(theme.Value.Id);
                break;
            case MysteryBoxRewardModel box:
                box.Value.Details.ForEach(UpdateRewardData);
                break;
        }
    }

    internal static void AddHero(int heroId)
    {
        if (OwnedHeroes.Find(heroId) is not null)
            return;
        Player.heroes.Add(new() { heroid = heroId, level = 1, Items = { ["MainWeapon"] = new(), ["UltimateWeapon"] = new() } });
        EventManager.Instance.SendGlobalEvent("OpenNewHero");
        OffersManager.Instance.SetOfferData(OfferType.GetNewHero, heroId);
    }

    private static void AddSkin(SkinValueModel skin)
    {
        var owned = Player.skins.Find(other => other.heroId == skin.HeroId);
        if (owned is null)
            Player.skins.Add(owned = new() { heroId = skin.HeroId });
        if (AddOnce(owned.skins, skin.SkinId))
            EventManager.Instance.SendGlobalEvent("OpenNewHero");
    }

    private static bool AddOnce(List<int> ids, int id)
    {
        var isNew = !ids.Contains(id);
        if (isNew)
            ids.Add(id);
        return isNew;
    }
}
