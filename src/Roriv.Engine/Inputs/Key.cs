namespace Roriv.Engine.Inputs;

/// <summary>Keys by their place on the keyboard, so that they are the same in every layout, and the mouse's buttons.</summary>
public enum Key
{
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Left, Right, Up, Down, Home, End,
    Space, Enter, Tab, Backspace, Delete,

    /// <summary>The back key.</summary>
    Escape,
    Shift,

    /// <summary>Also the command key.</summary>
    Control,
    MouseLeft,
    MouseRight,
}
