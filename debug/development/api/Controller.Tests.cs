/*
 * Holds the routines that Controller lists in OnCreate and starts through Run. Each sends its
 * requests by way of Ask, which waits for one to be done before the routine goes on, so the
 * requests of one test keep their order while tests begun together overlap. What one answer yields
 * for the next request travels in captured locals: a callback fills them, and they are read only
 * after the wait. The tests for blocks and encounters get their block ids from WithBlocks first.
 * No state is kept here between runs; what the tests share is the constant ids and whatever the
 * servers keep.
 */
using System;
using System.Collections;
using System.IO;
using System.Linq;
using App.Network.Entity.Encount;
using App.Network.Entity.Player;
using App.Network.Service;
using App.Network.Service.Block;
using App.Network.Service.Debug;
using App.Network.Service.Depth;
using App.Network.Service.Encount;
using App.Network.Service.Map;
using App.Network.Service.My;
using Engine;

namespace App.Sequence.Development.ApiTest;

public sealed partial class Controller
{
    /// <summary>
    /// These ids are sent as they stand; none is looked up in the tables first.
    /// </summary>
    private const int Weapon = 330000001;
    private const int Shield = 340000001;
    private const int Armor = 351000001;
    private const int Orb = 380000001;
    private const int Charm = 354000001;
    private const int Item = 310000001;
    private const int Skin = 109010101;
    /// <summary>
    /// Used both for the number added and for the number put into the pocket, so the two stay
    /// equal.
    /// </summary>
    private const int PocketCount = 5;
    private const int BlockCount = 17;

    /// <summary>Makes another player: the requests after it are his.</summary>
    private static IEnumerator TestGameApi_Player() =>
        Ask(new MyPlayers(), static request => request.Post(new PlayerMaking { name = "てすとぷれーやー", skinId = Skin, sex = 1 }, null, null));

    private static IEnumerator TestGameApi_PlayerEquipment()
    {
        // The items are added before anything is equipped. Orb stands twice because the weapon and
        // the shield below take one each.
        foreach (int item in new[] { Weapon, Shield, Armor, Orb, Orb, Charm })
        {
            yield return Ask(new DebugAddItem(), request => request.Post(item, 1, null));
        }

        PlayerWeaponAndOrbsUpdating weapon = new() { weapon = Weapon, orbs = [new WeaponOrb { slot = 1, id = Orb }] };
        PlayerShieldAndOrbsUpdating shield = new() { shield = Shield, orbs = [new ShieldOrb { slot = 1, id = Orb }] };
        PlayerProtectorAndAccessoriesUpdating protector = new() { protector = Armor, accessories = [new Accessory { slot = 1, id = Charm }] };
        yield return Ask(new MyPlayerWeaponAndOrbs(), request => request.Put(weapon, null));
        yield return Ask(new MyPlayerShieldAndOrbs(), request => request.Put(shield, null));
        yield return Ask(new MyPlayerProtectorAndAccessories(), request => request.Put(protector, null));
        // Sends the same three objects again, this time in one request, so both ways of equipping
        // are tried with equal contents.
        yield return Ask(new MyPlayerEquipments(), request => request.Put(
            new PlayerEquipmentsUpdating { weaponAndOrbs = weapon, shieldAndOrbs = shield, protectorAndAccessories = protector }, null));
    }

    private static IEnumerator TestGameApi_PlayerMagic()
    {
        // Stays empty unless an answer replaces it; then no magic is there to equip and the second
        // request is left out.
        Network.Entity.Magic.Magic[] magics = [];
        yield return Ask(new MyMagics(), request => request.Get(answer => magics = answer));
        if (magics.Length > 0)
        {
            yield return Ask(new MyPlayerMagics(), request => request.Put([new PlayerMagicUpdating { slot = 1, type = magics[0].type }], null));
        }
    }

    private static IEnumerator TestGameApi_PlayerPocket()
    {
        // Adds five first, so that the five put into slot 1 below have been handed out by then.
        yield return Ask(new DebugAddItem(), static request => request.Post(Item, PocketCount, null));
        yield return Ask(new MyPlayerPockets(), static request => request.Put([new PlayerPocketUpdating { slot = 1, id = Item, count = PocketCount }], null));
    }

    private static IEnumerator TestGameApi_Inventory() => Ask(new MyInventory(), static request => request.DropNewPost([Item], null));

    private static IEnumerator TestGameApi_Magic()
    {
        yield return Ask(new MyMagics(), static request => request.Get(null));
        yield return Ask(new MyMagics(), static request => request.DropNewPost(null));
    }

    private static IEnumerator TestGameApi_MonsterDrip()
    {
        MyMonsterDripEnergies request = new();
        // Null means that the page was empty or that no answer came. Both requests below need an
        // id from the list, so they are left out then and the test ends after one request.
        int? id = null;
        // The same request object serves all three steps. That works only one after the other, and
        // only if sending makes done false again; otherwise the next wait would end at once.
        yield return Ask(request, asked => asked.Get(MyMonsterDripEnergies.Sort.Enabled, (page, _) => id = page.FirstOrDefault()?.id));
        if (id is { } first)
        {
            yield return Ask(request, asked => asked.DripPost(first, null, null));
            yield return Ask(request, static asked => asked.DropNewPost(null));
        }
    }

    private static IEnumerator TestGameApi_ItemDrip()
    {
        MyItemDrips request = new();
        int? id = null;
        yield return Ask(request, asked => asked.Get(MyItemDrips.Sort.New, (page, _) => id = page.FirstOrDefault()?.id));
        // As with the monsters' drips, an empty first page ends the test here.
        if (id is { } first)
        {
            yield return Ask(request, asked => asked.DripPost(first, null, null));
        }
    }

    private static IEnumerator TestBlockApi() => WithBlocks(static blocks => Ask(new States(), request => request.Get(blocks, null)));

    private static IEnumerator TestEncountApi() => WithBlocks(static blocks => Ask(new Encounts(), request => request.Put(new EncountBlock { blockIds = blocks }, null)));

    private static IEnumerator TestSpeedApi() => Ask(new MySpeeds(), static request => request.Post(null));

    private static IEnumerator TestWalkStoneApi() => Ask(new MyWalkStones(), static request => request.Get(null));

    private static IEnumerator TestMapApi()
    {
        yield return Ask(new GeomapPlace(), static request => request.Request(true, 15, 29106, 12917, null));
        // The numbers are those of the line above, one level on: 15 becomes 16, and 29106 and
        // 12917 are doubled to 58212 and 25834. The image is destroyed on arrival because nothing
        // shows it.
        yield return Ask(new RasterImage(), static request => request.Request(true, 16, 58212, 25834, static image => image.Destroy()));
    }

    private static IEnumerator TestManageApi() => Ask(new DebugAppResource(), static request => request.Get(null));

    /// <summary>Without a photo in the data folder there is nothing to ask.</summary>
    private static IEnumerator TestDepthApi()
    {
        string path = Path.Combine(EngineHost.Current.Options.DataFolder, "photo.png");
        // Without the file the routine ends with no request, and Run still counts it as finished.
        if (File.Exists(path))
        {
            byte[] photo = File.ReadAllBytes(path);
            yield return Ask(new Depth(), request => request.Post(photo, static depth => depth.Destroy(), null));
        }
    }

    /// <summary>The first blocks of a tile in the middle of the country.</summary>
    private static IEnumerator WithBlocks(Func<string[], IEnumerator> ask)
    {
        // The callback replaces this array, with fewer than BlockCount ids if the tile has fewer
        // blocks. If it isn't called, the empty array is what gets passed on.
        string[] blocks = [];
        yield return Ask(new GeomapBlock(), request => request.Request(true, 15, 29106, 12917, tile =>
            blocks = [.. tile!.Blocks.Take(BlockCount).Select(static block => block.BlockId)]));
        // The request is built by a function and not handed in ready made, because the ids exist
        // only now, after the wait.
        yield return ask(blocks);
    }

    /// <summary>
    /// As an iterator it does nothing when called: the request goes out once the routine that
    /// yields it is advanced. It waits for done alone and doesn't look at the outcome, which
    /// reaches a test only through the callbacks given in send.
    /// </summary>
    private static IEnumerator Ask<TRequest>(TRequest request, Action<TRequest> send)
        where TRequest : BaseRequest
    {
        send(request);
        yield return Wait.Until(() => request.done);
    }
}
