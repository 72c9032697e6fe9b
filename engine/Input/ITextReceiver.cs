namespace Engine;

/// <summary>Takes the keyboard while its object is selected.</summary>
internal interface ITextReceiver
{
    void OnKey(Key key);

    /// <summary>Finished text.</summary>
    void OnText(string text);

    /// <summary>Text that the input method is still working on; empty when it has ended.</summary>
    void OnComposition(string text);
}
