/*
 * Pins down how the game's JSON wrapper writes requests and reads answers, with a short check of
 * the two binary formats at the end. Write and Read build a new Json wrapper for each call, so no
 * test depends on converters set by another. The rules matter because servers leave fields out,
 * send null or add new ones, and the game's records must still come out usable, while text that
 * doesn't fit the record has to end in a JsonException.
 */
using System;
using System.Text.Json;
using System.Text.Json.Serialization;
using App.Network.Entity.BlockState;
using App.Network.Entity.Player;
using App.Network.Entity.PresentBox;
using App.Network.Entity.QuestReward;
using App.Network.Entity.Responses;
using App.Network.Entity.TreasureBoxSlot;
using App.Network.Entity.WalkStoneShop;
using Fwk.Serialization;
using MasterData;
using Xunit;
using BattleResume = App.Network.Entity.Battle.BattleResumeResult;
using Reward = App.Network.Entity.QuestReward.ReceiveRewardResult;

namespace Tests;

public sealed class JsonTests
{
    [Fact]
    public void ARequestsBodyIsOneLineWithEveryFieldByItsName()
    {
        // Fields left unset are written too, as null or 0, and there is no white space between
        // them.
        Assert.Equal(
            """{"weapon":null,"orbs":[{"slot":1,"id":12,"inventoryCount":0}]}""",
            Write(new PlayerWeaponAndOrbsUpdating { orbs = [new WeaponOrb { slot = 1, id = 12 }] }));
        Assert.Equal(
            """{"id":3,"appleReceipt":null,"purchaseToken":"t","age":20}""",
            Write(new PurchaseProduct { id = 3, purchaseToken = "t", age = 20 }));
        // The type has to be named here, because an empty collection expression has none of its
        // own to infer.
        Assert.Equal("[]", Write<PlayerPocketUpdating[]>([]));

        // Enum values go out by name, not by number. Only two parts of the text are compared, so
        // the other fields of this record are left open.
        string remote = Write(new StateUpdatingWithOtherParams { blockId = "b", lat = 35.5, consumptionType = ConsumptionType.walk_stone });
        Assert.Contains("\"blockId\":\"b\"", remote, StringComparison.Ordinal);
        Assert.Contains("\"consumptionType\":\"walk_stone\"", remote, StringComparison.Ordinal);
    }

    [Fact]
    public void AnAnswerFillsTheFieldsOfItsNamesAndLeavesTheOthers()
    {
        PagingAndValue<TreasureBoxSlot, ListInfo> page = Read<PagingAndValue<TreasureBoxSlot, ListInfo>>(
            """
            {
              "meta": { "status": 200, "appVersion": "1.0", "somethingNew": { "a": [1] } },
              "data": {
                "totalCount": 41,
                "values": [
                  { "id": "x", "type": "Frozen", "created": 5, "treasureBox": { "treasureBoxId": 7, "blockInfo": null } },
                  { "id": null, "type": 2, "Created": 9 }
                ],
                "value": { "unfreezingTreasureBoxesCount": 2 }
              }
            }
            """)!;

        // The missing soundVersion keeps an empty string, and the unknown somethingNew is passed
        // over with all it holds.
        Assert.Equal(("1.0", string.Empty), (page.meta!.appVersion, page.meta.soundVersion));
        Assert.Equal((41, (short)2), (page.data!.totalCount, page.data.value!.unfreezingTreasureBoxesCount));
        Assert.Equal((App.Network.Entity.TreasureBoxSlot.Type.Frozen, 5, 7), (page.data.values[0].type, page.data.values[0].created, page.data.values[0].treasureBox!.treasureBoxId));
        // A null for this list reads as an empty one, so callers can go through it without a
        // check.
        Assert.Empty(page.data.values[0].treasureBox!.blockInfo);
        // A null id becomes an empty string, and the number 2 is taken as the enum value
        // Expansion. "Created" with a capital doesn't match created, which therefore stays 0.
        Assert.Equal((string.Empty, App.Network.Entity.TreasureBoxSlot.Type.Expansion, 0), (page.data.values[1].id, page.data.values[1].type, page.data.values[1].created));
        Assert.Null(page.data.values[1].treasureBox);
    }

    /// <summary>
    /// Enums are read by name or by number. Null stays null where the field can hold it and
    /// otherwise gives the default, such as 0 for inventoryCount. Whole numbers may be written as
    /// 1e3 or 5.0.
    /// </summary>
    [Fact]
    public void WhatMayBeMissingReadsAsNothing()
    {
        Assert.Equal(StateNumber.Visited, Read<State>("""{"stateNumber":"Visited"}""")!.stateNumber);
        Assert.Equal(StateNumber.Visited, Read<State>("""{"stateNumber":2}""")!.stateNumber);
        Assert.Null(Read<State>("""{"stateNumber":null}""")!.stateNumber);
        Assert.Equal(ReceiveRewardFailureReason.SpaceNone, Read<Reward>("""{"failureReason":2}""")!.failureReason);
        Assert.Equal((1000, 0), (Read<Weapon>("""{"id":1e3,"inventoryCount":null}""")!.id, Read<Weapon>("""{"id":5.0,"inventoryCount":null}""")!.inventoryCount));
        Assert.Equal(default, Read<TreasureBoxSlot>("""{"type":null}""")!.type);
        Assert.Null(Read<PresentBox>("{}")!.reasonTextId);
        Assert.Null(Read<State>("null"));

        // Whether data is missing or null, the reader still gets a record with default values, so
        // its fields can be read without a null check.
        foreach (string noBattle in (string[])["""{"ev":[]}""", """{"data":null}"""])
        {
            BattleResume data = Read<ResourceDataOptional<BattleResume>>(noBattle)!.data;
            Assert.Equal((0, null), (data.hp, data.monsterResuming));
        }

        Assert.Equal(5, Read<ResourceDataOptional<BattleResume>>("""{"data":{"hp":5}}""")!.data.hp);
    }

    /// <summary>
    /// These keys contain a hyphen and are mapped to names with an underscore. The status is
    /// required: without it reading fails, while a missing subcode is just null.
    /// </summary>
    [Fact]
    public void TheAccountServicesErrorHasKeysOfItsOwnAndNeedsAStatus()
    {
        ZanuErrorResponse error = Read<ZanuErrorResponse>("""{"meta":{"status":400,"error-code":"INVALID_MAIL"}}""")!;

        Assert.Equal((400, "INVALID_MAIL", null), (error.meta!.status, error.meta.error_code, error.meta.error_subcode));
        Assert.Throws<JsonException>(() => Read<ZanuErrorResponse>("""{"meta":{"error-code":"INVALID_MAIL"}}"""));
    }

    /// <summary>
    /// From no text at all to a number beyond the range of int, such failures all come as
    /// JsonException. The fraction 5.5 is refused, though 5.0 is accepted elsewhere.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<html>")]
    [InlineData("[1]")]
    [InlineData("""{"id":"text"}""")]
    [InlineData("""{"id":99999999999}""")]
    [InlineData("""{"id":5.5}""")]
    public void WhatIsNoSuchRecordIsAFailure(string text) => Assert.Throws<JsonException>(() => Read<Weapon>(text));

    [Fact]
    public void AConverterCountsForItsOwnWrapperOnly()
    {
        Json<Weapon> json = new();
        json.SetReaderConverter<TenTimes>();
        json.SetWriterConverter<TenTimes>();

        Assert.Equal(50, json.Deserialize("""{"id":5}""")!.id);
        // The comma belongs to the check: without it an unconverted "id":50 would match as well.
        Assert.Contains("\"id\":5,", json.Serialize(new Weapon { id = 50 }), StringComparison.Ordinal);
        // A new wrapper for the same type reads a plain 5, so the converter is not shared between
        // wrappers.
        Assert.Equal(5, Read<Weapon>("""{"id":5}""")!.id);
    }

    [Fact]
    public void MessagesAndValuesComeBackFromTheirBytes()
    {
        ProtocolBuffers<Skin> messages = new();
        // No bytes at all are a valid message without records, and not a failure.
        Assert.Empty(messages.Deserialize([]).SkinRecord);
        Assert.Equal(9, messages.Deserialize(messages.Serialize(new Skin { SkinRecord = { new skinRecord { Id = 9 } } })).SkinRecord[0].Id);

        BinaryData.Serialize(out byte[] data, new Weapon { id = 4 });
        BinaryData.Deserialize(out Weapon? weapon, data);
        Assert.Equal(4, weapon!.id);
    }

    private static string Write<T>(T value) => new Json<T>().Serialize(value);

    private static T? Read<T>(string text) => new Json<T>().Deserialize(text);

    /// <summary>
    /// Reading multiplies by ten and writing divides by ten, so a converter that wasn't used shows
    /// in the number: 5 is read as 50, and 50 is written as 5.
    /// </summary>
    private sealed class TenTimes : JsonConverter<int>
    {
        /// <summary>
        /// System.Type is written in full because the TreasureBoxSlot namespace imported above has
        /// a Type too, and the short name would be ambiguous.
        /// </summary>
        public override int Read(ref Utf8JsonReader reader, System.Type typeToConvert, JsonSerializerOptions options) => reader.GetInt32() * 10;

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) => writer.WriteNumberValue(value / 10);
    }
}
