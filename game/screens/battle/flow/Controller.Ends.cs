/*
 * Ends the fight towards the player and lends the field to it meanwhile. A win, a loss or an
 * escape puts its messages on the stage and registers OnFinish, which calls onFinish once they are
 * through; the way to the purchase shop calls gotoPurchaseShop without that wait. Both ways let go
 * of the back key first. OccupyField and ReleaseField form a pair around the fight and share
 * m_VisualLevel.
 */
using App.Effect;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using App.UI;
using App.UI.TextTagInternal;
using Fwk.Core;
using Fwk.Scene;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Battle;

// The server has heard how the fight ended: the player reads it, and the screen goes. On the field, a stage until then, life goes on.
public sealed partial class Controller
{
    /// <summary>Boxes that a monster leaves, and the player doesn't get.</summary>
    private const int TypeOfMonsterBox = 1;

    /// <summary>
    /// The zoom observer's level from before the fight, valid only between OccupyField and
    /// ReleaseField.
    /// </summary>
    private ZoomLevelObserver.VisualLevel m_VisualLevel;

    /// <summary>
    /// Removes the monster, queues a message for each gain and starts the field's music while these
    /// are still being read. Gold and vmp are also kept in fields, exp is not.
    /// </summary>
    private void OnPlayerWin(int exp, int gold, int vmp)
    {
        m_Stage.RemoveMonster(true);
        (m_GetGold, m_GetVmp) = (gold, vmp);
        AddGain("BATTLE_WIN_EXP", exp);
        AddGain("BATTLE_WIN_GOLD", gold);
        AddGain("BATTLE_WIN_VMP", vmp);
        m_Stage.AddListenerOfMessageFinish(OnFinish);
        PlaySe(SoundNameOfWin);
        PlayBgm(m_Model.GetBgmSoundIdOfField());
    }

    private void AddGain(string textId, int value)
    {
        // A gain of zero gets no message, so a win with 50 exp and 0 gold shows only the exp line.
        if (value > 0)
        {
            m_Stage.AddMessage(Texts.Get(textId, value));
        }
    }

    private void OnGetTreasureBox(string treasureBoxSlotId, int prefabId)
    {
        if (TreasureBoxEffectManager.instance is not { } boxes)
        {
            return;
        }

        // A box for the player needs both a prefab and a slot; if either is missing, the plain
        // monster box is put in the same place.
        if (prefabId != 0 && treasureBoxSlotId.Length > 0)
        {
            boxes.Put(treasureBoxSlotId, prefabId, m_Stage.monsterStandPosition, m_Stage.cameraPosition);
        }
        else
        {
            boxes.PutNonEffective(TypeOfMonsterBox, m_Stage.monsterStandPosition, m_Stage.cameraPosition);
        }
    }

    private void OnPlayerLose() => FinishWithoutWin(Texts.Get("BATTLE_LOSE_DOWN", PlainText.Shield(m_Model.playerWork.name)));

    private void OnMonsterEscape() => FinishWithoutWin(Texts.Get("BATTLE_ESCAPE_SUCCESS", m_Model.monsterWork.name));

    private void OnPlayerEscape() => FinishWithoutWin("");

    /// <summary>
    /// Shared end of a loss and of both escapes. Even when no message is added, OnFinish is
    /// registered, since the screen is left through it.
    /// </summary>
    private void FinishWithoutWin(string message)
    {
        // Unlike after a win, the monster is removed here only if its uniqId is PlaceholderTicket.
        if (m_Model.monsterWork.uniqId == PlaceholderTicket)
        {
            m_Stage.RemoveMonster(true);
        }

        if (message.Length > 0)
        {
            m_Stage.AddMessage(message);
        }

        m_Stage.AddListenerOfMessageFinish(OnFinish);
    }

    private void OnFinish()
    {
        LetGoOfBackKey();
        onFinish.Call();
    }

    private void OnFinishForPurchaseShop()
    {
        LetGoOfBackKey();
        gotoPurchaseShop.Call();
    }

    /// <summary>An entry that stayed would ask once more whether to run away, in place of the way back.</summary>
    private void LetGoOfBackKey()
    {
        m_View.Finish();
        BackKey.instance?.Remove(m_Stage.GameObject);
    }

    /// <summary>
    /// Quiets the parts of the field that would go on during the fight. Energy balls and treasure
    /// boxes are cleared, not hidden, so ReleaseField doesn't bring them back.
    /// </summary>
    private void OccupyField()
    {
        TouchEffect.ChangeDefaultEffectIndex(1);
        EnergyBallManager.Clear();
        TreasureBoxEffectManager.Clear();
        Environment.instance?.bgmChange = false;
        CityBlockManager.instance?.SetEnabled(false);
        MapManager.instance?.DetailMap_ForceSet();
        MonsterEncounter.instance?.SetEnabled(false);
        MonsterSearch.instance?.SetEnabled(false);
        PoiIconManager.instance?.SetVisible(false);
        // Has to be read before the next line overwrites it. A second call without ReleaseField in
        // between would save the level of the fight instead.
        m_VisualLevel = ZoomLevelObserver.instance.visualLevel;
        ZoomLevelObserver.instance.SetVisualLevel(ZoomLevelObserver.VisualLevel.BlocksObject3d);
    }

    /// <summary>
    /// Undoes the switches of OccupyField in reverse order; it must run after it, because
    /// m_VisualLevel is only set there.
    /// </summary>
    private void ReleaseField()
    {
        ZoomLevelObserver.instance.SetVisualLevel(m_VisualLevel);
        PoiIconManager.instance?.SetVisible(true);
        MonsterSearch.instance?.SetEnabled(true);
        MonsterEncounter.instance?.SetEnabled(true);
        MapManager.instance?.DetailMap_UnSet();
        CityBlockManager.instance?.SetEnabled(true);
        Environment.instance?.bgmChange = true;
        TouchEffect.ChangeDefaultEffectIndex(0);
    }
}
