/// <summary>Whom an encounter brings.</summary>
public enum EncountsType
{
    Blank = 1,
    Boss = 2,
    Guardian = 3,
    Monster = 4,
}
