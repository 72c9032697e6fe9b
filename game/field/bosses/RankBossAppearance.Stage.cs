/*
 * Sets up and clears away the scene in which the rank boss shows himself. Play calls PrepareStage
 * early, so that the picture can load while the camera travels, and later EnterStage and ShowBoss;
 * Perform then calls TakeBoss. LeaveStage and ReleaseBoss run from OnDestroy at whatever point the
 * appearance ends, so they have to cope with steps that never ran. The backups and m_IsOnStage
 * carry what they need from one end to the other.
 */
using System.Globalization;
using System.Numerics;
using App.Data;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using Engine;

namespace App.Field.Timeline;

// The stage: a picture behind, a camera in front, nobody but the boss, and no weather. All of it is given back as it was, whenever it ends.
public sealed partial class RankBossAppearance
{
    private TextureLoader.TextureHandle? m_TextureHandle;
    private System.Action<MainCamera>? m_Backup;
    private MonsterSearch.Filter m_MonsterSearchFilter = MonsterSearch.Filter.All;
    private Quaternion m_BackupRotation = Quaternion.Identity;
    private float m_FieldOfView;
    /// <summary>
    /// Says that loading is over, not that there is a picture. Play waits for it.
    /// </summary>
    private bool m_IsPictureLoaded;
    private bool m_IsOnStage;

    /// <summary>The picture covers all that is around it, in its own shape.</summary>
    internal static Vector2 Fit(Vector2 size, Vector2 parent)
    {
        // Gives what must be added to the parent's size, as the anchors stretch the picture over
        // it. A picture of 200x100 in a parent of 100x100 gives (100, 0), in one of 300x100 it
        // gives (0, 50), making 300x150. Both sides of the size must be above 0.
        float aspect = size.X / size.Y;
        return parent.X > aspect * parent.Y ? new Vector2(0, (parent.X / aspect) - parent.Y) : new Vector2((aspect * parent.Y) - parent.X, 0);
    }

    private void PrepareStage(RankBossMonsterSortWork boss, MonsterData data)
    {
        m_RawImage.Enabled = false;
        m_FieldOfView = data.rankFieldOfView;
        m_TargetTransform.LocalRotation = Rotations.Euler(0, 180, 0);
        m_ViewpointTransform.LocalPosition = new Vector3(0, data.rankHeight, -data.rankDistanceCvE);
        m_ViewpointTransform.LocalRotation = Rotations.Euler(data.rankDegree, 0, 0);
        m_TextureHandle = TextureLoader.instance?.Load(
            boss.imageId.ToString(CultureInfo.InvariantCulture), TextureLoader.TextureKind.IconPrefectures, false);
        if (m_TextureHandle is null)
        {
            // With nothing to load no callback will come, and Play would wait for its full
            // patience.
            m_IsPictureLoaded = true;
            return;
        }

        m_TextureHandle.onLoaded += (texture, _) =>
        {
            m_IsPictureLoaded = true;
            // The callback may come after the end, when the image must not be touched. The size is
            // checked because Fit divides by it.
            if (texture is not null && !IsDestroyed && boss.size is { X: > 0, Y: > 0 })
            {
                RectTransform rect = m_RawImage.RectTransform;
                m_RawImage.Texture = texture;
                (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero);
                rect.SizeDelta = Fit(boss.size, rect.Parent is RectTransform parent ? parent.Rect.Size : Canvas.ReferenceSize);
            }
        };
    }

    private void EnterStage()
    {
        m_IsOnStage = true;
        // Stays hidden if no picture has arrived, rather than showing an empty image.
        m_RawImage.Enabled = m_RawImage.Texture is not null;
        SetLabelsVisible(false);
        // Has to be read before the next line replaces it, or LeaveStage would hand back the
        // stage's own listener.
        m_Backup = MainCamera.GetListenerOfLateUpdate();
        MainCamera.SetListenerOfLateUpdate(OnLateUpdateCamera);
        MainCamera.instance?.SetMode(MainCamera.Mode.RankBossAppearance, true);
        Environments.Environment.instance?.DeactivateEffect();
    }

    private void ShowBoss(RankBossMonsterSortWork boss)
    {
        boss.appearance = false;
        if (MonsterSearch.instance is { } search)
        {
            // The old filter is kept before it is replaced, and the check comes last so that it
            // works with the new one.
            m_MonsterSearchFilter = search.filter;
            search.filter = MonsterSearch.Filter.RankBoss;
            search.CheckForcibly();
        }
    }

    private void TakeBoss(MonsterObjectController? monster)
    {
        m_Controller = monster;
        if (monster is not null)
        {
            monster.Enabled = false;

            // The map's camera looks at him from the other side than the stage's, and shall see his face too.
            if (CameraController.instance is { } camera)
            {
                monster.CalculateIdealRotation(camera.viewpoint.Position);
            }

            // Keeps the rotation he shall have on the map afterwards, not the one he had. On the
            // stage he stands unturned.
            m_BackupRotation = monster.idealRotation;
            monster.Transform.Rotation = Quaternion.Identity;
        }
    }

    private void ReleaseBoss()
    {
        // Does nothing if he was never taken or is gone by now. Otherwise it also lifts the pauses
        // that Perform has set.
        if (!m_Controller.IsNull())
        {
            m_Controller.Transform.Rotation = m_BackupRotation;
            m_Controller.SetPause(false);
            m_Controller.PauseAction(false);
            m_Controller.Enabled = true;
        }
    }

    private void LeaveStage()
    {
        // The image lets go of the texture before its handle is unloaded.
        m_RawImage.Texture = null;
        TextureLoader.Unload(ref m_TextureHandle);
        MonsterSearch.instance?.filter = m_MonsterSearchFilter;
        if (CameraController.instance is { } camera)
        {
            camera.stagedMode = false;
            camera.StopShake();
        }

        // If the stage was never entered, m_Backup is still null, and setting it would remove a
        // listener that belongs to others.
        if (m_IsOnStage)
        {
            Environments.Environment.instance?.ActivateEffect();
            MainCamera.instance?.SetMode(MainCamera.Mode.RankBossAppearance, false);
            MainCamera.SetListenerOfLateUpdate(m_Backup);
            SetLabelsVisible(true);
        }
    }

    private static void SetLabelsVisible(bool value)
    {
        PoiIconManager.instance?.SetVisible(value);
        PoiNameManager.instance?.SetVisible(value);
    }

    /// <summary>
    /// Runs at each late update of the camera while on stage, so the view follows the viewpoint as
    /// it moves.
    /// </summary>
    private void OnLateUpdateCamera(MainCamera camera) => camera.ShowFrom(m_ViewpointTransform, m_FieldOfView);
}
