using App.Work;
using Engine;

namespace App.UI;

/// <summary>The player's own figure, cheering. Whoever stands there in the picture takes its place among the others.</summary>
public sealed class CheeringPlayer : Component
{
    /// <summary>One for each body, in all of its colours, from 1 on.</summary>
    [Authored] private Sprite[] m_SpriteArray = [];

    protected override void OnCreate()
    {
        int index = (GameWork.instance?.playerWork?.skinWork?.colorGroupId ?? 0) - 1;
        if (index < 0 || index >= m_SpriteArray.Length)
        {
            return;
        }

        Image image = GetComponent<Image>()!;
        (Sprite? other, image.Sprite) = (image.Sprite, m_SpriteArray[index]);
        foreach (Transform beside in Transform.Parent!.Children)
        {
            if (beside != Transform && beside.GameObject.GetComponent<Image>() is { } friend && friend.Sprite == image.Sprite)
            {
                friend.Sprite = other;
            }
        }
    }
}
