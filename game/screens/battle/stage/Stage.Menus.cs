/*
 * Connects the view's menus and the shield's button to the fight. Opening a menu sets its own
 * pause flag, refreshes the touch state and hides the tutorial; closing undoes this. Using magic
 * or an item first checks that a shot is accepted, then sets the player's attack type, closes the
 * menu and begins the shot, and the returned bool tells the view whether it was accepted. The
 * guard runs through m_GuardEffectWork, which reports its start and finish back here.
 */
using System.Numerics;
using App.Field.Effects;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

// Magic, items and the shield. Whoever looks for something in a menu has all the time he needs.
public sealed partial class Stage
{
    private void ListenToView()
    {
        // These assignments replace any handlers that the view held before.
        m_View.onBeginChargeMagicSelector = OnBeginChargeMagic;
        m_View.onChargeMagicSelector = OnChargeMagic;
        m_View.onEndChargeMagicSelector = OnEndChargeMagic;
        m_View.onFullChargeMagicSelector = ShowFullCharge;
        m_View.onSelectionStateChangedMagicSelector = OnSelectionStateChangedMagicSelector;
        m_View.onUseMagic = OnUseMagic;
        m_View.onSelectionStateChangedPocket = OnSelectionStateChangedPocket;
        m_View.onUseItem = OnUseItem;
        m_View.onGuard = OnGuard;
        m_View.onGuardPosition = position => m_GuardEffectWork.position = position;
        m_View.onPause = OnPauseMenu;
        m_GuardEffectWork.onStart = () => m_EffectWork.CreateEffectOfGuardStart(m_GuardEffectWork);
        m_GuardEffectWork.onFinish = OnFinishGuard;
    }

    private void OnSelectionStateChangedMagicSelector(bool open)
    {
        SetMenuPause(PauseFlag.MagicSelector, open);
        if (open)
        {
            m_View.SetMagicSelector();
            ShowFullCharge();
        }
        else
        {
            // Closing ends the loop even if no end of the charge was reported.
            m_EffectWork.DestroyEffectOfMagicChargeLoop();
        }
    }

    private void OnSelectionStateChangedPocket(bool open)
    {
        SetMenuPause(PauseFlag.PocketMenu, open);
        if (open)
        {
            m_View.SetPocket();
        }
    }

    private void OnPauseMenu(bool open) => SetMenuPause(PauseFlag.PauseMenu, open);

    private void SetMenuPause(PauseFlag menu, bool open)
    {
        // Goes before UpdateTouch, so that the touch state is worked out with the new flag. Each
        // menu has a flag of its own, so closing one leaves the pause of another in force.
        SetPause(menu, open);
        UpdateTouch();
        if (open)
        {
            m_View.HideTutorial();
        }
        else
        {
            m_View.ShowTutorial();
        }
    }

    private void OnBeginChargeMagic(int rank, Transform icon)
    {
        // Removes a loop that is still there, so two beginnings in a row don't leave two.
        m_EffectWork.DestroyEffectOfMagicChargeLoop();
        m_EffectWork.CreateEffectOfMagicChargeLoop(rank, new DraggingIconWork(icon));
    }

    private void OnChargeMagic(int rank)
    {
        m_SoundWork.StopSoundOfMagicCharge();
        m_SoundWork.PlaySoundOfMagicCharge(rank);
    }

    private void OnEndChargeMagic()
    {
        m_EffectWork.DestroyEffectOfMagicChargeLoop();
        m_SoundWork.StopSoundOfMagicCharge();
    }

    private void ShowFullCharge() => m_EffectWork.CreateEffectOfMagicChargeFinish(Vector3.Zero);

    private bool OnUseMagic(MagicWork magic, int consumeMp)
    {
        // A cost below 1 is refused, and so is one above the MP left: with 5 MP, a cost of 5
        // passes and 6 doesn't. Nothing has been changed by then.
        if (!acceptsShot || consumeMp < 1 || playerUnit.currentMp < consumeMp)
        {
            return false;
        }

        playerUnit.SetAttackTypeByMagic(magic, consumeMp);
        m_View.CloseMagicSelector();
        BeginShotPlayer();
        return true;
    }

    private bool OnUseItem(ItemWork item)
    {
        if (!acceptsShot || item.pocketCount < 1)
        {
            return false;
        }

        switch (item.kind1)
        {
            case ItemKind1.BattleTool:
                playerUnit.SetAttackTypeByMagicItem(item.itemId);
                break;

            // A tool that the player can't use now falls through to the default and is refused.
            case ItemKind1.Tool when playerUnit.CanUseItem(item):
                playerUnit.SetAttackTypeByRecoveryItem(item.itemId);
                break;

            default:
                return false;
        }

        // Comes after the switch, so a refused item isn't used up. Where the model keeps items,
        // the count stays as it is.
        if (!m_Model.keepsItems)
        {
            item.UseItemInPocket();
        }

        m_View.ClosePocket();
        BeginShotPlayer();
        return true;
    }

    /// <summary>The shield's button is held, or let go.</summary>
    private void OnGuard(bool on)
    {
        // Letting go stops the guard without further checks; raising it needs a player who can act
        // and a shield that is worn. The shield's own duration limits the guard.
        if (!on)
        {
            m_GuardEffectWork.Stop();
        }
        else if (playerUnit.canAction && m_Model.playerWork.shieldWork is { } worn)
        {
            m_GuardEffectWork.Play(worn.shield.duration);
        }
    }

    private void OnFinishGuard()
    {
        m_EffectWork.DestroyEffectOfGuardStart();
        m_EffectWork.CreateEffectOfGuardFinish(m_GuardEffectWork.position);
    }

    /// <summary>Leads an effect after the icon that the finger drags.</summary>
    private sealed class DraggingIconWork(Transform icon) : EffectPlayer.IUpdater
    {
        public Vector3 position => icon.Position;

        public Quaternion rotation => Quaternion.Identity;

        public Vector3 scale => Vector3.One;
    }
}
