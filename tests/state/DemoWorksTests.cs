/*
 * Loads the game's own tables, builds a work from each listed row and checks that all of them
 * carry a name or title. A creation that yields null puts null into the list, so a row that can't
 * become a work fails the same check as one with an empty text.
 */
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The game's own tables give the player everything that they list.</summary>
public sealed class DemoWorksTests : EngineTest
{
    [Fact]
    public void EveryRowBecomesAWorkWithAName()
    {
        Database tables = MasterTables.Load(Host);
        new GameObject("Texts").AddComponent<LocalizeManager>();
        GameWork state = new GameObject("State").AddComponent<GameWork>();
        // Has to come before the list, which reads skinWorkDictionary and adds places to this
        // state.
        state.InitializeWork();

        // A magic for which Exist(1) is false goes in as null and so fails the check too.
        List<string?> names =
        [
            .. tables.itemDataDictionary!.Keys.Select(id => ItemFactory.CreateItemWork(id)?.name),
            .. tables.itemDripDictionary!.Keys.Select(id => ItemDripWork.Create(id, 0, false)?.name),
            .. tables.monsterDripDictionary!.Keys.Select(id => MonsterDripWork.Create(id, 0, false)?.name),
            .. tables.dailyQuestDataDictionary!.Keys.Select(id => DailyQuestWork.Create(id, false, 0, 0, 0)?.title),
            .. tables.challengeQuestData!.Keys.Select(id => ChallengeQuestWork.Create(id, false, 0, 0, 0)?.title),
            .. tables.playerMagicTypeDictionary!.Keys.Select(type => new MagicWork(type, 0, false)).Select(magic => magic.Exist(1) ? magic.typeName : null),
            .. tables.soundBgmSwitchDictionary!.Values.Select(sound => new BGMWork(sound).name),
            .. tables.shopPlaceDictionary!.Values.Select(shop => state.AddPlaceFunctionWork(shop.placeFunction, 0).name),
            .. state.skinWorkDictionary.Values.Select(skin => skin.name),
        ];

        // Guards the next check, which an empty list would pass as well.
        Assert.True(names.Count > 200);
        Assert.DoesNotContain(names, name => string.IsNullOrEmpty(name) || name == "NO DATA");
        Assert.Empty(Errors);
    }
}
