/*
 * Quiets the map while a fight uses it, and wakes it again afterwards. OnCreate calls OccupyField
 * before it instantiates the stage, and OnDestroy calls ReleaseField after the stage is destroyed.
 * The switches are undone in reverse order, so a new switch needs its counterpart at the mirrored
 * place; the two Clear calls have none.
 */
using App.Effect;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Battle;

// The field as a stage: all that happens there by itself rests.
public sealed partial class Controller
{
    private ZoomLevelObserver.VisualLevel m_VisualLevel;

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
        // Must be read before the next line overwrites it, since ReleaseField restores exactly
        // this value.
        m_VisualLevel = ZoomLevelObserver.instance.visualLevel;
        ZoomLevelObserver.instance.SetVisualLevel(ZoomLevelObserver.VisualLevel.BlocksObject3d);
    }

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
