using System.Collections;
using System.Collections.Generic;
using Engine;

namespace App.Sequence.Development.ApiTest;

/// <summary>Runs the tests. Those begun together run side by side; each waits for one request of its own at a time.</summary>
public sealed partial class Controller : Component
{
    private Test m_DepthTest = null!;

    public IReadOnlyList<Test> tests { get; private set; } = [];

    /// <summary>The depth of a photo is asked for at once, the rest by its button.</summary>
    public void Setup() => Begin(m_DepthTest);

    public void Begin(Test test) => StartRoutine(Run(test));

    protected override void OnCreate()
    {
        m_DepthTest = new Test(nameof(TestDepthApi), TestDepthApi);
        tests =
        [
            new Test(nameof(TestGameApi_Player), TestGameApi_Player),
            new Test(nameof(TestGameApi_PlayerEquipment), TestGameApi_PlayerEquipment),
            new Test(nameof(TestGameApi_PlayerMagic), TestGameApi_PlayerMagic),
            new Test(nameof(TestGameApi_PlayerPocket), TestGameApi_PlayerPocket),
            new Test(nameof(TestGameApi_Inventory), TestGameApi_Inventory),
            new Test(nameof(TestGameApi_Magic), TestGameApi_Magic),
            new Test(nameof(TestGameApi_MonsterDrip), TestGameApi_MonsterDrip),
            new Test(nameof(TestGameApi_ItemDrip), TestGameApi_ItemDrip),
            new Test(nameof(TestBlockApi), TestBlockApi),
            new Test(nameof(TestEncountApi), TestEncountApi),
            new Test(nameof(TestSpeedApi), TestSpeedApi),
            new Test(nameof(TestWalkStoneApi), TestWalkStoneApi),
            new Test(nameof(TestMapApi), TestMapApi),
            new Test(nameof(TestManageApi), TestManageApi),
            m_DepthTest,
        ];
    }

    private static IEnumerator Run(Test test)
    {
        test.running++;
        test.isChanged = true;
        yield return test.run();
        test.running--;
        test.finished++;
        test.isChanged = true;
    }
}
