/*
 * Walks the text once, letter by letter, and hands out a row as soon as its line end is met. Rows
 * are made only while the caller goes through them. One flag tells whether the walk is inside
 * quotes, where commas and line ends are plain content.
 */
using System.Collections.Generic;
using System.Text;

namespace Tables;

/// <summary>Splits CSV text into rows; a quoted cell may hold commas, doubled quotes and line ends.</summary>
internal static class Csv
{
    /// <summary>Every row with the number of its first line.</summary>
    public static IEnumerable<(int Line, List<string> Cells)> Read(string text)
    {
        int line = 1;
        int start = 1;
        List<string> cells = [];
        StringBuilder cell = new();
        bool quoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            // Counted before the quotes are looked at, so line ends within a cell also move the
            // numbers of later rows.
            if (letter == '\n')
            {
                line++;
            }

            if (quoted)
            {
                if (letter != '"')
                {
                    cell.Append(letter);
                }
                else if (i + 1 < text.Length && text[i + 1] == '"')
                {
                    // A doubled quote stands for one, and its second half is skipped: "a""b" in
                    // quotes reads a"b.
                    cell.Append('"');
                    i++;
                }
                else
                {
                    quoted = false;
                }
            }
            else if (letter == '"')
            {
                quoted = true;
            }
            else if (letter is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (letter == '\n')
                {
                    yield return (start, cells);
                    // The caller may still hold the row just handed out, so a new list is begun
                    // instead of clearing it.
                    cells = [];
                    start = line;
                }
            }
            else if (letter != '\r')
            {
                // Carriage returns are dropped outside quotes but kept inside them.
                cell.Append(letter);
            }
        }

        // Hands out a last row that has no line end; a text that ends with one gets no empty row
        // after it.
        if (cell.Length > 0 || cells.Count > 0)
        {
            cells.Add(cell.ToString());
            yield return (start, cells);
        }
    }
}
