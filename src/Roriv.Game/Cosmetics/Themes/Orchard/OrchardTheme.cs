/*
 * Assembles the orchard's node tree and wires its hidden actions. Build hands the same bats and
 * the same tap object both to the theme's secret actions and to the stage, so what the player
 * touches is what LobbyTheme evaluates. Scarecrow puts the tap object over a rig and makes it
 * answer with movement and sound.
 */
using Roriv.Engine.Sound;
using Roriv.Game.Cosmetics.Claiming;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Orchard;

/// <summary>Pomegranate trees under a full moon: five bats to pop, and five slow taps on the scarecrow.</summary>
public static class OrchardTheme
{
    public const string Folder = "haunted-orchard";

    public static Node Build()
    {
        // The smaller the bat, the longer its waits: the largest pauses for 0.5 to 3 seconds, the
        // smallest for 4 to 8.
        Bat[] bats = [new(size: 1, idleTimeRange: (0.5f, 3)), new(0.85f, (2, 6)), new(0.7f, (4, 8))];
        var taps = new TapSecrectObject();
        var theme = new LobbyTheme
        {
            RewardPopupName = nameof(HolloweenRewardPopup),
            backgroundMusic = Toys.Tune("Music_Theme"),
            secretActions = [new KillBats(bats), taps],
        };
        return theme.Staging(nameof(OrchardTheme),
            Backdrop.Of(Folder, 0x0E1436, 0x121636),
            Backdrop.Glimmer("firefly", new(1700, 360), rate: 2.4f, size: 38, speed: 24).At(0, -120),
            Scarecrow(taps).Standing(1456, 284),
            new CrowController().Standing(420, 192),
            new SleepingBat().Standing(520, 200),
            Group(bats).Standing(960, 370));
    }

    /// <summary>It lights up only for the taps that count.</summary>
    private static Node Scarecrow(TapSecrectObject taps)
    {
        var voice = new AudioSource();
        var rig = Toys.Rig("scarecrow",
            new RigAnimation("sway", 4.2).Sway("pole", Turn, 0.7).Sway("head", Turn, 4, 1, 0.2)
                .Sway("arm-left", Turn, 3, 2).Sway("arm-right", Turn, 3, 2, 0.3),
            new RigAnimation("spook", 1).Look("head", "face-spooky").Keys("hat", Y, (0.15, 34), (0.5, 0, Ease.OutBounce))
                .Shake("body", Turn, 9, 3).Shake("arm-left", Turn, -38, 3).Shake("arm-right", Turn, 38, 3));
        taps.OnTap = () =>
        {
            rig.React("spook");
            voice.Play("SFX_Toy_Scarecrow");
        };
        // The voice has to hang on this group, because LobbyTheme searches its child nodes for the
        // audio sources that it routes to the mixer or mutes.
        return Group(rig, taps.Sized(200, 220).At(0, 20).Named("Scarecrow").Holding(Toys.Glint(new(200)))).With(voice);
    }
}
