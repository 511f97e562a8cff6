namespace Roriv.Engine.Drawing;

/// <summary>From the bottom to the top. World and UI share the one order.</summary>
public enum SortingLayer { Background, Ground, Floor, Default, Effects, Hud, UI, Page, Overlay, Exit }

/// <summary>Takes a branch out of its place in the tree's drawing order. Inside the branch, tree order holds again.</summary>
/// <param name="Order">Higher is drawn later within the layer.</param>
/// <param name="ByDepth">Among equals, whatever stands lower on the screen is drawn later, as things on a floor are.</param>
public readonly record struct Sorting(SortingLayer Layer, int Order = 0, bool ByDepth = false);

/// <summary>The place of a sorted branch among all others, for drawing and for hit-testing alike.</summary>
internal readonly record struct SortKey(Sorting Sorting, float ScreenY, int Sequence) : IComparable<SortKey>
{
    public static readonly SortKey Unsorted = new(new(SortingLayer.Default), 0, 0);

    private float Nearness => Sorting.ByDepth ? -ScreenY : float.MinValue;

    public int CompareTo(SortKey other)
    {
        var order = (int)Sorting.Layer - (int)other.Sorting.Layer;
        if (order == 0)
            order = Sorting.Order.CompareTo(other.Sorting.Order);
        if (order == 0)
            order = Nearness.CompareTo(other.Nearness);
        return order == 0 ? Sequence - other.Sequence : order;
    }
}
