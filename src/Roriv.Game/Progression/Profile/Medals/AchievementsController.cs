/*
 * Draws a player's medals in two titled groups. InitializeMedals empties the grid and calls
 * AddGroup for each kind, which joins the catalogue's entries with the achievements' models and
 * the player's records, and makes a MedalController for each cell. The cells come back to this
 * component on a click: they read IsOwn, and for another player's medal call
 * ShowDialogeBoxAtPosition.
 */
namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>The grid of a profile's medals, in two groups. A star turns until it has been filled.</summary>
public sealed class AchievementsController : Component
{
    private const float Gap = 12;

    private readonly Node groups = Column(gap: 14, Kit.Spinner()).FillWidth();
    private DialogBox? medalDialogBox;

    public string ProfileOwnerID { get; private set; } = "";

    public bool IsOwn => ProfileOwnerID == Data.Instance.SPlayerProfile.player.id;

    public void InitializeMedals(PlayerAchievementsModel playerAchievements, string playerId)
    {
        // The owner has to be set before the groups are built, because AddGroup and the cells read
        // IsOwn while they are drawn.
        ProfileOwnerID = playerId;
        groups.DestroyChildren();
        AddGroup(AchievementType.General, "GeneralMedals", columns: 4, playerAchievements);
        AddGroup(AchievementType.Fighters, "FighterMedals", columns: 7, playerAchievements);
    }

    /// <summary>One bubble at a time tells of another player's medal.</summary>
    public void ShowDialogeBoxAtPosition(string title, int value, Node cell)
    {
        // The last bubble hangs in a cell and may have gone with it when the grid was refilled, so
        // it is checked first.
        if (medalDialogBox.IsAlive())
            medalDialogBox.Node.Destroy();
        var words = Column(gap: 0, DialogBox.Words(title, 26), Kit.Text($"{value}", 38).Tinted(Palette.Violet));
        medalDialogBox = cell.Add(new DialogBox(words) { side = SideType.Down }.Sorted(SortingLayer.Page, order: 5));
        medalDialogBox.Play();
    }

    protected override Node Build() => groups;

    private void AddGroup(AchievementType type, string titleKey, int columns, PlayerAchievementsModel records)
    {
        // An entry without a model drops out at OfType. An achievement without a record stays, and
        // counts as level 0.
        var medals = VisualDataMenu.Instance.achievements.achievements.Where(entry => entry.type == type)
            .Select(entry => Data.Instance.SAchievement.AchievementsLookup.GetValueOrDefault(entry.id)).OfType<AchievementModel>()
            .Select(goal => new MedalPopUpData(goal, records.achievements.Find(record => record.id == goal.id)))
            .ToList();
        var badge = new NotificationManager();
        groups.Add(Row(gap: 14,
            Kit.Image(Shapes.Star, 28).Tinted(Palette.Saffron), Kit.Title(Strings.Entry("PlayerProfile", titleKey), 32),
            badge.Named($"{type}Badge"), Kit.Divider()).Tall(44).FillWidth());
        // Counts levels, not medals: one medal with two unclaimed levels and another with one give
        // 3.
        badge.ShowCount(IsOwn ? medals.Sum(medal => medal.Unclaimed.Count) : 0);

        foreach (var row in medals.Chunk(columns))
        {
            var cells = row.Select(medal => new MedalController(this, medal, isWide: type == AchievementType.General).Node);
            // Blanks keep the cells of a short last row as wide as the others: 9 medals in 7
            // columns leave a row of 2 medals and 5 blanks.
            var blanks = Enumerable.Range(0, columns - row.Length).Select(_ => Group().FillWidth());
            groups.Add(Row(Gap, cells.Concat(blanks)).FillWidth());
        }
    }
}
