/*
 * Fills item slots through the game's own item helper, for equipment, things, heroes and others.
 * Most views make an empty control, describe the item in a parameter object, apply it and add a
 * caption. The last view uses the same helper on plain labels, for names and costs.
 */
import { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { ItemTip } from '#game/ui/common/ItemTip';
import { item } from '#game/ui/common/item';
import { GameView } from '../game/GameView';
import { control, named, tiles } from '../game/parts';
import { label } from '../look';
import { page } from '../page';

/**
 * The caption comes from the game's name for the type, so it cannot drift from the id.
 */
const slot = (type: number, amount = 1) => {
  const made = control();
  item.SetParam(made, tmpItemParam.get().SetItemType(type).SetItemNum(amount));
  return named(made, item.GetName(type));
};

/** A blade of each quality. */
const blades = [0, 1, 2, 3, 4, 5, 6, 7].map((quality) => 21001 + 100 * quality);
const things = [3, 24, 100, 101, 104, 301, 500, 851, 50001, 80001, 600102, 601102];

page('Item slots', 'Every kind of item as windows show it. Good ones glow.', (show) => {
  // The arrow keeps map's index away from the amount parameter. Passing slot itself would give the
  // first blade an amount of 0 and the second 1.
  show('Equipment', new GameView(300, () => tiles(blades.map((type) => slot(type)))));
  // Powers of seven give amounts of every length from 1 digit to 10: 1, 7, 49 and on to 1977326743
  // for the twelfth, which still fits a signed 32-bit integer.
  show('Things', new GameView(400, () => tiles(things.map((type, i) => slot(type, 7 ** i)))));
  show(
    'Any quality',
    new GameView(400, () =>
      tiles(
        Array.from({ length: 11 }, (_, i) => {
          const made = control();
          // The type stays 104 while the quality runs from 1 to 11, so what differs between these
          // slots comes from the quality alone.
          item.SetParam(
            made,
            tmpItemParam
              .get()
              .SetItemType(104)
              .SetQua(i + 1)
              .SetTip(ItemTip.none),
          );
          return named(made, `${i + 1}`);
        }),
      ),
    ),
  );
  show(
    'Heroes, pieces of them, eudemons',
    new GameView(300, () =>
      tiles([
        ...[101000, 100110, 101100, 101003].map((type, i) => {
          // Stars are matched to heroes by index, and the levels come out as 1, 21, 41 and 61.
          const made = control();
          item.SetParam(
            made,
            tmpItemParam
              .get()
              .SetItemType(type)
              .SetStarLev([5, 7, 9, 10][i])
              .SetLev(20 * i + 1),
          );
          return named(made, `Star ${[5, 7, 9, 10][i]}`);
        }),
        slot(2101100, 30),
        slot(2100110, 12),
        slot(800001),
        slot(800002),
      ]),
    ),
  );
  show(
    'Names and costs',
    new GameView(200, () =>
      tiles(
        [101, 21001, 21201, 21401, 21601, 600102].flatMap((type) => {
          // The labels start empty because the item helper writes into them. Each type yields
          // three parts, which flatMap joins into one flat list to match the 3 given to tiles.
          const [name, cost] = [label('', { size: 22 }), label('', { size: 22 })];
          item.SetTypeName(name, type);
          item.SetCost_Base(cost, new ItemBase(type, 10));
          return [name, cost, label(`quality ${s_item_type.Ins.QueryQua(type)}`, { size: 18 })];
        }),
        3,
        10,
      ),
    ),
  );
});
