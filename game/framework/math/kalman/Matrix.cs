/*
 * Holds a grid of numbers and offers the algebra that the filters need, for float and double
 * alike. Nearly all results are built by Create, which asks a function for each cell, so operators
 * leave their operands alone and return a new matrix. Inverse and Cholesky instead work step by
 * step on arrays of their own, and throw where the matrix has no such result.
 */
using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>A few rows and columns of numbers, as the filters reckon with them.</summary>
public sealed class Matrix<T>(T[,] values)
    where T : struct, IFloatingPointIeee754<T>
{
    /// <summary>
    /// The array is kept, not copied, so whoever passed it in must not write to it afterwards.
    /// </summary>
    private readonly T[,] m_Values = values;

    public int rows => m_Values.GetLength(0);

    public int columns => m_Values.GetLength(1);

    public T this[int row, int column] => m_Values[row, column];

    public static Matrix<T> Create(int rows, int columns, Func<int, int, T> getValue)
    {
        T[,] values = new T[rows, columns];
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                values[row, column] = getValue(row, column);
            }
        }

        return new Matrix<T>(values);
    }

    public static Matrix<T> Identity(int size) => Diagonal(size, static _ => T.One);

    public static Matrix<T> Diagonal(int size, Func<int, T> getValue) =>
        Create(size, size, (row, column) => row == column ? getValue(row) : T.Zero);

    /// <summary>
    /// The size comes from the left operand; a smaller right one throws IndexOutOfRangeException.
    /// </summary>
    public static Matrix<T> operator +(Matrix<T> a, Matrix<T> b) => Create(a.rows, a.columns, (row, column) => a[row, column] + b[row, column]);

    public static Matrix<T> operator -(Matrix<T> a, Matrix<T> b) => Create(a.rows, a.columns, (row, column) => a[row, column] - b[row, column]);

    public static Matrix<T> operator *(T factor, Matrix<T> a) => Create(a.rows, a.columns, (row, column) => factor * a[row, column]);

    /// <summary>
    /// Needs as many rows in b as a has columns; an n by m times an m by k gives an n by k.
    /// </summary>
    public static Matrix<T> operator *(Matrix<T> a, Matrix<T> b) => Create(a.rows, b.columns, (row, column) =>
    {
        T sum = T.Zero;
        for (int i = 0; i < a.columns; i++)
        {
            sum += a[row, i] * b[i, column];
        }

        return sum;
    });

    public Matrix<T> Transpose() => Create(columns, rows, (row, column) => m_Values[column, row]);

    public Matrix<T> GetColumn(int column) => Create(rows, 1, (row, _) => m_Values[row, column]);

    /// <exception cref="ArithmeticException">There is none.</exception>
    public Matrix<T> Inverse()
    {
        // The steps that turn the left half into the identity turn the right half, which begins as one, into the inverse.
        T[,] both = Create(rows, 2 * rows, (row, column) => column < rows ? m_Values[row, column] : column - rows == row ? T.One : T.Zero).m_Values;
        // Each round makes column i that of the identity: 1 in row i, 0 elsewhere. Columns done
        // earlier stay so, because row i already holds 0 in them.
        for (int i = 0; i < rows; i++)
        {
            PutLargestFirst(both, i);
            // Kept in a local because the loop below overwrites both[i, i] with 1 while the other
            // columns still need the old value. As the largest candidate was moved here, 0 means
            // that the whole rest of the column is 0.
            T first = both[i, i] != T.Zero ? both[i, i] : throw new ArithmeticException("The matrix has no inverse.");
            for (int column = 0; column < 2 * rows; column++)
            {
                both[i, column] /= first;
            }

            for (int row = 0; row < rows; row++)
            {
                // Read before the loop, which turns both[row, i] into 0. The factor 0 leaves row i
                // itself unchanged; otherwise it would wipe itself out.
                T factor = row == i ? T.Zero : both[row, i];
                for (int column = 0; column < 2 * rows; column++)
                {
                    both[row, column] -= factor * both[i, column];
                }
            }
        }

        return Create(rows, rows, (row, column) => both[row, column + rows]);
    }

    /// <summary>The lower triangle that gives this matrix when it is multiplied by its own transpose.</summary>
    /// <exception cref="ArithmeticException">There is none.</exception>
    public Matrix<T> Cholesky()
    {
        // Cells above the diagonal are never written and stay 0. Only the lower half of this
        // matrix is read, so it is taken to be symmetric.
        T[,] lower = new T[rows, rows];
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column <= row; column++)
            {
                T rest = m_Values[row, column];
                for (int i = 0; i < column; i++)
                {
                    // Takes off what the finished columns already contribute to this cell. For
                    // rows (4, 2) and (2, 5) the result is (2, 0) and (1, 2): 2 / 2 = 1, then the
                    // root of 5 - 1 * 1.
                    rest -= lower[row, i] * lower[column, i];
                }

                lower[row, column] = row > column ? rest / lower[column, column]
                    : rest > T.Zero ? T.Sqrt(rest)
                    : throw new ArithmeticException("The matrix is not positive definite.");
            }
        }

        return new Matrix<T>(lower);
    }

    /// <summary>Swaps a row for the one below it that has the most in the same column, so that nothing is divided by what is almost 0.</summary>
    private static void PutLargestFirst(T[,] values, int first)
    {
        // Rows above are finished pivots and must not move, so the search starts here. On a tie
        // the upper row stays.
        int largest = first;
        for (int row = first + 1; row < values.GetLength(0); row++)
        {
            largest = T.Abs(values[row, first]) > T.Abs(values[largest, first]) ? row : largest;
        }

        for (int column = 0; column < values.GetLength(1); column++)
        {
            (values[first, column], values[largest, column]) = (values[largest, column], values[first, column]);
        }
    }
}
