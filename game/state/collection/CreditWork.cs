/*
 * Reduces a credit row's eight text columns to the first one that isn't empty, paired with the
 * font size at the same position.
 */
using System;
using App.Data;

namespace App.Work;

/// <summary>A line of the credits: the earlier its column, the larger it stands.</summary>
public sealed class CreditWork
{
    public readonly string text = string.Empty;
    public readonly int fontSize;

    public CreditWork(CreditDataJp credit)
    {
        ReadOnlySpan<string> texts = [credit.text1, credit.text2, credit.text3, credit.text4, credit.text5, credit.text6, credit.text7, credit.text8];
        ReadOnlySpan<int> fontSizes = [26, 22, 20, 16, 16, 16, 16, 16];
        for (int i = 0; i < texts.Length; i++)
        {
            // With text1 and text2 empty and text3 filled, the loop stops at i = 2 with size 20;
            // if all eight are empty, the text stays empty and the size 0.
            if (texts[i].Length > 0)
            {
                text = texts[i];
                fontSize = fontSizes[i];
                break;
            }
        }
    }
}
