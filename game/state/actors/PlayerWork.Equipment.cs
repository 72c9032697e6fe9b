/*
 * Holds what the player wears and lets single pieces be swapped. Setting a weapon renews the
 * attribute attack at once, and setting a shield, protector or accessory renews the attribute
 * defence; orbs are only placed. Attack, defence and efficacies stay as they were until
 * CalculateEfficacyAndParameter runs, so several pieces can be changed before one calculation.
 */
namespace App.Work;

public sealed partial class PlayerWork
{
    private readonly ItemOrbWork?[] m_WeaponOrbWorkArray = new ItemOrbWork?[Constants.PlayerWeaponOrbSlotCount];
    private readonly ItemOrbWork?[] m_ShieldOrbWorkArray = new ItemOrbWork?[Constants.PlayerShieldOrbSlotCount];
    private readonly ItemProtectorWork?[] m_AccessoryWorkArray = new ItemProtectorWork?[Constants.PlayerAccessorySlotCount];
    private ItemWeaponWork? m_WeaponWork;
    private ItemShieldWork? m_ShieldWork;
    private ItemProtectorWork? m_ProtectorWork;

    public ItemWeaponWork? weaponWork => m_WeaponWork;

    public ItemShieldWork? shieldWork => m_ShieldWork;

    public ItemProtectorWork? protectorWork => m_ProtectorWork;

    /// <summary>
    /// Hands out the array itself: an entry is null where no orb sits, and writing to it changes
    /// what the player wears.
    /// </summary>
    public ItemOrbWork?[] weaponOrbWorkArray => m_WeaponOrbWorkArray;

    public ItemOrbWork?[] shieldOrbWorkArray => m_ShieldOrbWorkArray;

    public ItemProtectorWork?[] accessoryWorkArray => m_AccessoryWorkArray;

    /// <summary>
    /// Null takes the weapon off, which leaves all attribute attacks at 0.
    /// </summary>
    public void SetWeapon(ItemWeaponWork? itemWork)
    {
        m_WeaponWork = itemWork;
        SetAttributeAttack();
    }

    public void SetShield(ItemShieldWork? itemWork)
    {
        m_ShieldWork = itemWork;
        SetAttributeDefence();
    }

    public void SetProtector(ItemProtectorWork? itemWork)
    {
        m_ProtectorWork = itemWork;
        SetAttributeDefence();
    }

    /// <summary>
    /// The index counts from 0 but Place counts slots from 1, hence the + 1. An index out of range
    /// changes nothing.
    /// </summary>
    public void SetWeaponOrb(int index, ItemOrbWork? itemWork) => Place(m_WeaponOrbWorkArray, index + 1, itemWork);

    public void SetShieldOrb(int index, ItemOrbWork? itemWork) => Place(m_ShieldOrbWorkArray, index + 1, itemWork);

    public void SetAccessory(int index, ItemProtectorWork? itemWork)
    {
        Place(m_AccessoryWorkArray, index + 1, itemWork);
        SetAttributeDefence();
    }

    /// <summary>The weapon's own attributes; of two parts with the same attribute the later one counts.</summary>
    private void SetAttributeAttack()
    {
        for (int i = 0; i < Constants.AttributeTypeLength; i++)
        {
            SetAttributeAttack((AttributeType)i, 0);
        }

        foreach (AttributePair pair in m_WeaponWork?.attributeArray ?? [])
        {
            if (Convert.DefineId2AttributeType(out AttributeType type, pair.id))
            {
                SetAttributeAttack(type, pair.value);
            }
        }
    }

    private void SetAttributeDefence()
    {
        for (int i = 0; i < Constants.AttributeTypeLength; i++)
        {
            // Missing pieces count as 0: a shield with 5, no protector and two accessories with 2
            // each give 9.
            int value = (m_ShieldWork?.attributeDefenceArray[i] ?? 0) + (m_ProtectorWork?.attributeDefenceArray[i] ?? 0);
            foreach (ItemProtectorWork? accessory in m_AccessoryWorkArray)
            {
                value += accessory?.attributeDefenceArray[i] ?? 0;
            }

            SetAttributeDefence((AttributeType)i, value);
        }
    }
}
