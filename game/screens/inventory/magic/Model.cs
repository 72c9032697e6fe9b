/*
 * Joins the types of magic in the database with those the player has learned into one sorted list,
 * which the view reads by index. UpdateMagics needs no instance and is called on leaving.
 */
using System;
using System.Collections.Generic;
using App.Data;
using App.General;
using App.Network.Service.My;
using App.Work;
using Engine;

namespace App.Sequence.MagicCustomization;

/// <summary>All magic that there is, as far as the player has come.</summary>
public sealed class Model : Component
{
    private readonly List<MagicStatusWork> m_MagicStatusWorks = [];

    public IReadOnlyList<MagicStatusWork> magicStatusWorks => m_MagicStatusWorks;

    public void Setup()
    {
        Dictionary<int, MagicWork> learned = GameWork.instance!.magicWorkDictionary;
        foreach (int typeId in Database.instance!.playerMagicTypeDictionary!.Keys)
        {
            // An unlearned type gets a work of its own, which isn't put into the player's
            // dictionary. Entries are only added, so a second Setup would list each type twice.
            m_MagicStatusWorks.Add(learned.TryGetValue(typeId, out MagicWork? work)
                ? new MagicStatusWork(work, true)
                : new MagicStatusWork(new MagicWork(typeId, 0, false), false));
        }

        m_MagicStatusWorks.Sort(new MagicStatusWorkComparer());
    }

    /// <summary>The player has seen what is new.</summary>
    public static void UpdateMagics(Action onFinish) => new MyMagics().DropNewPost(() => GameWorkUpdater.GetMagics(onFinish));
}
