namespace Roriv.Game.Battle;

/// <summary>
/// A row of flags for each team. Each point topples one of the other side's, and the one being carried flashes.
/// </summary>
public sealed class CaptureTheFlagHUD : BaseModeHUD
{
    private readonly FlagRow own = new(opponents: false);
    private readonly FlagRow enemy = new(opponents: true);

    protected override Node Build() => Group(Plate(opponents: false, own), Plate(opponents: true, enemy), ModeIcon()).Fill();

    protected override void SetModeData()
    {
        own.Show(lost: PointOf(opponents: true), IsCarried(byFriend: false));
        enemy.Show(lost: PointOf(opponents: false), IsCarried(byFriend: true));
    }

    private static bool IsCarried(bool byFriend)
    {
        foreach (var hero in Battle.Store.battleStatus.players.Values)
        {
            if (hero.score != 0 && Battle.IsMyFriend(hero.pid) == byFriend)
                return true;
        }
        return false;
    }

    private sealed class FlagRow(bool opponents) : Component
    {
        private readonly List<Image> flags =
            [.. Enumerable.Range(0, RequirePoint)
                .Select(_ => HudKit.Piece(opponents ? "score-flag-enemy" : "score-flag-own", 0.85f))];

        private readonly Node flasher = Kit.Glow(Palette.Saffron.Light, 130).Pulsing(1.4f, 0.5f).Hidden();
        private readonly Label number = Kit.Title("", 48).Sized(76, 70).Named("Points");
        private int standing = RequirePoint;

        private int Inward => opponents ? -1 : 1;

        public void Show(int lost, bool isCarried)
        {
            while (standing > Math.Max(0, flags.Count - lost))
            {
                flags[--standing].Picture = HudKit.PictureOf("score-flag-fallen");
                flags[standing].Bump(0.6f);
                number.Text = standing.ToString();
                AudioManager.Sfx("Flag_Drop");
            }

            var flashes = isCarried && standing > 0;
            if (flashes)
                flasher.Position = flags[standing - 1].Node.Position;
            if (flashes && !flasher.ActiveSelf)
            {
                flags[standing - 1].Bump(0.6f);
                AudioManager.Sfx(opponents ? "Flag_Pick_Teammate" : "Flag_Pick_Enemy");
            }
            flasher.SetActive(flashes);
        }

        protected override Node Build()
        {
            number.Text = standing.ToString();
            var row = flags.Select((flag, i) => flag.At(Inward * (-116 + 300 * (i + 0.5f) / flags.Count), 0)).ToList();
            var discs = row.Select(flag => HudKit.Piece("score-badge", 0.95f).At(flag.Node.X, 0));
            return Group([.. discs, flasher, .. row, number.At(Inward * -164, 0)]);
        }
    }
}
