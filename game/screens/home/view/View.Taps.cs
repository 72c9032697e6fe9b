/*
 * Turns taps on the home screen into callbacks for the controller or into actions of the view's
 * own menus. The handlers hand their work to Answer, which runs it only if isInputLocked is false
 * at that moment; a tap during the lock is dropped, not kept for later. Plain changes of screen go
 * through GoTo, which reports a sequence name to onClickButton.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.Home;

// Everything that can be tapped. While the input is locked nothing answers.
public sealed partial class View
{
    public void OnClickEquipmentCustomization() => GoTo("EquipmentCustomization");

    public void OnClickItemBox() => GoTo("ItemBox");

    /// <summary>A long press on the main menu's button is the short way to the bag.</summary>
    public void OnBeginLongTapMainMenu(GameObject go) => GoTo("ItemBox");

    public void OnClickItemDrip() => GoTo("ItemDrip");

    public void OnClickMagicCustomization() => GoTo("MagicCustomization");

    public void OnClickMonsterDictionary() => GoTo("MonsterDictionary");

    public void OnClickMonsterDrip() => GoTo("MonsterDrip");

    public void OnClickReceiveBlockBonus() => GoTo("ReceiveBlockBonus");

    public void OnClickOption() => GoTo("OptionSetting");

    public void OnClickPlayerStatus() => GoTo("PlayerStatus");

    public void OnClickPocketRegistration() => GoTo("PocketRegistration");

    public void OnClickPlaceShopList() => GoTo("MenuShop");

    public void OnClickPresentBox() => GoTo("PresentBox");

    public void OnClickPurchaseShop() => GoTo("PurchaseShop");

    public void OnClickQuest() => GoTo("Quest");

    public void OnClickTreasureBox() => GoTo("TreasureBox");

    public void OnClickBattle() => Answer(() =>
    {
        // The menu is told to close before the controller hears of the battle.
        CloseBattleMenuIfActive(true, false);
        onClickButton.Call("Battle", true, false);
    });

    public void OnClickBattleMenuClose() => Answer(() => CloseBattleMenuIfActive(false, true));

    public void OnClickAugmentedRealityMode() => Answer(onClickAugmentedRealityMode);

    /// <summary>
    /// Named after the state that the menu is in when tapped, not after the result: a closed menu
    /// opens, an opened one closes.
    /// </summary>
    public void OnClickMenuClosed() => Answer(() => OpenMainMenu());

    public void OnClickMenuOpened() => Answer(() => CloseMainMenu());

    public void OnClickDrip() => Answer(() => m_SubMenu.OnValueSwitched(SubMenu.Mode.Drip));

    public void OnClickPlayer() => Answer(() => m_SubMenu.OnValueSwitched(SubMenu.Mode.Player));

    public void OnClickTopMenu() => Answer(m_TopMenu.Switch);

    public void OnClickHelp() => Answer(() =>
    {
        // m_Playing is part of isInputLocked, so the help window locks the taps beneath it. Only
        // its closing callback lifts this again; without that the screen would stay deaf.
        m_Playing = true;
        HelpWindow.Show(HelpWindow.HelpType.MainMenu, null, () => m_Playing = false);
    });

    public void OnClickRemoteModeBegin() => Answer(onClickRemoteModeBegin);

    public void OnClickRemoteModeEnd() => Answer(onClickRemoteModeEnd);

    public void OnClickRemoteVmp() => Answer(onClickRemoteVmp);

    public void OnClickRemoteWalkStone() => Answer(() =>
    {
        // Inside the action, so that a tap during the lock makes no sound either.
        SoundSetting.PlaySound(SoundSetting.Type.Cancel);
        onClickRemoteWalkStone.Call();
    });

    public void OnClickCameraReset() => Answer(onClickCameraReset);

    public void OnClickCompass() => Answer(onClickCompass);

    /// <summary>
    /// As with the menu, the name gives the present state: a tap on "off" switches the gyro on.
    /// </summary>
    public void OnClickGyroOff() => SwitchGyro(true);

    public void OnClickGyroOn() => SwitchGyro(false);

    public void OnClickZoomLevelUp() => Answer(() => onClickZoomLevel.Call(true));

    public void OnClickZoomLevelDown() => Answer(() => onClickZoomLevel.Call(false));

    public void OnClickRankBoss() => Answer(() =>
    {
        // The id counts only if the call returns true; otherwise the tap has no effect.
        if (m_BossMonsterInformation.GetMonsterUniqId(out string uniqId))
        {
            onClickQuestListItemBoss.Call(uniqId);
        }
    });

    /// <summary>
    /// Sends true for both flags. Battle needs false for the second and therefore calls
    /// onClickButton itself.
    /// </summary>
    private void GoTo(string sequenceName) => Answer(() => onClickButton.Call(sequenceName, true, true));

    private void SwitchGyro(bool isOn) => Answer(() =>
    {
        // The switch already shows the new state when the controller is told of it.
        SetGyro(isOn);
        onClickGyro.Call(isOn);
    });

    /// <summary>
    /// Callers wrap their work in a lambda so that none of it runs before this check.
    /// </summary>
    private void Answer(Action? tap)
    {
        if (!isInputLocked)
        {
            tap.Call();
        }
    }
}
