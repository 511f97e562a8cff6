/*
 * One slot of the medal deck, built as a button. MedalDeckController fills it through AddMedal,
 * which also settles whether it can be pressed. A click hands the place itself to
 * MedalSelectPopup, which takes from medalIndex the slot to change.
 */
namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>One slot of the medal deck. On the own profile it opens the chooser.</summary>
public sealed class MedalDeckPlace(int slot, float size) : Component
{
    /// <summary>
    /// Assigned in Build, so AddMedal can use it only once the node has been built.
    /// </summary>
    private Button addButton = null!;

    public int medalIndex => slot;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void AddMedal(string achievmentId, int achievementLevel, string playerID)
    {
        var isOwn = playerID == Player.id;
        // The picture is a child of the button's node, so it can be replaced while the button
        // stays.
        Node.DestroyChildren();
        addButton.Interactable = isOwn;
        if (achievmentId != "")
            VisualDataMenu.Instance.achievements.CloneMedal(achievmentId, achievementLevel, Node);
        else if (isOwn)
            Node.Add(Kit.Image(Picture.Load("medals/slot-empty"), size));
        else
            Node.Add(new Box(Palette.Night.WithAlpha(0.6f), Box.Round).Sized(size * 0.68f).At(0, size * 0.05f));
    }

    public void OnClickMedalAddButton()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // The same test as the pop-up's own list, so it opens only when it has at least one medal
        // to show.
        if (Player.PlayerAchievements.achievements.Exists(record => record.level > 0))
            PageManager.Instance.ShowPageByName(nameof(MedalSelectPopup), data: this);
        else
            Utility.Instance.SetWarningDescription("UI", "No Medal Warning");
    }

    protected override Node Build() =>
        (addButton = Kit.Pressable(Group().Sized(size).Named($"MedalSlot {slot}"), OnClickMedalAddButton)).Node;
}
