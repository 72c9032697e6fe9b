/*
 * Walks the caller's list and runs the efficacies whose updateTrigger fits the moment. One-shot
 * ones are done after a single run, turn ones when their ExecuteTurn returns true, while attack
 * ones stay in the list for the next attack. Finished ones are noted in a shared static list and
 * taken out by RemoveFinished after the walk.
 */
using System.Collections.Generic;

namespace App.Work;

/// <summary>Runs the efficacies of a list whose moment it is, and drops those that are done.</summary>
public static class EfficacyExecutor
{
    /// <summary>
    /// Needed because removing from a List inside its own foreach makes the enumeration throw;
    /// RemoveFinished empties it for the next pass.
    /// </summary>
    private static readonly List<EfficacyWork> s_RemoveList = new(32);

    public static void ExecuteOneShot(List<EfficacyWork> workList, EfficacyTarget target, bool force)
    {
        foreach (EfficacyWork work in workList)
        {
            if (work.updateTrigger == EfficacyUpdateTrigger.None)
            {
                work.ExecuteOneShot(target, force);
                s_RemoveList.Add(work);
            }
        }

        RemoveFinished(workList);
    }

    public static void ExecuteAttack(List<EfficacyWork> workList, EfficacyTarget target, bool force)
    {
        foreach (EfficacyWork work in workList)
        {
            if (work.updateTrigger == EfficacyUpdateTrigger.Attack)
            {
                work.ExecuteAttack(target, force);
            }
        }
    }

    public static void ExecuteTurn(int deltaTurn, List<EfficacyWork> workList, EfficacyTarget target, bool force)
    {
        foreach (EfficacyWork work in workList)
        {
            if (work.updateTrigger == EfficacyUpdateTrigger.Turn && work.ExecuteTurn(deltaTurn, target, force))
            {
                s_RemoveList.Add(work);
            }
        }

        RemoveFinished(workList);
    }

    private static void RemoveFinished(List<EfficacyWork> workList)
    {
        foreach (EfficacyWork work in s_RemoveList)
        {
            workList.Remove(work);
        }

        s_RemoveList.Clear();
    }
}
