using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>A tournament's card. It keeps its room, and jumps in once its pictures have arrived or failed.</summary>
public abstract class TournamentBaseSlot(float height) : Component
{
    protected const float PictureWidth = 440;

    protected readonly Node root = Group().Fill().Faded(0);

    private TournamentPanelController? list;
    private Animator tournamentSlotAnimator = null!;
    private int missingPictures;

    public BaseTournamentSlot baseSlot { get; private set; } = new();

    public bool IsRevealed => !root.IgnoresPointer;

    /// <param name="owner">The list that reveals it. Without one it reveals itself.</param>
    public void Init(BaseTournamentSlot record, TournamentPanelController? owner)
    {
        (baseSlot, list, Node.Name) = (record, owner, $"Slot {record.tournamentId}");
        root.IgnoresPointer = true;
        root.Add(BuildCard().Fill());
    }

    public void PlayAnimation(float delay)
    {
        tournamentSlotAnimator.Stop();
        (root.Alpha, root.IgnoresPointer) = (0, true);
        StopAllRoutines();
        if (Node.ActiveInTree)
            After(delay, Reveal);
    }

    protected static void ReloadList() => EventManager.Instance.SendGlobalEvent(TournamentPanelController.TimerFinished);

    protected abstract Node BuildCard();

    protected virtual void Reveal()
    {
        (root.Alpha, root.IgnoresPointer) = (1, false);
        tournamentSlotAnimator.Play("TournamentSlotJumpIn");
    }

    /// <summary>The callback for a picture that the card waits for.</summary>
    protected Action<bool> Awaited()
    {
        missingPictures++;
        return _ =>
        {
            if (--missingPictures == 0)
                CallLater(ReportReady, 0);
        };
    }

    /// <summary>The tournament's background with something before it, at the start of a framed row.</summary>
    protected Node Card(Color edge, IElement inPicture, IElement body) => Group(
        Row(gap: 0,
                Group(Scenery(baseSlot.slotBackgroundURL, Awaited()), inPicture).Wide(PictureWidth).FillHeight().Clipped(),
                body.Fill())
            .With(Kit.PanelGround()).Fill().Clipped(28),
        Rim(edge));

    protected Label TournamentTitle() => Kit.Title(baseSlot.name.Text, 50).WideBetween(0, 440).Named("Title");

    protected sealed override Node Build()
    {
        tournamentSlotAnimator = new(new Clip("TournamentSlotJumpIn").Scale(root, (0, 0.85f), (0.3f, 1, Ease.OutBack)));
        return Group(root).Tall(height).FillWidth().With(tournamentSlotAnimator);
    }

    private void ReportReady()
    {
        if (list is null)
            PlayAnimation(0);
        else
            list.FinishInitialTournamentSlot(baseSlot.tournamentId);
    }
}
