/*
 * Copies objects in two ways. DeepCopy walks the source by reflection: Copy picks a branch by
 * type, and the branches for arrays, dictionaries and fields call it again for what they hold. The
 * walk keeps no list of what it has visited, so the source must be free of cycles. Clone needs a
 * type that the data contract serializer accepts.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

namespace Roriv.Game.Framework.Helpers;

// Independent copies of records.
public sealed partial class Utility
{
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Copies a tree of records. Delegates, pictures and nodes are not data, and stay shared.</summary>
    [return: NotNullIfNotNull(nameof(source))]
    public T? DeepCopy<T>(T? source) => (T?)Copy(source);

    /// <summary>Copies a record by writing it as XML and reading it back.</summary>
    public T Clone<T>(T source)
    {
        var serializer = new DataContractSerializer(typeof(T));
        using var stream = new MemoryStream();
        serializer.WriteObject(stream, source);
        // Writing leaves the position at the end, where the reader would find nothing.
        stream.Position = 0;
        return (T)serializer.ReadObject(stream)!;
    }

    private static object? Copy(object? source) => source switch
    {
        null or ValueType or string or Delegate or Picture or IElement => source,
        Array array => CopyElements(array),
        IDictionary map => CopyEntries(map),
        _ => CopyFields(source),
    };

    private static Array CopyElements(Array source)
    {
        // This already completes an int[], which fails the test below; a string[] passes it.
        var copy = (Array)source.Clone();
        if (copy is object?[] elements)
        {
            for (var i = 0; i < elements.Length; i++)
                elements[i] = Copy(elements[i]);
        }

        return copy;
    }

    private static IDictionary CopyEntries(IDictionary source)
    {
        var copy = (IDictionary)Blank(source.GetType());
        // Keys are shared with the source, and only values are copied.
        foreach (DictionaryEntry entry in source)
            copy[entry.Key] = Copy(entry.Value);
        return copy;
    }

    /// <summary>A field that is null in the source keeps what the constructor gave it.</summary>
    private static object CopyFields(object source)
    {
        var copy = Blank(source.GetType());
        // Reflection on a derived type leaves out the private fields of its bases, so each level
        // is asked for its own.
        for (var type = source.GetType(); type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(OwnFields))
            {
                if (field.GetValue(source) is { } value)
                    field.SetValue(copy, Copy(value));
            }
        }

        return copy;
    }

    /// <summary>
    /// Without a public parameterless constructor no constructor runs, and fields start at their
    /// defaults.
    /// </summary>
    private static object Blank(Type type) =>
        type.GetConstructor(Type.EmptyTypes)?.Invoke(null) ?? RuntimeHelpers.GetUninitializedObject(type);
}
