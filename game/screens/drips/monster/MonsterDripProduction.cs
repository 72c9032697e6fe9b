/*
 * Plays the part of a drip's presentation in which a monster may join the player. ShowMore runs as
 * a coroutine: it starts the timeline, has LoadModel fetch the model and waits until the load
 * callback has filled m_FriendMonster, then reveals model, effect and window in turn. Place puts
 * both model and effect on the stage. SkipToResult reaches into the running coroutine through
 * m_IsSkipped, which the last wait reads. ResetAll clears what a run has placed, so that the next
 * one starts empty.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using App.Data;
using App.Sequence.Drips;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI.Animation;
using Fwk.Resource;

namespace App.Sequence.MonsterDrip;

/// <summary>After the product the machine makes room, and the monster may come out of its smoke: from now on it is a friend.</summary>
public sealed class MonsterDripProduction : DripProduction
{
    private const string BodyModelDirectory = "Prefabs/Objects/Monsters/";
    private const string StandInModel = "Prefabs/Objects/StandIn";
    private const float Delay = 0.5f;

    [Authored] private FriendMonsterSettings m_FriendMonsterSetting = null!;
    [Authored] private DripFriendMonsterWindow m_DripFriendMonsterWindowPrefab = null!;

    /// <summary>Draws the monster's white edge.</summary>
    [Authored] private Material m_Rim = null!;

    private GameObject? m_FriendMonster;
    private GameObject? m_FriendMonsterEffect;
    private DripFriendMonsterWindow? m_DripFriendMonsterWindow;
    /// <summary>
    /// Written by SkipToResult at any moment, but read in the last wait of ShowMore alone.
    /// </summary>
    private bool m_IsSkipped;

    /// <summary>Also ends the look at a friend.</summary>
    public override void SkipToResult()
    {
        base.SkipToResult();
        m_IsSkipped = true;
    }

    protected override IEnumerator ShowMore(DripResultWork result)
    {
        timeline.PlayFriendMonster();
        // Without a monster the timeline has still been started, but nothing is loaded and no wait
        // follows.
        if (result.monsterData is not { } monster)
        {
            yield break;
        }

        LoadModel(monster);
        yield return Wait.Seconds(Delay);
        // The load answers through a callback, so a slow one holds the coroutine here; going on
        // earlier would use a model that is still null.
        yield return Wait.Until(() => m_FriendMonster is not null);
        m_FriendMonster!.SetActive(true);
        m_FriendMonsterSetting.rootMonster.GameObject.GetComponent<TweenAnimation>()!.Begin(false);
        SoundManager.instance.Play("SE_DRIP_FRIEND_MONS");
        m_FriendMonsterEffect = Place(m_FriendMonsterSetting.effectPrefab, m_FriendMonsterSetting.rootEffect);
        yield return Wait.Seconds(Delay);

        m_DripFriendMonsterWindow = GameObject.Instantiate(m_DripFriendMonsterWindowPrefab, UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform);
        m_DripFriendMonsterWindow.Setup(monster);
        // A skip made before the window came up is forgotten here, otherwise it would close the
        // wait below at once.
        m_IsSkipped = false;
        // With the window up at 12.0 and a showingTime of 3, the wait ends at 15.0 or at a skip,
        // whichever comes first.
        double end = Time.Elapsed + m_FriendMonsterSetting.showingTime;
        yield return Wait.Until(() => m_IsSkipped || Time.Elapsed >= end);
    }

    protected override void ResetAll()
    {
        base.ResetAll();
        Utilities.SafeDestroy(ref m_FriendMonster);
        Utilities.SafeDestroy(ref m_FriendMonsterEffect);
        m_DripFriendMonsterWindow?.GameObject.Destroy();
        // Forgotten after its destruction, so that OnDestroy doesn't destroy it a second time.
        m_DripFriendMonsterWindow = null;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The window hangs below the main UI root and not below the stage's roots, so it is taken
        // away by hand.
        m_DripFriendMonsterWindow?.GameObject.Destroy();
    }

    /// <summary>A model that is missing must not keep the player waiting.</summary>
    private void LoadModel(MonsterData monster)
    {
        // The invariant culture keeps the path the same in all device languages: a prefabId of
        // 1200 gives "Prefabs/Objects/Monsters/1200".
        string path = BodyModelDirectory + monster.prefabId.ToString(CultureInfo.InvariantCulture);
        Resource.Load<GameObject>(path, prefab =>
        {
            if (prefab is not null)
            {
                Take(prefab);
            }
            else
            {
                Log.Warning($"There is no model '{path}'.");
                Resource.Load<GameObject>(StandInModel, standIn => Take(standIn!));
            }
        });

        void Take(GameObject prefab)
        {
            // The answer may come after this object is gone; then nothing is placed.
            if (!IsDestroyed)
            {
                m_FriendMonster = Place(prefab, m_FriendMonsterSetting.rootMonster);
                m_FriendMonster.Transform.LocalScale = new Vector3(monster.scaleDrip);
                m_FriendMonster.AddComponent<Underlay>().Material = m_Rim;
                // Hidden until ShowMore switches it on, so that a quick load doesn't show the
                // model ahead of its animation and sound.
                m_FriendMonster.SetActive(false);
            }
        }
    }

    /// <summary>Where the stage's camera sees it.</summary>
    private GameObject Place(GameObject prefab, Transform root)
    {
        GameObject placed = GameObject.Instantiate(prefab, root);
        placed.SetLayer(GameObject.Layer, withChildren: true);
        return placed;
    }
}
