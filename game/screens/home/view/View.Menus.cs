using System;
using System.Collections;
using System.Numerics;
using App.Field;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;
using Flag = App.Sequence.Home.View.MenuItemTweener.Flag;

namespace App.Sequence.Home;

// The map, the main menu, the battle menu and remote mode share the picture: one makes room for the other.
public sealed partial class View
{
    private const float DelayOfInfo = 0.3f;

    private bool m_MenuOpened;
    private bool m_FreeCamera;
    private bool m_RemoteMode;
    private bool m_ReceiveBlockBonus;
    private bool m_Playing;
    private Action? m_OnFinishFunctionOpen;

    /// <summary>The player's status lies where the counters of points and walk stones would come up.</summary>
    public bool isStatusShown => m_MenuOpened || m_BattleMenu.isActive;

    /// <summary>The first picture of the screen.</summary>
    public void Open(bool backward, bool remoteMode)
    {
        m_RemoteMode = remoteMode;
        if (remoteMode)
        {
            BackKey.instance?.Remove(GameObject);
            CameraController.instance?.SetEnabled(true, true);
            m_MainMenu.ShowClosedButton();
            m_MainMenu.Show(false, false);
            m_MenuItemTweener.Open(Flag.FieldMenuSet);
            m_MenuItemTweener.Open(Flag.RemoteModeSet);
            return;
        }

        m_MainMenu.Show(true, false);
        if (backward)
        {
            OpenMainMenu();
            return;
        }

        m_MenuItemTweener.Open(Flag.FieldMenuSet);
        OpenFieldMenu();
    }

    public bool OpenMainMenu()
    {
        if (m_MenuOpened)
        {
            return false;
        }

        m_MenuOpened = true;
        CloseBattleMenuIfActive(false, true);
        BackKey.instance?.Push(GameObject, _ => CloseMainMenu(false));
        CameraController.instance?.SetEnabled(true, false);
        m_MainMenu.ShowOpenedButton();
        m_MenuItemTweener.Change(Flag.FieldMenuSet, Flag.MainMenuSet);
        CloseFieldMenu();
        m_MenuItemTweener.Close(Flag.RemoteModeSet);
        PlayerWork player = m_Model!.playerWork;
        m_RankQuestWindow.Open(player.rank, player.rankExp, player.pendingRankExp);
        m_SubMenu.Open();
        m_TopMenu.Set();
        return true;
    }

    public bool CloseMainMenu() => CloseMainMenu(true);

    /// <param name="backKey">Takes the menu's entry off the back key's stack; the key itself has done so already.</param>
    /// <returns>Whether it was open.</returns>
    public bool CloseMainMenu(bool backKey)
    {
        if (!m_MenuOpened)
        {
            return false;
        }

        m_MenuOpened = false;
        if (backKey)
        {
            BackKey.instance?.Remove(GameObject);
        }

        CameraController.instance?.SetEnabled(true, true);
        m_MainMenu.ShowClosedButton();
        m_MainMenu.Show(!m_RemoteMode, false);
        m_MenuItemTweener.Change(Flag.MainMenuSet, Flag.FieldMenuSet);
        if (m_RemoteMode)
        {
            m_MenuItemTweener.Open(Flag.RemoteModeSet);
            m_MenuItemTweener.Close(Flag.FreeCamera | Flag.Gyro | Flag.RankBoss | Flag.ReceiveBlockBonus);
        }
        else
        {
            m_MenuItemTweener.Close(Flag.RemoteModeSet);
            OpenFieldMenu();
        }

        m_RankQuestWindow.Close(true);
        m_SubMenu.Close();
        return true;
    }

    public void SetRemoteMode(bool remoteMode)
    {
        if (remoteMode == m_RemoteMode)
        {
            return;
        }

        m_RemoteMode = remoteMode;
        if (remoteMode)
        {
            m_MenuItemTweener.Close(Flag.Gyro | Flag.RankBoss);
            CloseMainMenu();
        }
        else
        {
            m_MenuItemTweener.Close(Flag.RemoteModeSet);
            OpenFieldMenu();
            m_MainMenu.Show(true, false);
        }
    }

    /// <summary>Offers the way back to the player while the camera looks elsewhere.</summary>
    public void SetFreeCamera(bool freeCamera)
    {
        if ((m_MenuOpened && freeCamera) || m_BattleMenu.isActive || freeCamera == m_FreeCamera)
        {
            return;
        }

        m_FreeCamera = freeCamera;
        m_MenuItemTweener.Change(Flag.FreeCamera, freeCamera && !m_RemoteMode ? Flag.FreeCamera : Flag.None);
        m_MainMenu.Show(!m_RemoteMode, false);
    }

    /// <summary>A bonus for the player's blocks waits, or not.</summary>
    public void SetReceiveBlockBonus(bool receiveBlockBonus)
    {
        m_ReceiveBlockBonus = receiveBlockBonus;
        if (receiveBlockBonus && !m_MenuOpened && !m_RemoteMode)
        {
            m_MenuItemTweener.Open(Flag.ReceiveBlockBonus);
        }
    }

    /// <summary>Shows what has been unlocked since.</summary>
    public void RestoreMenuItem()
    {
        m_MenuItemDisplay.Open();
        m_MenuItemTweener.Restore();
    }

    /// <inheritdoc cref="RestoreMenuItem"/>
    public void RestoreMainMenu() => m_MainMenu.ShowIfActive();

    public void DeactiveMainMenuButton() => m_MainMenu.Deactivate();

    public void CloseBackup() => m_MenuItemTweener.CloseBackup();

    public void OpenBackup()
    {
        m_MenuItemTweener.OpenBackup();
        m_MainMenu.Show(!m_RemoteMode, false);
    }

    /// <summary>Shows the rank boss who is out, if one is.</summary>
    public void OpenBossMonsterInformation()
    {
        if (m_BossMonsterInformation.GetMonsterId(out int monsterId))
        {
            m_RankBoss.InitializeObject(monsterId);
            m_MenuItemTweener.Open(Flag.RankBoss);
        }
    }

    /// <param name="monsterName">Whom the player has chosen.</param>
    /// <param name="lvDifferenceIndex">How hard it is for him, from 0 to 3.</param>
    /// <param name="dataCategory">Picks the panel.</param>
    /// <param name="battleEnabled">Without it the menu only says that it can't be fought.</param>
    /// <param name="onFinish">Runs when the menu closes; at once when it was open already and only shows somebody else now.</param>
    public void OpenBattleMenu(string monsterName, int lvDifferenceIndex, MonsterDataCategory dataCategory, bool battleEnabled, Action? onFinish)
    {
        if (battleEnabled)
        {
            m_BattleMenu.Setup(monsterName, lvDifferenceIndex, dataCategory);
        }
        else
        {
            m_BattleMenu.Setup(monsterName);
        }

        if (m_BattleMenu.isOpen)
        {
            onFinish.Call();
            return;
        }

        m_BattleMenu.onClose = onFinish;
        BackKey.instance?.Push(GameObject, _ => CloseBattleMenuIfActive(false, false));
        CameraController.instance?.SetEnabled(true, false);
        m_BattleMenu.Open();
        StartRoutine(HoldBackKeyWhileBattleMenuOpens());
        m_MenuItemTweener.Change(Flag.FieldMenuSet, Flag.BattleMenuSet);
        CloseFieldMenu();
    }

    public void CloseBattleMenuIfActive(bool gotoBattle, bool backKey)
    {
        if (!m_BattleMenu.isActive || m_BattleMenu.isPlay)
        {
            return;
        }

        if (backKey)
        {
            BackKey.instance?.Remove(GameObject);
        }

        CameraController.instance?.SetEnabled(true, true);
        m_BattleMenu.Close();
        onClosedBattleMenu.Call(gotoBattle);
        m_MenuItemTweener.Change(Flag.BattleMenuSet, Flag.FieldMenuSet);
        OpenFieldMenu();
    }

    /// <summary>Presents a button that the player has unlocked.</summary>
    /// <returns>Whether that function has a button of its own.</returns>
    public bool ShowGameFunctionOpen(GameFunction.Type type, Action? onFinish)
    {
        if (m_FunctionOpen.GetSettings(type) is not { } settings)
        {
            return false;
        }

        m_FunctionOpen.Set(settings);
        m_OnFinishFunctionOpen = onFinish;
        CloseMainMenu();
        return true;
    }

    /// <summary>The animation has ended.</summary>
    public void OnFinishFunctionOpen()
    {
        Action? onFinish = m_OnFinishFunctionOpen;
        m_OnFinishFunctionOpen = null;
        m_FunctionOpen.Finish();
        onFinish.Call();
    }

    /// <summary>A press would use up the menu's entry, although it can't close yet.</summary>
    private IEnumerator HoldBackKeyWhileBattleMenuOpens()
    {
        using IDisposable backKey = BackKey.Hold();
        yield return Wait.While(() => m_BattleMenu.isPlay);
    }

    private void OnOpenedBattleMenu(bool available)
    {
        if (!available)
        {
            StartRoutine(this.CallAfterWaitForSeconds(DelayOfInfo, SoundSetting.PlaySound, SoundSetting.Type.Info));
        }
    }

    /// <summary>What stands around the map beside compass and zoom, as far as there is reason for it.</summary>
    private void OpenFieldMenu()
    {
        m_MenuItemTweener.Open(Flag.Gyro);
        if (m_Model!.checkPermissionAugmentedRealityMode)
        {
            m_MenuItemTweener.Open(Flag.AugmentedRealityMode);
        }

        m_MenuItemTweener.Change(Flag.FreeCamera, m_FreeCamera ? Flag.FreeCamera : Flag.None);
        if (m_ReceiveBlockBonus)
        {
            m_MenuItemTweener.Open(Flag.ReceiveBlockBonus);
        }

        OpenBossMonsterInformation();
    }

    private void CloseFieldMenu() => m_MenuItemTweener.Close(Flag.AugmentedRealityMode | Flag.FreeCamera | Flag.Gyro | Flag.RankBoss | Flag.ReceiveBlockBonus);

    /// <summary>The animation in which a new button flies to its place.</summary>
    public sealed class FunctionOpen
    {
        [Authored] private Animator m_Animator = null!;
        [Authored] private Image m_ImageParent = null!;
        [Authored] private Image m_ImageChild = null!;
        [Authored] private Settings m_AugmentedRealityModeSettings = null!;
        [Authored] private Settings m_ItemDripSettings = null!;
        [Authored] private Settings m_MainMenuSettings = null!;
        [Authored] private Settings m_MonsterDripSettings = null!;
        [Authored] private Settings m_RemoteModeSettings = null!;

        internal void Initialize() => m_Animator.GameObject.SetActive(false);

        internal Settings? GetSettings(GameFunction.Type type) => type switch
        {
            GameFunction.Type.AugmentedRealityMode => m_AugmentedRealityModeSettings,
            GameFunction.Type.ItemDrip => m_ItemDripSettings,
            GameFunction.Type.MainMenu => m_MainMenuSettings,
            GameFunction.Type.MonsterDrip => m_MonsterDripSettings,
            GameFunction.Type.RemoteMode => m_RemoteModeSettings,
            _ => null,
        };

        internal void Set(Settings settings)
        {
            Copy(settings.parent, m_ImageParent);
            Copy(settings.child, m_ImageChild);
            m_Animator.GameObject.SetActive(true);
            m_Animator.SetNumber("Index", settings.index);
            SoundManager.instance?.Play("SE_SYSTEM_RELEASE");
        }

        internal void Finish() => m_Animator.GameObject.SetActive(false);

        private static void Copy(Image from, Image to)
        {
            (to.Sprite, to.Kind, to.Color) = (from.Sprite, from.Kind, from.Color);
            to.RectTransform.AnchorMin = to.RectTransform.AnchorMax = new Vector2(0.5f);
            to.RectTransform.SizeDelta = from.RectTransform.Rect.Size;
        }

        /// <summary>The button that the animation shows, and how it moves.</summary>
        public sealed class Settings
        {
            [Authored] public Image parent = null!;
            [Authored] public Image child = null!;
            [Authored] public int index;
        }
    }
}
