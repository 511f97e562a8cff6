namespace Roriv.Game.Framework.Effects;

public enum EffectType { Move = 0, Scale = 1, Fade = 3 }

public enum ButtonEffectoOrientation { Horizontal, Vertical, Custom }

public enum ButtonEffectHorizontalDirection { LeftToRight, RightToLeft }

public enum ButtonEffectVerticalDirection { TopToDown, DownToTop }

public enum ButtonEffectCalculatePositionFrom { FromParent, FromStaticPosition }

/// <summary>The moment at which an effect starts by itself. With <see cref="None"/>, only code starts it.</summary>
public enum EffectAutoStart { None, OnCreated, OnFirstFrame, OnEnabled }

/// <summary>The way that a moving effect takes.</summary>
public sealed record MovementVariableClass(
    ButtonEffectoOrientation orientation = default,
    ButtonEffectHorizontalDirection horizontalDirection = default,
    ButtonEffectVerticalDirection verticalDirection = default);

/// <summary>The graphics that a fading effect fades.</summary>
public sealed record FadeVariableClass(params Graphic[] imageToFade);

/// <summary>One looping decoration of a <see cref="ButtonEffectComponent"/>. As it comes, it sweeps across its parent.</summary>
public sealed class EffectVariable
{
    public EffectType effectType;
    public MovementVariableClass movementData = new();

    /// <summary>None fades the graphic on the component's own node.</summary>
    public FadeVariableClass? fadeVariable;
    public ButtonEffectCalculatePositionFrom calculateEffectFrom;

    /// <summary>Local positions, scales, or for a fade the alpha in x.</summary>
    public Vector2 startValue, endValue;

    /// <summary>Widens a movement that is worked out from the parent, at both ends.</summary>
    public Vector2 offsetMovment;

    /// <summary>The box to sweep across or to take the scale from; none is the node's parent.</summary>
    public Node? parent;
    public LoopType loopType;
    public EffectAutoStart autoStartIn;
    public float duration = 2;

    /// <summary>Seconds added to the duration, drawn once, so that neighbours do not move in step.</summary>
    public Between randomDellay;
    public int countOfLoop = Tween.Forever;

    /// <summary>Seconds of rest before and after the motion, in every lap.</summary>
    public float startDellay, stepDellay = 1, endDellay;

    public List<Tween> tweenSequence { get; } = [];
}
