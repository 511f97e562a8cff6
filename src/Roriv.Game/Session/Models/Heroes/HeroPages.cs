namespace Roriv.Game.Session.Models;

/// <summary>Where a hero that the player lacks is won; none means that it is bought.</summary>
public enum LockedHeroState
{
    None,
    InBattlePass,
    InTrophy,
}

/// <summary>How the player can get a hero. The trophy road goes before the battle pass.</summary>
public sealed class LockedHeroBuyStateClass
{
    public readonly int heroId;
    public readonly int milestone;
    public readonly LockedHeroState heroState;

    public LockedHeroBuyStateClass(
        int heroId, IEnumerable<BaseTrophyModel> trophyRoad, IEnumerable<BaseRewardModel> battlePassRewards)
    {
        this.heroId = heroId;
        if (trophyRoad.FirstOrDefault(item => GivesHero(item.Reward)) is { } found)
        {
            heroState = LockedHeroState.InTrophy;
            milestone = found.TrophyMilestone;
        }
        else if (battlePassRewards.Any(GivesHero))
        {
            heroState = LockedHeroState.InBattlePass;
        }
    }

    private bool GivesHero(BaseRewardModel reward) => reward is HeroRewardModel hero && hero.Value.HeroId == heroId;
}

/// <summary>What the hero list is opened with.</summary>
public sealed class CharacterSelectStateData
{
    public int selectedHeroId;
    public bool hasLevelUp;
    public bool hasItemLevelUp;
    public bool comeFromTryState;
}

/// <summary>What the hero detail page is opened with.</summary>
public sealed record CharacterDetailPageData(int selectedCharacterId, int selectedSkinId, bool isReleaseSoon);

/// <summary>What the item upgrade page is opened with.</summary>
public sealed record UpgradeItemData(int selectedHeroId, string selectedItem);

/// <summary>The state of the button that buys power points.</summary>
public enum BuyCardButtonState
{
    OK,
    Lock,
    Tutorial,
}

/// <summary>Where a practice match was started.</summary>
public enum GoInTryFromData
{
    FromSetting,
    FromCharacterSelect,
    FromTournament,
}

/// <summary>The hero and skin that are selected now.</summary>
public sealed class ChangeHeroModel
{
    public int heroId;
    public int skinId;
}

/// <summary>The answer to buying a skin. A refusal carries no totals.</summary>
public sealed class BuySkinModel
{
    public int? gem;
    public int? gold;
    public int? rewardToken;
    public int? cash;
    public BaseRewardModel? reward;
}
