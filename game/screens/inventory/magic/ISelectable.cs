namespace App.Sequence.MagicCustomization;

/// <summary>Something that can be the chosen one.</summary>
public interface ISelectable
{
    bool isSelected { get; }

    void Select();

    void Deselect();
}
