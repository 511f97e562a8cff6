using Roriv.Game.Lobby.Stand;
using Roriv.Game.Rewards;

namespace Roriv.Game.Heroes.Purchases;

/// <summary>What follows the purchase of a hero or a skin.</summary>
internal static class NewLook
{
    /// <summary>Makes it the one to fight with. It is applied first: the stage ignores what he doesn't own.</summary>
    public static void Wear(Component buyer, BaseRewardModel bought, int heroId, int skinId)
    {
        RewardManager.UpdateRewardData(bought);
        new AccountChange(buyer, "ChangeHero", () => SocketIOController.Instance.ChangeHero(heroId, skinId, Party.Exists))
        {
            WhenBusy = WhenBusy.Replace,
        }.Start();

        Data.Instance.SPlayerProfile.player.selectedHero = heroId;
        OwnedHeroes.Find(heroId)?.selectedSkin = skinId;
        MenuCharacterController.Existing?.ChangeHero(heroId, skinId);
    }

    public static void Show(List<BaseRewardModel> rewards) =>
        RewardManager.Instance.ShowReward(rewards, new BaseClaimModel { placeType = Place.CharacterSelect });
}
