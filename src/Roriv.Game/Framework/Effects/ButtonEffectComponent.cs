/*
 * Builds looping tween sequences from a list of effect descriptions and plays them by the moment
 * each names as its start. Creation schedules a single build a little later, when the layout can
 * be settled and sizes read. Until then a start request finds no sequences, so it is noted and
 * replayed once the build is done. The finished sequences are stored in the effect objects
 * themselves, where starting and pausing look them up; disabling the component pauses them.
 */
namespace Roriv.Game.Framework.Effects;

/// <summary>Looping decorations of its node: a streak of light across a button, a pulse, a blink.</summary>
public sealed class ButtonEffectComponent(params EffectVariable[] effects) : Component
{
    /// <summary>Sizes are known only after the first layout.</summary>
    private const float SettlingSeconds = 0.01f;

    private readonly HashSet<EffectAutoStart> requestedEarly = [];
    private bool calculatedEffects;
    private bool startedEffect;

    /// <summary>Plays the effects of that moment from where they paused, as soon as they are built.</summary>
    public void StartEffects(EffectAutoStart autoStart = EffectAutoStart.None)
    {
        // Before the build the loop below has nothing to play, so the moment is remembered; the
        // set holds it once, however often it is asked for.
        if (!calculatedEffects)
            requestedEarly.Add(autoStart);
        var due = effects.Where(effect => effect.autoStartIn == autoStart);
        foreach (var sequence in due.SelectMany(effect => effect.tweenSequence))
        {
            startedEffect = true;
            sequence.Play();
        }
    }

    /// <summary>
    /// Pauses without discarding anything, because the sequences are built only once and must be
    /// there for the next start.
    /// </summary>
    public void PauseAllSequences()
    {
        foreach (var sequence in effects.SelectMany(effect => effect.tweenSequence))
            sequence.Pause();
    }

    protected override void OnCreated()
    {
        CallLater(CalculateAllEffect, SettlingSeconds);
        StartEffects(EffectAutoStart.OnCreated);
    }

    protected override void OnFirstFrame() => StartEffects(EffectAutoStart.OnFirstFrame);

    protected override void OnEnabled()
    {
        StartEffects(EffectAutoStart.OnEnabled);
        if (startedEffect)
            StartEffects();
    }

    protected override void OnDisabled() => PauseAllSequences();

    private void CalculateAllEffect()
    {
        // Must come before the motions are made: they read the node's place and size and the size
        // of its parent.
        Node.SettleLayout();
        foreach (var effect in effects)
            effect.tweenSequence.AddRange(MotionsOf(effect).Select(motion => SequenceCreatorByEffect(effect, motion)));
        // Set before the replay, so that these calls play the sequences and no longer record the
        // moment.
        calculatedEffects = true;
        foreach (var moment in requestedEarly)
            StartEffects(moment);
    }

    /// <summary>
    /// One lap is the first wait, the motion and the closing wait: with the default 0, 2 and 1 + 0
    /// seconds and no random addition, 3 seconds. It is returned paused, so nothing moves until its
    /// moment is started.
    /// </summary>
    private Tween SequenceCreatorByEffect(EffectVariable effect, Tween motion) => Tween.Sequence()
        .Wait(effect.startDellay).Append(motion).Wait(effect.stepDellay + effect.endDellay)
        .Looped(effect.countOfLoop, effect.loopType).For(this).Pause();

    private IEnumerable<Tween> MotionsOf(EffectVariable effect) => effect.effectType switch
    {
        EffectType.Move => MovementEffectController(effect) is { } movement ? [movement] : [],
        EffectType.Scale => [ScaleEffectController(effect)],
        EffectType.Fade => FadeEffectController(effect),
        _ => [],
    };

    private Tween? MovementEffectController(EffectVariable effect)
    {
        var orientation = effect.movementData.orientation;
        var parent = ReferenceOf(effect);
        if (parent is not null)
            CalculateSweep(effect, parent);

        // The resting place is read before the node jumps to its start, so a horizontal sweep
        // keeps the Y of the layout and a vertical one its X.
        var (start, end, rest) = (effect.startValue, effect.endValue, Node.LocalPosition);
        Node.LocalPosition = orientation == ButtonEffectoOrientation.Horizontal ? new(start.X, rest.Y) : new(rest.X, start.Y);
        return orientation switch
        {
            ButtonEffectoOrientation.Horizontal => Node.MoveLocalTo(rest with { X = end.X }, LengthOf(effect)),
            ButtonEffectoOrientation.Vertical => Node.MoveLocalTo(rest with { Y = end.Y }, LengthOf(effect)),
            _ => parent is null ? Node.MoveLocalTo(end, LengthOf(effect)) : null,
        };
    }

    /// <summary>From just outside one side of the parent to just outside the other.</summary>
    private void CalculateSweep(EffectVariable effect, Node parent)
    {
        var (orientation, horizontal, vertical) = effect.movementData;
        if (orientation != ButtonEffectoOrientation.Custom)
        {
            var heading = new Vector2(
                horizontal == ButtonEffectHorizontalDirection.LeftToRight ? 1 : -1,
                vertical == ButtonEffectVerticalDirection.DownToTop ? 1 : -1);
            // Half of both sizes together puts the node just past the edge: a parent 300 wide and
            // a node 60 wide give 180, so left to right runs from -180 to 180. Both axes are
            // worked out, and the caller picks one.
            effect.endValue = (parent.Size + Node.Size) / 2 * heading;
            effect.startValue = -effect.endValue;
        }

        effect.endValue += effect.offsetMovment;
        effect.startValue -= effect.offsetMovment;
    }

    private Tween ScaleEffectController(EffectVariable effect)
    {
        // A reference node's scale replaces the configured start value; without a reference the
        // configured one stays.
        Node.Scale = effect.startValue = ReferenceOf(effect)?.Scale ?? effect.startValue;
        return Node.ScaleTo(effect.endValue, LengthOf(effect));
    }

    /// <summary>
    /// Each graphic gets its own tween, and so its own sequence and random length. With no list
    /// given, a node without a graphic yields none.
    /// </summary>
    private IEnumerable<Tween> FadeEffectController(EffectVariable effect)
    {
        foreach (var image in effect.fadeVariable?.imageToFade ?? Node.Components.OfType<Graphic>().Take(1))
        {
            image.Alpha = effect.startValue.X;
            yield return image.FadeTo(effect.endValue.X, LengthOf(effect));
        }
    }

    private Node? ReferenceOf(EffectVariable effect) =>
        effect.calculateEffectFrom == ButtonEffectCalculatePositionFrom.FromParent ? effect.parent ?? Node.Parent : null;

    /// <summary>
    /// Drawn when a motion is built, so its laps all keep the same length.
    /// </summary>
    private static float LengthOf(EffectVariable effect) => effect.duration + effect.randomDellay.Draw();
}
