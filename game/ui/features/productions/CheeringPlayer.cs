using App.Work;
using Engine;

namespace App.UI;

/// <summary>The player's own figure, cheering. Whoever stands there in the picture takes its place among the others.</summary>
public sealed class CheeringPlayer : Component
{
    /// <summary>One for each body, from 1 on, in the colour that it comes in.</summary>
    [Authored] private Sprite[] m_SpriteArray = [];

    /// <summary>The other colours, as a look names them, from 1 on.</summary>
    [Authored] private Color[] m_ColorArray = [];

    /// <summary>Shows the bodies that have no drawing.</summary>
    [Authored] private GameObject m_Picture = null!;

    protected override void OnCreate()
    {
        SkinWork? skin = GameWork.instance?.playerWork?.skinWork;
        int index = (skin?.colorGroupId ?? 0) - 1;
        if (skin is null || index < 0)
        {
            return;
        }

        Image image = GetComponent<Image>()!;
        if (index >= m_SpriteArray.Length)
        {
            image.Enabled = false;
            m_Picture.SetActive(true);
            return;
        }

        (Sprite? other, image.Sprite) = (image.Sprite, m_SpriteArray[index]);
        foreach (Transform beside in Transform.Parent!.Children)
        {
            if (beside != Transform && beside.GameObject.GetComponent<Image>() is { } friend && friend.Sprite == image.Sprite)
            {
                friend.Sprite = other;
            }
        }

        if (!skin.isInitial && skin.faceColorId > 0 && skin.faceColorId <= m_ColorArray.Length)
        {
            image.Sprite = image.Sprite.In(m_ColorArray[skin.faceColorId - 1]);
        }
    }
}
