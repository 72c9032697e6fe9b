/*
 * Runs the whole appearance of a rank boss as one routine. Show loads the template and hands the
 * place and the callback to Setup; OnStart then starts Play, or ends at once if no boss is known.
 * Play waits for the camera, the effects, the picture, the message box and the monster in turn,
 * each with limited patience, and leaves the boss's own act to Perform. Every ending goes through
 * OnDestroy, which runs the callback and restores the map.
 */
using System;
using System.Collections;
using System.Numerics;
using App.Field.Effects;
using App.Field.Objects;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Field.Timeline;

/// <summary>Lets a rank boss appear: a ball of energy rises where the player has tapped, leads over the country to the boss's place, and there he is.</summary>
public sealed partial class RankBossAppearance : Component
{
    /// <summary>From so many steps of the zoom before the nearest one a rank boss is looked at.</summary>
    public const int StepsFromNearest = 3;

    private const string Template = "Prefabs/RankBossAppearance/RankBossAppearance";

    /// <summary>Whatever is not there after so many seconds is done without.</summary>
    private const float Patience = 10;

    /// <summary>The camera slows down towards its place: the last tenth of the way looks as if nothing went on.</summary>
    private const float RestOfWay = 0.1f;

    /// <summary>Stands where the boss does.</summary>
    [Authored] private Transform m_TargetTransform = null!;
    [Authored] private Transform m_ViewpointTransform = null!;

    /// <summary>Lies behind him.</summary>
    [Authored] private RawImage m_RawImage = null!;

    /// <summary>How long he shows himself, in seconds.</summary>
    [Authored] private float m_TotalTime = 8;

    /// <summary>
    /// Null until Perform takes the boss; from then on OnUpdate keeps the target at his position.
    /// </summary>
    private MonsterObjectController? m_Controller;
    private EnergyBall? m_EnergyBall;
    private RankBossAppearanceMessageBox? m_MessageBox;
    private Action? m_OnFinish;
    /// <summary>
    /// A position in the world, so it has to move along when the map's origin is shifted.
    /// </summary>
    private Vector3 m_EmissionPosition;

    /// <param name="position">Where the player has set him free.</param>
    /// <param name="onFinish">Runs at the end, also when nothing can be shown.</param>
    public static void Show(Vector3 position, Action? onFinish) => Resource.Load<GameObject>(Template, true, template =>
    {
        if (Utilities.Instantiate<RankBossAppearance>(template) is { } appearance)
        {
            appearance.Setup(position, onFinish);
        }
        else
        {
            // No component exists whose end could run the callback, so it is run here.
            onFinish.Call();
        }
    });

    public void Setup(Vector3 position, Action? onFinish) => (m_EmissionPosition, m_OnFinish) = (position, onFinish);

    protected override void OnStart()
    {
        // Added before anything can fail, as OnDestroy removes it in every case.
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        if (RankBossMonsterEncounter.instance?.rankBossMonsterSortWork is { } boss && GameWork.instance?.GetMonsterWork(boss.monsterUniqId) is { } work
            && CameraController.instance is { } camera)
        {
            StartRoutine(Play(boss, work, camera));
        }
        else
        {
            Log.Warning("A rank boss is to appear, but none is known.");
            // Leads to OnDestroy, so the caller's callback still runs.
            GameObject.Destroy();
        }
    }

    protected override void OnUpdate()
    {
        if (!m_Controller.IsNull())
        {
            m_TargetTransform.Position = m_Controller.position;
        }

        m_EnergyBall?.Update();
    }

    protected override void OnDestroy()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        // The callback runs while the stage still stands; the map is restored only after it.
        Guard.Call(() => m_OnFinish.Call(), this);
        m_OnFinish = null;
        LeaveStage();
        Utilities.Destroy(m_MessageBox);
        // Needed when the end comes before Perform has removed the ball.
        m_EnergyBall?.Destructor();
        ReleaseBoss();
    }

    private static IEnumerator Wait(float seconds)
    {
        // Counts by the time of the frames. With 0 or less it ends without waiting for a single
        // one.
        for (float left = seconds; left > 0; left -= Time.Delta)
        {
            yield return null;
        }
    }

    private static IEnumerator WaitUntil(Func<bool> condition)
    {
        // Ends when the condition holds or the patience runs out, without telling which. What
        // follows must therefore work without the thing waited for.
        for (float left = Patience; left > 0 && !condition(); left -= Time.Delta)
        {
            yield return null;
        }
    }

    /// <summary>
    /// The second coordinate on the map is Z in the world: (3, 7) becomes (3, 0, 7), on the ground.
    /// </summary>
    private static Vector3 FindPlace(RankBossMonsterSortWork boss) => new(boss.positionXZ.X, 0, boss.positionXZ.Y);

    private IEnumerator Play(RankBossMonsterSortWork boss, MonsterWork work, CameraController camera)
    {
        SoundManager.instance.Play("BGM_ADVENT_RANK_BOSS", false);
        Environments.Environment.instance?.bgmChange = false;
        PrepareStage(boss, work.data);
        bool isLoaded = false;
        // Loaded ahead, because creating the ball only shows an effect that is already there.
        EffectManager.LoadEffect([.. EnergyBall.effectNameList, .. MonsterObjectManager.effectNameList], () => isLoaded = true);
        RankBossAppearanceMessageBox.Create(OnCreateMessageBox);

        camera.PlayShake();
        camera.stagedMode = true;
        // Counted back from the nearest step: with 20 as the highest index, it is 17.
        camera.SetZoomLevelIndex(camera.maxZoomLevelIndex - StepsFromNearest);
        yield return WaitUntil(() => camera.isViewpointStopped);
        camera.SetRootAmount(m_EmissionPosition, true);
        yield return Wait(1);
        yield return WaitUntil(() => isLoaded);
        camera.StopShake();
        // In this mode the ball takes the camera's pivot as its place, so it seems to lead while
        // the camera moves.
        m_EnergyBall = new EnergyBall(m_EmissionPosition) { mode = EnergyBall.Mode.TargetMainCamera };
        yield return Wait(3);

        // Out first, then over to the boss's place, then in again, so that the change of place
        // happens while the country is seen from far off.
        yield return Zoom(camera, camera.minZoomLevelIndex + 4);
        camera.SetRootAmount(FindPlace(boss), true);
        yield return Wait(1);
        yield return Zoom(camera, camera.maxZoomLevelIndex - StepsFromNearest);
        camera.stagedMode = false;
        yield return WaitUntil(() => m_IsPictureLoaded);

        // Without this the ball's next update could carry it back to the camera's pivot, away from
        // the boss's place.
        m_EnergyBall.mode = EnergyBall.Mode.None;
        m_EnergyBall.position = m_TargetTransform.Position = FindPlace(boss);
        EnterStage();
        yield return Wait(1);
        ShowBoss(boss);
        yield return WaitUntil(() => m_MessageBox is not null);
        // He is searched for only since ShowBoss, so he may need time to be ready. If he never is,
        // Perform goes on with whatever it finds.
        yield return WaitUntil(() => MonsterObjectManager.instance?.Get(boss.monsterUniqId) is { isReady: true });
        yield return Perform(boss, work);
        GameObject.Destroy();
    }

    private static IEnumerator Zoom(CameraController camera, int zoomLevelIndex)
    {
        camera.SetZoomLevelIndex(zoomLevelIndex);
        // Read after the new step is set, so it is the goal and not the present distance. Going
        // out from 20 to 100, the wait ends at 90, where 10 are left and a tenth of 100 is
        // allowed. Going in from 100 to 20, it ends at about 22.2.
        float ideal = camera.viewpointAmount.Z;
        yield return WaitUntil(() =>
            MathF.Abs(camera.viewPointParam_AmountZ - ideal) <= RestOfWay * MathF.Max(MathF.Abs(camera.viewPointParam_AmountZ), MathF.Abs(ideal)));
    }

    /// <summary>He does what he is known for, and stands still while his name is told.</summary>
    private IEnumerator Perform(RankBossMonsterSortWork boss, MonsterWork work)
    {
        TakeBoss(MonsterObjectManager.instance?.Get(boss.monsterUniqId));
        m_Controller?.PlayAction(work.data.rankActionId);
        // The ball has done its part once he begins to act.
        m_EnergyBall?.Destructor();
        m_EnergyBall = null;
        yield return Wait(work.data.rankSecond);
        // He is held in the pose reached by now until ReleaseBoss lets him go on.
        m_Controller?.PauseAction(true);
        m_Controller?.SetPause(true);
        m_MessageBox?.SetText(boss.textId, work.name);
        // Fills up the total time: with 8 seconds in all and 3 of action, 5 remain. An action
        // longer than the total leaves 0, so it isn't cut short.
        yield return Wait(MathF.Max(m_TotalTime - work.data.rankSecond, 0));
    }

    private void OnCreateMessageBox(RankBossAppearanceMessageBox box)
    {
        // A box that arrives after the end would be missed by OnDestroy and stay on the screen, so
        // it is destroyed here.
        if (IsDestroyed)
        {
            box.Destroy();
        }
        else
        {
            m_MessageBox = box;
        }
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        // Moved even before the ball exists, since the ball will start from it.
        m_EmissionPosition += worldShift;
        m_EnergyBall?.position += worldShift;
    }
}
