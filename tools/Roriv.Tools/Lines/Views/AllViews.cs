namespace Roriv.Tools.Lines.Views;

/// <summary>Everything that a player can see of a battle.</summary>
internal sealed class AllViews(Scene scene, Witness witness)
{
    private readonly FighterViews fighters = new(scene, witness);
    private readonly ConditionViews conditions = new(scene, witness);
    private readonly FieldViews field = new(scene, witness);
    private readonly ModeViews mode = new(scene, witness);
    private readonly ScoreViews scores = new(scene, witness);
    private readonly ControlViews controls = new(scene, witness);

    public void Look()
    {
        // Between a goal and the kick-off, the client clears the field before the server does.
        if (scene.World.IsFrozen)
            return;
        fighters.Look();
        conditions.Look();
        field.Look();
        mode.Look();
        scores.Look();
        controls.Look();
    }
}
