/*
 * Fills a tree of entities in one forward pass over a binary stream: the content reads its
 * actions, each action its nine lists of events, each event its times and layer and then its own
 * values. ReadArray does the looping and gets the fitting ReadBinary overload, picked by the
 * entry's type. Nothing in the stream names a value or marks where one ends, so the order and
 * width of the reads are the format: one read added, dropped or moved shifts all that follows.
 * Broken input surfaces as an exception, which Loader turns into a missing content.
 */
using System;
using System.IO;
using System.Numerics;

namespace App.ActionData;

/// <summary>Reads a file of actions, value by value: no header, all lists with their counts before them. The lists stand in another order than in the classes.</summary>
public static class Importer
{
    /// <summary>
    /// The array is assigned only once the whole list was read, so a failure leaves the content
    /// with the array it had. Bytes left after the last action are not looked at.
    /// </summary>
    public static void ReadBinary(ContentEntity content, BinaryReader reader) =>
        content.actionEntities = ReadArray<ActionEntity>(reader, ReadBinary);

    public static void ReadBinary(ActionEntity action, BinaryReader reader)
    {
        // BinaryReader takes a length before the text, so an empty string still costs one byte.
        action.name = reader.ReadString();
        action.totalTime = reader.ReadSingle();
        action.animationEventEntities = ReadArray<AnimationEventEntity>(reader, ReadBinary);
        action.collisionEventEntities = ReadArray<CollisionEventEntity>(reader, ReadBinary);
        action.soundEventEntities = ReadArray<SoundEventEntity>(reader, ReadBinary);
        action.effectEventEntities = ReadArray<EffectEventEntity>(reader, ReadBinary);
        // Must be consumed even where nobody wants the numbers, since the list of hits begins
        // right where this one ends.
        action.floatEventEntities = ReadArray<FloatEventEntity>(reader, ReadBinary);
        action.hitEventEntities = ReadArray<HitEventEntity>(reader, ReadBinary);
        action.intEventEntities = ReadArray<IntEventEntity>(reader, ReadBinary);
        action.particleEventEntities = ReadArray<ParticleEventEntity>(reader, ReadBinary);
        action.stringEventEntities = ReadArray<StringEventEntity>(reader, ReadBinary);
    }

    public static void ReadBinary(AnimationEventEntity entity, BinaryReader reader)
    {
        // The shared part comes first in each event: 12 bytes before its own values.
        Read(entity, reader);
        entity.name = reader.ReadString();
    }

    public static void ReadBinary(CollisionEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.name = reader.ReadString();
        entity.collisionType = reader.ReadString();
        // Three vectors of 12 bytes and a quaternion of 16 make 52 bytes between the two strings
        // around them.
        entity.center = ReadVector3(reader);
        entity.size = ReadVector3(reader);
        entity.position = ReadVector3(reader);
        entity.rotation = ReadQuaternion(reader);
        entity.partName = reader.ReadString();
    }

    public static void ReadBinary(SoundEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.soundId = reader.ReadString();
    }

    public static void ReadBinary(EffectEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.name = reader.ReadString();
        entity.position = ReadVector3(reader);
        entity.rotation = ReadQuaternion(reader);
        entity.scale = ReadVector3(reader);
        entity.partName = reader.ReadString();
        entity.followTransition = reader.ReadBoolean();
        entity.followRotation = reader.ReadBoolean();
        entity.objectVerticalBillboard = reader.ReadBoolean();
    }

    public static void ReadBinary(FloatEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.name = reader.ReadString();
        entity.value = reader.ReadSingle();
    }

    public static void ReadBinary(HitEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.nodeName = reader.ReadString();
        entity.effectName = reader.ReadString();
        // The three flags stand before the vectors here; in effect and particle events they come
        // after them, behind partName.
        entity.effectFollowTransition = reader.ReadBoolean();
        entity.effectFollowRotation = reader.ReadBoolean();
        entity.objectVerticalBillboard = reader.ReadBoolean();
        entity.effectPosition = ReadVector3(reader);
        entity.effectRotation = ReadQuaternion(reader);
        entity.effectScale = ReadVector3(reader);
        entity.soundId = reader.ReadString();
    }

    public static void ReadBinary(IntEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.name = reader.ReadString();
        entity.value = reader.ReadInt32();
    }

    public static void ReadBinary(ParticleEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.name = reader.ReadString();
        entity.argument = reader.ReadString();
        entity.position = ReadVector3(reader);
        entity.rotation = ReadQuaternion(reader);
        entity.scale = ReadVector3(reader);
        entity.partName = reader.ReadString();
        entity.followTransition = reader.ReadBoolean();
        entity.followRotation = reader.ReadBoolean();
        entity.objectVerticalBillboard = reader.ReadBoolean();
        entity.moveTime = reader.ReadSingle();
        entity.moveType = reader.ReadString();
        entity.moveEnd = reader.ReadString();
        entity.lookDestination = reader.ReadBoolean();
        // A list within an entry, with its own count: a flight without middle nodes still has four
        // bytes of zero here. EffectParameter takes its height from the first node, so the order
        // must be kept.
        entity.moveMiddleNodes = ReadArray<MovingPathNodeEntity>(reader, ReadBinary);
        entity.destinationOffset = ReadVector3(reader);
    }

    /// <summary>
    /// A node is no EventEntity and has no times, so the shared read is left out: 16 bytes in all.
    /// </summary>
    public static void ReadBinary(MovingPathNodeEntity entity, BinaryReader reader)
    {
        entity.rate = reader.ReadSingle();
        entity.position = ReadVector3(reader);
    }

    public static void ReadBinary(StringEventEntity entity, BinaryReader reader)
    {
        Read(entity, reader);
        entity.name = reader.ReadString();
    }

    /// <summary>
    /// C# evaluates arguments from left to right, so the bytes are taken as X, Y, Z.
    /// </summary>
    public static Vector3 ReadVector3(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    /// <summary>
    /// Taken as X, Y, Z, W and not normalised.
    /// </summary>
    public static Quaternion ReadQuaternion(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    /// <summary>
    /// Two floats and an int. Each event overload has to call it before its own reads.
    /// </summary>
    private static void Read(EventEntity entity, BinaryReader reader)
    {
        entity.beginTime = reader.ReadSingle();
        entity.endTime = reader.ReadSingle();
        entity.layer = reader.ReadInt32();
    }

    /// <summary>A list that announces more entries than the file has bytes is damaged: no memory is taken for it.</summary>
    private static T[] ReadArray<T>(BinaryReader reader, Action<T, BinaryReader> read)
        where T : new()
    {
        int count = reader.ReadInt32();
        // Each entry takes at least one byte, so the bytes left are an upper bound for the count.
        // With 10 bytes left a count of 11 is refused here, while 10 passes and fails later if the
        // entries run past the end. Zero gives an empty array. The stream must know its length, as
        // the MemoryStream of Loader does.
        if (count < 0 || count > reader.BaseStream.Length - reader.BaseStream.Position)
        {
            // Loader.TryCreate names this exception in its filter, so a damaged file ends as a
            // warning and null; another type might pass through it.
            throw new InvalidDataException($"a list of {count} entries can't be");
        }

        T[] entities = new T[count];
        for (int i = 0; i < count; i++)
        {
            read(entities[i] = new T(), reader);
        }

        return entities;
    }
}
