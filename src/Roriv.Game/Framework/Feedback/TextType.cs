namespace Roriv.Game.Framework.Feedback;

/// <summary>The kind of news that a toast brings.</summary>
public enum TextType { Warning, Confirm }
