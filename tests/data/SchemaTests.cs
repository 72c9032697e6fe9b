/*
 * Pins the generated protobuf classes to the wire format by feeding them hand-written bytes and
 * comparing what they read. No game is started, so a failure here points at the schema or its
 * generated code.
 */
using System.Linq;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using MasterData;
using Xunit;

namespace Tests;

/// <summary>The schemas are what servers write by: these figures change only with the servers.</summary>
public sealed class SchemaTests
{
    [Fact]
    public void TheMasterSchemaIsWhole()
    {
        FileDescriptor schema = MasterDataReflection.Descriptor;

        Assert.Equal((96_253, 236), (schema.SerializedData.Length, schema.MessageTypes.Count));
        Assert.Equal("itemDripRecord", schema.MessageTypes[133].Name);
    }

    [Fact]
    public void RowsOfANewerSchemaKeepTheirKnownColumns()
    {
        // A row with id 3, an unknown column 90 and the type of a known one changed.
        byte[] content = [0x0a, 8, 0x08, 3, 0xd0, 0x05, 1, 0x12, 1, (byte)'x', 0x78, 1];

        BlockPlace table = BlockPlace.Parser.ParseFrom(content);

        Assert.Equal((3, 0), (table.BlockPlaceRecord.Single().Id, table.BlockPlaceRecord[0].PlaceFunction));
    }

    [Fact]
    public void TilesReadTheirOwnCoordinatesAndBothFormsOfLists()
    {
        // Both Coord messages parse the same bytes, yet latitude and longitude come out swapped:
        // they number the two fields in opposite order, so one can't stand in for the other.
        ByteString place = new Kxplace.Coord { Lat = 35, Lng = 139 }.ToByteString();
        Assert.Equal((35, 139), (Kxplace.Coord.Parser.ParseFrom(place).Lat, Kxplace.Coord.Parser.ParseFrom(place).Lng));
        Assert.Equal((139, 35), (Kxblock.Coord.Parser.ParseFrom(place).Lat, Kxblock.Coord.Parser.ParseFrom(place).Lng));

        // 0x12 opens field 2 as one packed run of two bytes; 0x10 repeats the field once per
        // value. Both must give 4 and 5.
        Assert.Equal([4, 5], Kxblock.TilePolygon.Parser.ParseFrom([0x12, 2, 4, 5]).Segments);
        Assert.Equal([4, 5], Kxblock.TilePolygon.Parser.ParseFrom([0x10, 4, 0x10, 5]).Segments);

        Assert.Null(Kxblock.TileBlock.Parser.ParseFrom([]).RepresentativePoint);
    }
}
