using App.Data;

namespace App.Work;

/// <summary>Base of the effects that act once and leave nothing behind to undo.</summary>
public abstract class EfficacyMomentaryWork(int id, int nameTextId, EfficacyDefine define) : EfficacyWork(id, nameTextId, 0, define)
{
    public override void ExecuteOneShot(EfficacyTarget target, bool force)
    {
        if (BeginEfficacy(target, force))
        {
            EndEfficacy();
        }
    }
}
