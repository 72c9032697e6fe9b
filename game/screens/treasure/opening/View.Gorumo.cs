using System;
using System.Collections;
using System.Linq;
using App.Sequence.TreasureBox;
using App.Sequence.TreasureBoxOpening.Gorumo;
using Engine;
using Fwk.Core;
using ItemDetail = App.Sequence.TreasureBoxOpening.Gorumo.ItemDetail;

namespace App.Sequence.TreasureBoxOpening;

// A guest has been at the chest: all that is in it looks like his leaf coins, until he comes and plays his trick.
public sealed partial class View
{
    /// <summary>Seconds in which his smoke clears away.</summary>
    private const float TimeOfSmoke = 1.5f;

    /// <summary>Around a coin's large picture.</summary>
    [Authored] private GameObject m_GlowEffectPrefab = null!;

    private GorumoProduction? m_GorumoProduction;
    private GameObject? m_Glow;

    /// <summary>What is in the chest still looks like coins.</summary>
    private bool m_IsDisguised;

    private IEnumerator OpenGorumoTreasureBox(OpenResult result)
    {
        GorumoProduction.Load(made =>
        {
            m_GorumoProduction = made;
            if (IsDestroyed)
            {
                made.GameObject.Destroy();
            }
        });
        yield return Wait.Until(() => !m_GorumoProduction.IsNull());
        m_IsDisguised = true;
        PlayOpenSound("SE_CLB_GORMA_1");
        yield return ShowTreasureBox(result.treasureBoxPrefabId, box =>
        {
            CreateEffect(result.treasureBoxAssetId, box);
            m_Glow = GameObject.Instantiate(m_GlowEffectPrefab, m_TreasureBoxView.itemSpriteRoot);
        });

        foreach (OpenResult.Item item in result.itemList)
        {
            yield return WaitFor(onFinish => m_TreasureBoxView.ShowItem(ItemDetail.LargePicture, onFinish));
            yield return ShowIcon(icon => icon.Setup(ItemDetail.LeafCoin, item.isNew), () => OnLongTapIcon(item), item.isNew);
            if (item.isNew)
            {
                yield return WaitFor(ShowNewGorumoItemDetailWindow);
            }
        }
    }

    /// <summary>He comes, and the coins turn into what they are.</summary>
    private IEnumerator StartGorumoEffect(OpenResult result, Action onFinish)
    {
        blockRaycasts = false;
        PlayOpenSound("SE_CLB_GORMA_2");
        bool isGone = false;
        bool isChanged = false;
        m_GorumoProduction!.StartGorumoEffect(
            m_TreasureBoxView.HideItem,
            () =>
            {
                PlayOpenSound("SE_CLB_GORMA_3");
                StartRoutine(ChangeItems(result, () => isChanged = true));
                if (m_TreasureBoxModel is not null)
                {
                    CreateEffect(0, m_TreasureBoxModel.Transform);
                }
            },
            () => isGone = true);
        yield return Wait.Until(() => isGone && isChanged);
        blockRaycasts = true;
        onFinish();
    }

    /// <summary>All at once, behind the smoke. Then the new ones are looked at.</summary>
    private IEnumerator ChangeItems(OpenResult result, Action onFinish)
    {
        m_IsDisguised = false;
        Utilities.SafeDestroy(ref m_Glow);
        for (int i = 0; i < result.itemList.Count; i++)
        {
            m_TreasureBoxIcons[i].GetComponent<TreasureBoxResultIcon>()!.ChangeGorumoItem(result.itemList[i]);
        }

        OpenResult.Item[] found = [.. result.itemList.Where(static item => item.isNew)];
        m_TreasureBoxView.ShowItem(m_Model.GetItemWork(found.FirstOrDefault() ?? result.itemList[0])?.detailedTextureName ?? "", null);
        yield return Wait.Seconds(TimeOfSmoke);
        foreach (OpenResult.Item item in found)
        {
            if (m_Model.GetItemWork(item) is { } work)
            {
                if (item != found[0])
                {
                    yield return WaitFor(onShown => m_TreasureBoxView.ShowItem(work, onShown));
                }

                yield return WaitFor(onClose => ShowNewItemDetailWindow(work, onClose));

                // The way out waits for all of them.
                blockRaycasts = false;
            }
        }

        onFinish();
    }

    private void ShowNewGorumoItemDetailWindow(Action? onClose) => ShowWindow(ItemDetail.Show, onClose);
}
