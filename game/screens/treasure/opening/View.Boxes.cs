/*
 * Plays the opening of one chest as a chain of routines. OpenTreasureBox either leaves a chest
 * with the guest's item to its own routine, or loads and opens the box and then brings out the
 * things one after another; onFinish comes at the end of both ways. Each step waits for the one
 * before, and WaitFor makes waits of callbacks. The box on the stage, the list of icons and
 * m_IsHurried are shared with the rest of the view.
 */
using System;
using System.Collections;
using App.Sequence.TreasureBox;
using App.Sound;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Resource;

namespace App.Sequence.TreasureBoxOpening;

// A chest falls onto the stage, bursts open, and its things fly out one by one.
public sealed partial class View
{
    private const string CriterionBoxSound = "SE_OBJECTIVE_CHEST";

    /// <summary>So many things fit side by side.</summary>
    private const int IconsInSight = 4;

    /// <summary>The player has tapped the screen, and wants to see the chest open.</summary>
    private bool m_IsHurried;

    /// <summary>
    /// Null for an unknown id, and the callers bear it: the sound's name is then empty and no
    /// effect is made.
    /// </summary>
    private TreasureBoxSetting? FindSetting(int assetId) => Array.Find(m_TreasureBoxSettings, setting => setting.id == assetId);

    private IEnumerator OpenTreasureBox(OpenResult result, Action onFinish)
    {
        if (m_Model.HasGorumItem(result))
        {
            yield return OpenGorumoTreasureBox(result);
        }
        else
        {
            // A gift box has one sound for all, so its setting isn't asked.
            PlayOpenSound(m_Model.isCriterionBox ? CriterionBoxSound : FindSetting(result.treasureBoxAssetId)?.soundId ?? "");
            yield return ShowTreasureBox(result.treasureBoxPrefabId, box => CreateEffect(result.treasureBoxAssetId, box));
            yield return ShowTreasureItems(result);
        }

        onFinish();
    }

    /// <summary>Until it is open, or soon after a tap.</summary>
    private IEnumerator ShowTreasureBox(int prefabId, Action<Transform> onBurst)
    {
        bool isLoaded = false;
        Resource.Load<GameObject>($"Prefabs/Objects/Boxes/{prefabId}", true, template =>
        {
            // Set even if there is no template or the view is gone, or the routine would wait
            // forever.
            isLoaded = true;
            if (!IsDestroyed && template is not null)
            {
                PlaceTreasureBox(template, onBurst);
            }
        });
        yield return Wait.Until(() => isLoaded);

        // Taken back only after loading, so that a tap made before the chest was there doesn't
        // skip its opening.
        m_IsHurried = false;
        for (float time = 0; time < m_DelayToShowItems && !m_IsHurried; time += Time.Delta)
        {
            yield return null;
        }

        // A chest that is already bursting is left alone, as it would start over. Without a chest
        // the tap only shortens the wait.
        if (m_IsHurried && m_TreasureBoxModel?.GetComponent<Animator>() is { StateName: not "Burst" } chest)
        {
            chest.Play("Burst");
            m_TreasureBoxView.GetComponent<Animator>()!.Play("Bright");
        }
    }

    private void PlaceTreasureBox(GameObject template, Action<Transform> onBurst)
    {
        GameObject box = m_TreasureBoxModel = GameObject.Instantiate(template, m_TreasureBoxView.modelRoot);
        box.AddComponent<Underlay>().Material = m_Rim;
        box.SetLayer(Layers.Find("UI3D"), withChildren: true);
        Animator chest = box.GetComponent<Animator>()!;
        // Added before the trigger is set, so that the burst can't be missed.
        chest.StateEntered.AddListener(state =>
        {
            if (state == "Burst")
            {
                onBurst(box.Transform);
            }
        });
        chest.SetTrigger("Open");
        // The stage has an animator of its own and gets the same trigger, to run along with the
        // chest.
        m_TreasureBoxView.GetComponent<Animator>()!.SetTrigger("Open");
    }

    private void CreateEffect(int assetId, Transform parent)
    {
        if (FindSetting(assetId)?.effectPrefab is { } effect)
        {
            // An instance keeps the layer of its prefab, so it is given the one of the box, to be
            // seen by the same camera.
            GameObject.Instantiate(effect, parent).SetLayer(parent.GameObject.Layer, withChildren: true);
        }
    }

    private IEnumerator ShowTreasureItems(OpenResult result)
    {
        // Walk stones come first, then keys, then the items in their order; a count of 0 gets no
        // icon.
        if (result.freeWalkStone > 0)
        {
            yield return ShowIcon(CommonItemIconKind.WalkStone, result.freeWalkStone);
        }

        if (result.treasureBoxKey > 0)
        {
            yield return ShowIcon(CommonItemIconKind.TreasureBoxKey, result.treasureBoxKey);
        }

        foreach (OpenResult.Item item in result.itemList)
        {
            // Without a work there is neither a picture nor a window to show, so even a new item
            // of an unknown kind gets just its icon.
            if (!item.isNew || m_Model.GetItemWork(item) is not { } work)
            {
                yield return ShowIcon(item);
                continue;
            }

            yield return WaitFor(onFinish => m_TreasureBoxView.ShowItem(work, onFinish));
            yield return ShowIcon(item);
            // The large picture stays behind the window and goes only when that is closed.
            yield return WaitFor(onClose => ShowNewItemDetailWindow(work, onClose));
            m_TreasureBoxView.HideItem();
        }
    }

    private IEnumerator ShowIcon(CommonItemIconKind kind, int value) =>
        ShowIcon(icon => icon.Setup(kind, value), () => onLongTapCommonItemIcon.Call(kind, value), false);

    /// <summary>
    /// isNew is given three times: for the mark, for the slowed tweens and for the longer wait
    /// below.
    /// </summary>
    private IEnumerator ShowIcon(OpenResult.Item item) =>
        ShowIcon(icon => icon.Setup(item.itemData, item.count, item.isNew, item.isNew), () => OnLongTapIcon(item), item.isNew);

    /// <param name="setup">Fills it.</param>
    /// <param name="onLongTap">Asks about it.</param>
    /// <param name="isSlow">It is looked at until it lies still.</param>
    private IEnumerator ShowIcon(Action<TreasureBoxResultIcon> setup, Action onLongTap, bool isSlow)
    {
        TreasureBoxResultIcon icon = Utilities.Instantiate<TreasureBoxResultIcon>(m_TemplateIcon, m_Content)!;
        // Listed before its picture has come, so the count below includes this icon.
        m_TreasureBoxIcons.Add(icon.GameObject);
        TouchReceiver touches = icon.GetComponent<TouchReceiver>()!;
        // The icon takes the touches that fall on it, so drags are handed on, or the list couldn't
        // be moved from there.
        touches.PassDragsTo(m_ScrollRect);
        touches.onBeginLongTap.AddListener(_ =>
        {
            // Asked when the tap comes, not when the icon is made.
            if (blockRaycasts)
            {
                onLongTap();
            }
        });
        setup(icon);
        yield return Wait.Until(() => icon.isReady);
        // Only now, since its tweens must be set up and its picture be there before it is seen.
        icon.GameObject.SetActive(true);
        SoundManager.instance.Play("SE_TREASURE_CHEST_RESULT");
        // One frame lets the new icon take its place in the row, so that the end scrolled to below
        // includes it.
        yield return null;
        // The fifth icon is the first that moves the list to its right end.
        if (m_TreasureBoxIcons.Count > IconsInSight)
        {
            // It flies to where one sees it.
            m_ScrollRect.HorizontalNormalizedPosition = 1;
        }

        // A new item holds up the next until its longest tween is over; the others follow at a
        // fixed interval, whatever their tweens take.
        yield return Wait.Seconds(isSlow ? icon.maxAnimationTime : m_ShowItemInterval);
    }

    private void OnLongTapIcon(OpenResult.Item item)
    {
        // While disguised, the item in the result isn't the one to tell of, so the controller
        // isn't asked.
        if (m_IsDisguised)
        {
            ShowNewGorumoItemDetailWindow(null);
        }
        else
        {
            onLongTapIcon.Call(item);
        }
    }

    private static IEnumerator WaitFor(Action<Action> begin)
    {
        // The flag is there before begin runs, so a callback that comes at once counts too. One
        // that never comes would hold the routine for good, so begin must see to it that it is
        // called.
        bool isFinished = false;
        begin(() => isFinished = true);
        yield return Wait.Until(() => isFinished);
    }
}
