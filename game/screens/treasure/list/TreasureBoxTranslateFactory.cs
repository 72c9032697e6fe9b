using App.Work;
using Engine;

namespace App.Sequence.TreasureBox;

/// <summary>Sends thawed boxes on their way, each by itself.</summary>
public sealed class TreasureBoxTranslateFactory : Component
{
    [Authored] private GameObject m_TreasureBoxTranslatePrefab = null!;

    public void CreateTranslateEffect(TreasureBoxWork? boxWork) =>
        GameObject.Instantiate(m_TreasureBoxTranslatePrefab, Transform).GetComponent<TreasureBoxTranslate>()!.Setup(boxWork);
}
