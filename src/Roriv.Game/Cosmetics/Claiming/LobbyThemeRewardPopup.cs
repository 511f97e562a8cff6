using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Rewards;

namespace Roriv.Game.Cosmetics.Claiming;

/// <summary>Shows what the hidden actions of a theme have earned, and claims it. Its kinds differ only in their look.</summary>
public abstract class LobbyThemeRewardPopup(string titleKey, Tone tone) : PopUpPage
{
    private readonly Amount coinValueText = Amount.Of(CurrencyType.Gold, 0, height: 110);
    private LobbyThemeModel? themeModel;

    public override void ShowPage(object? data)
    {
        themeModel = data as LobbyThemeModel ?? themeModel;
        coinValueText.Label.Text = $"{themeModel?.Reward?.GetValue()}";
    }

    public override void Back() => BackWithSound();

    public void Select()
    {
        if (themeModel is not { Id: var id, Reward: { } reward })
            return;

        var change =
            new AccountChange(this, "ClaimLobbyThemeReward", () => SocketIOController.Instance.ClaimLobbyThemeReward(id));
        change.On(socket => ref socket.ClaimLobbyThemeRewardComplete, (gold, gem, rewardToken, cash, claimTime, status) =>
            change.Take(
                store: () =>
                {
                    Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken, cash);
                    StoreClaimTime(id, claimTime, isGranted: status == "ok");
                },
                show: status == "ok" ? () => ShowReward(reward) : () => AudioManager.Sfx("SFX_Error_Button")));
        if (change.Start())
            AudioManager.Sfx("SFX_Correct_Button");
    }

    /// <summary>What stands on either side of the reward; the second is mirrored.</summary>
    protected abstract Node Ornament();

    protected override Node BuildView()
    {
        var stage = Group(
                Sparkle.Halo(tone, 900),
                Group(Ornament()).At(-280, 0),
                Group(Ornament()).At(280, 0).Set(twin => twin.Scale = new(-1, 1)),
                coinValueText.Named("Amount"))
            .Sized(820, 320).With(new Box(new Gradient(Palette.Night, tone.Dark), 26)).Clipped(26);
        return Kit.PopUp(Strings.Entry("Themes", titleKey), Back,
            stage,
            Kit.Paragraph(Strings.Entry("Themes", "ComeBack")).Wide(820),
            Kit.ClaimButton(Strings.Entry("Themes", "Claim"), Select).Wide(Kit.AnswerWidth).Named("Claim"));
    }

    /// <summary>A refusal names no time, although it may be to the late repeat of a claim that was paid.</summary>
    private static void StoreClaimTime(int id, DateTime? claimTime, bool isGranted)
    {
        if (!isGranted)
            LobbyThemeController.Existing?.GetPlayerLobbyThemeData();
        else if (claimTime is not null)
            OwnedThemes.Find(id)?.claimTime = claimTime;
    }

    private void ShowReward(BaseRewardModel reward)
    {
        base.Back();
        RewardManager.Instance.ShowReward(reward, new BaseClaimModel());
    }
}

/// <summary>Treasure, between two chests.</summary>
public sealed class GreeceRewardPopup() : LobbyThemeRewardPopup("TreasureTitle", Palette.Saffron)
{
    protected override Node Ornament() =>
        Toys.Rig("chest", new RigAnimation("hop", 1.2).Hops(Artwork.Root, Dial.Y, 10, 2).Hops("lid", Dial.Turn, 24, 2))
            .Scaled(1.25f).At(0, -70);
}

/// <summary>A secret of the night, between two bats.</summary>
public sealed class HolloweenRewardPopup() : LobbyThemeRewardPopup("NightTitle", Palette.Of(Rarity.Epic))
{
    protected override Node Ornament() => Toys.Rig("bat", Themes.Orchard.Bat.Flight);
}

/// <summary>The butcher's thanks, between two hams.</summary>
public sealed class SlaughterhouseRewardPopup() : LobbyThemeRewardPopup("ButcherTitle", Palette.Pomegranate)
{
    protected override Node Ornament() =>
        Toys.Rig("meat-1", new RigAnimation("swing", 2).Sway("hook", Dial.Turn, 9).Hold("tag", Dial.Fade, 1))
            .Scaled(1.35f).At(0, 160);
}
