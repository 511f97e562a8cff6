using Roriv.Game.Cosmetics.Claiming;

namespace Roriv.Game.Cosmetics.Themes.Lair;

/// <summary>A cave full of lava. Its dragon pities whoever has lost twice in a row with Barez, and calls it with Space.</summary>
public static class LairTheme
{
    public const string Folder = "dragons-lair";

    public static Node Build()
    {
        var theme = new LobbyTheme { RewardPopupName = nameof(LobbyBundleRewardPopup), HasSky = false };
        var dragon = new HellDragon(theme);
        theme.secretActions =
            [new HellSecretAction { OnDone = dragon.RoarAndShakeCamera }, new StrikeLoseWithHeroAction(Toys.Barez, 2)];
        return theme.Staging(nameof(LairTheme), Backdrop.Of(Folder, 0x22102E, 0x1E1030), Embers(), dragon.Standing(960, 400));
    }

    private static ParticleEffect Embers() => new ParticleEffect("battle/fx/ember")
    {
        Rate = 5,
        Loops = true,
        Prewarms = true,
        Area = new(1900, 120),
        Direction = (75, 105),
        Speed = (50, 110),
        Sway = 24,
        Lifetime = (3, 5),
        Size = (14, 28),
        AlphaOverLife = Curve.Swell,
    }.At(0, -140);
}

/// <summary>Pressing Space while the lobby itself has the keyboard.</summary>
public sealed class HellSecretAction : SecretAction
{
    protected override bool IsMet => Input.WentDown(Key.Space) && Input.FocusedField is null
        && PageManager.Existing?.GetActivePage() is Lobby.UIManager { IsInFront: true };

    protected override void ClearProgress() { }
}
