/*
 * Looks up the rank boss and presents his appearance. EncounterRankBossMonster asks for him and
 * reports the answer; BeginRankBossAppearance uses up the waiting information and hands over to
 * ShowRankBoss, which runs the scene through nested callbacks. During both steps MonsterSearch is
 * held back, each under its own Activation value, and is released in the step's callback.
 */
using System;
using App.Field;
using App.Field.Timeline;
using App.UI;
using Engine;
using Fwk.Core;
using Activation = App.Field.MonsterSearch.Activation;

namespace App.Sequence.Home;

// The boss who holds the player's next rank back.
public sealed partial class Controller
{
    /// <summary>Nothing that this screen has begun keeps monsters from the map any more.</summary>
    private static void ActivateMonsterSearch()
    {
        // The two values are set by different steps, so each has to be given back separately.
        MonsterSearch.instance?.Activate(Activation.RankBossEncounter);
        MonsterSearch.instance?.Activate(Activation.RankBossAppearance);
    }

    /// <param name="appearance">His appearance is still to be shown.</param>
    /// <param name="onFinish">Takes whether there is one.</param>
    private void EncounterRankBossMonster(bool appearance, Action<bool>? onFinish)
    {
        MonsterSearch.instance?.Deactivate(Activation.RankBossEncounter);
        RankBossMonsterEncounter.instance?.GetRankBossMonsters(appearance, result => Reflect(() =>
        {
            MonsterSearch.instance?.Activate(Activation.RankBossEncounter);
            if (result)
            {
                // A boss whose appearance is still to come isn't searched for yet; otherwise the
                // map is checked at once.
                if (!appearance)
                {
                    MonsterSearch.instance?.CheckForcibly();
                }

                m_View.UpdateRankupView();
            }

            // Called without a boss too, so that the caller learns of it. OnStart passes null
            // here.
            onFinish.Call(result);
        }));
    }

    private bool BeginRankBossAppearance()
    {
        if (!m_Model.GetRankBossAppearInformation().isAppear)
        {
            return false;
        }

        // Cleared before the boss is looked up: if he is missing, the request is dropped with one
        // warning instead of coming back in each frame.
        m_Model.ClearRankBossAppearInformation();
        if (RankBossMonsterEncounter.instance is not { rankBossMonsterSortWork: { } boss } || CameraController.instance is not { } camera)
        {
            Log.Warning("A rank boss was to appear, but none is known.");
            return false;
        }

        ShowRankBoss(boss, camera);
        return true;
    }

    private void ShowRankBoss(RankBossMonsterSortWork boss, CameraController camera)
    {
        MonsterSearch.instance?.Deactivate(Activation.RankBossAppearance);
        SetRemoteMode(false);
        BeginPresentation();
        m_View.DeactiveMainMenuButton();
        m_View.CloseBackup();
        // Read before the gyro is switched off, since the last callback needs to know whether to
        // switch it on again.
        bool isTurnedByPhone = camera.compassAndGyroMode;
        SwitchOffGyro(camera);
        camera.ResetRotation();
        // First the appearance at the last touch, then the reward window, and after it the
        // callback that undoes the preparations above. The boss becomes the target last, when the
        // presentation has ended and the search runs again.
        RankBossAppearance.Show(m_TapPosition, () => RankQuestRewardWindow.Show(boss.monsterId, RankBoss.Appear, () => Reflect(() =>
        {
            EndPresentation();
            m_View.OpenBossMonsterInformation();
            m_View.OpenBackup();
            if (isTurnedByPhone)
            {
                camera.compassAndGyroMode = true;
                m_View.SetGyro(true);
            }

            MonsterSearch.instance?.Activate(Activation.RankBossAppearance);
            OnTargetMonster(boss.monsterUniqId);
        })));
    }
}
