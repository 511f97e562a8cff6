using Roriv.Game.Battle;
using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Heroes;

/// <summary>What the hero pages ask about a hero.</summary>
public static class HeroFacts
{
    public const string tutorial_HeroLevelup = "HeroLevelup";
    public const string tutorial_ChangeHero = "ChangeHero";

    public static bool QuestsAreUnlocked => Data.Instance.SPlayerData.PlayerData.UnlockedEvents.Quests;

    public static List<BaseRewardModel> PassRewards => Data.Instance.SBattlePass.BattlePass.CurrentBattlePass.AllRewards;

    extension(Hero hero)
    {
        /// <summary>He has a figure, and is not kept secret.</summary>
        public bool IsListed => !hero.isHidden && VisualDataMenu.Instance.HeroesData.GetHeroIcon(hero.id) is not null;

        /// <summary>Nobody can get him yet.</summary>
        public bool IsAnnounced => hero.comingSoon && hero.releaseTime > Clock.Now;

        /// <summary>Not so for who has him already.</summary>
        public bool IsComingSoon => hero.IsAnnounced && OwnedHeroes.Find(hero.id) is null;

        public int Trophies =>
            Data.Instance.STrophyRoad.TrophyRoadData.Heroes.Find(entry => entry.HeroId == hero.id)?.Trophy ?? 0;

        public bool HasQuest => QuestsAreUnlocked && BattlePassManager.Existing?.questManager.GetHeroQuestState(hero.id) == true;

        /// <summary>How a player who does not have him gets him.</summary>
        public LockedHeroBuyStateClass Source => new(hero.id, Data.Instance.STrophyRoad.Road, PassRewards);

        public Phrase LockReason => hero.Source switch
        {
            { heroState: LockedHeroState.InTrophy } road => Strings.Entry("UI", "UnlockByTrophy").With("{count}", road.milestone),
            { heroState: LockedHeroState.InBattlePass } => Strings.Entry("UI", "UnlockByBattlePass"),
            _ => Strings.Entry("UI", "UnlockByChest"),
        };

        /// <summary>The colour of his card.</summary>
        public Tone Tone => Palette.Of(hero.rarity);

        public float HealthAt(int level) => UiItemManager.Row(Rarity.Common, level).levelupAmount1 * hero.health;

        public void ShowQuests()
        {
            AudioManager.Sfx("SFX_Correct_Button");
            BattlePassManager.Existing?.ShowQuestPanelByTarget(
                "Quest", new() { pageName = "Quest", id = hero.id }, saveLast: true);
        }
    }

    public static bool OwnsSkin(int heroId, int skinId) =>
        Data.Instance.SPlayerProfile.player.skins.Exists(owned => owned.heroId == heroId && owned.skins.Contains(skinId));

    public static HeroPowerLevels PowerLevels(int heroId) =>
        OwnedHeroes.Find(heroId) is { } owned ? HeroPowerLevels.Of(owned) : new(heroId, 0, 0, 0, 0, 0, 0);

    public static int Power(int heroId) => PowerLevels(heroId).GetHeroPower();

    public static void ShowOwned(this HeroPowerController widget, int heroId) => widget.Initial(PowerLevels(heroId));

    /// <summary>Both hero pages keep the currency bar, and cover the rest of the lobby.</summary>
    internal static void TakeOverLobby()
    {
        CurrenciesManager.Instance.Show();
        LobbyThemeController.Instance.SetVisible(false);
    }
}
