namespace Roriv.Engine.Scenes;

public sealed partial class Node;
