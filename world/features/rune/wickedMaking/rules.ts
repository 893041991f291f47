/*
 * Runs the void forge on the server: a player pays to start a make in a slot, collects the piece
 * once its time is over, and claims gifts for the progress that a recipe has gained. The slots and
 * the progress are kept per player in forge, and changes to them are sent to the client, with the
 * whole state sent at login. A claimed gift raises the chance of the better quality, so claimGift
 * influences what drawResult returns for later collections.
 */
import { itemsOf } from '#game/data/ItemBase';
import type { s_wicked_equip_recipe_item } from '#game/data/tables/s_wicked_equip_recipe';
import type { s_wicked_equip_recipe_gift_item } from '#game/data/tables/s_wicked_equip_recipe_gift';
import type { s_wicked_equip_recipe_group_item } from '#game/data/tables/s_wicked_equip_recipe_group';
import {
  MAKE_SLOTS,
  WICKED_EQUIP_MAKE_TYPE as MakeType,
  type WickedEquipMakeInfo,
  type WickedEquipRecipeInfo,
} from '#game/ui/rune/wicked/makeRecords';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { amountOf, give, inGroup, packageOf, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { addPiece, checkBagRoom } from '../wicked/pieces';
import { kinds, LEVELS, VOID_ORE, VOID_THREAD } from '../wicked/things';
import { BINDING_FLAME, FREE_FLAME, recipeType } from './things';

/** The chance of the better quality before the recipe's first gift is claimed, in hundredths of a percent. */
const FIRST_RATE = 1000;
/** The progress that a senior make brings. A normal one brings 1. */
const SENIOR_PROGRESS = 3;
/**
 * A normal make has no entry here, so it costs no flame. The values are names of settings, which
 * hold the item types.
 */
const SPECIAL_ITEMS: Readonly<Record<number, string>> = {
  [MakeType.eWEMT_SENIOR_BINDING]: 'WICKED_EQUIP_MAKE_BINDING_ITEM_TYPE',
  [MakeType.eWEMT_SENIOR_UNBIND]: 'WICKED_EQUIP_MAKE_SENIOR_ITEM_TYPE',
};

const forge = playerPart('rune/wickedMaking', () => ({
  slots: {} as Record<number, WickedEquipMakeInfo>,
  recipes: {} as Record<number, WickedEquipRecipeInfo>,
}));

/** The void forge. Each of its six slots makes one piece, in the time that the recipe says. */
export const rules = (): Feature => ({
  // The filter gives all 16 recipes of level 200 and the four weapon recipes of level 250, 20 in
  // all.
  longTimePlayer: (actor) =>
    give(actor, [
      ...kinds
        .filter(({ level, pos }) => level === LEVELS[0] || pos === 1)
        .map(({ level, profession, pos }) => ({ itemType: recipeType(level, profession, pos), amount: 1 })),
      { itemType: VOID_ORE, amount: 300 },
      { itemType: VOID_THREAD, amount: 60 },
      { itemType: BINDING_FLAME, amount: 10 },
      { itemType: FREE_FLAME, amount: 4 },
    ]),
  atLogin(session) {
    const { slots, recipes } = forge.of(session.player);
    session.send(wire.parseMakeInfoList, Object.values(slots));
    session.send(wire.parseRecipeInfoList, Object.values(recipes));
  },
  answers: [
    answerOk(wire.WickedEquipMake, wire.OnWickedEquipMakeRet, make),
    answerOk(wire.WickedEquipMakeGet, wire.OnWickedEquipMakeGetRet, (session, { pos }) => collect(session, (slot) => slot.pos === pos)),
    answerOk(wire.WickedEquipMakeGetAll, wire.OnWickedEquipMakeGetRet, (session) => collect(session, () => true)),
    answerOk(wire.WickedEquipRecipeGift, wire.OnWickedEquipRecipeGiftRet, (session, { giftId }) => claimGift(session, giftId)),
  ],
});

function recipeRow({ server }: Actor, sk_id: number): s_wicked_equip_recipe_item {
  const row = server.tables.row<s_wicked_equip_recipe_item>('s_wicked_equip_recipe', { sk_id });
  refuseUnless(row, `no recipe ${sk_id}`);
  return row;
}

const allGifts = ({ server }: Actor) => server.tables.rows<s_wicked_equip_recipe_gift_item>('s_wicked_equip_recipe_gift');
const giftsOf = (actor: Actor, idRecipe: number) => allGifts(actor).filter(({ sk_recipe_id }) => sk_recipe_id === idRecipe);
/**
 * The first look at a recipe creates its record. curVal is the progress gained, and getVal is the
 * threshold of the last gift claimed, with 0 for none.
 */
const progressOf = ({ player }: Actor, idRecipe: number) => (forge.of(player).recipes[idRecipe] ??= { idRecipe, getVal: 0, curVal: 0 });

/**
 * Slots are changed through this method so that the stored slot and the client's view stay the
 * same.
 */
function setSlot(actor: Actor, slot: WickedEquipMakeInfo): void {
  forge.of(actor.player).slots[slot.pos] = slot;
  actor.send(wire.parseMakeInfo, slot);
}

function make(actor: Actor, { pos, idRecipe, makeType }: RequestOf<typeof wire.WickedEquipMake>): void {
  const recipe = recipeRow(actor, idRecipe);
  // A slot is idle if it was never used or if its idRecipe is 0, which is how collect leaves it.
  refuseUnless(pos >= 1 && pos <= MAKE_SLOTS && !forge.of(actor.player).slots[pos]?.idRecipe, `slot ${pos} is not idle`);
  refuseUnless(amountOf(actor.player, idRecipe), 'he does not hold the recipe');
  refuseUnless(makeType in MakeType, `no make type ${makeType}`);
  const special = SPECIAL_ITEMS[makeType];
  take(
    actor,
    itemsOf(recipe, 'sk_cost_item', 'sk_cost_num').map(({ itemType, itemNum }) => ({ itemType, amount: itemNum })),
  );
  if (special) take(actor, [{ itemType: actor.server.tables.setting(special), amount: recipe.sk_senior_num }]);
  setSlot(actor, { pos, idRecipe, makeType, endTime: actor.now + recipe.sk_time });
}

function collect(actor: Actor, isMeant: (slot: WickedEquipMakeInfo) => boolean): void {
  // The list is fixed before any slot is cleared. setSlot stores a new object, so the entries here
  // keep their idRecipe for both loops below.
  const finished = Object.values(forge.of(actor.player).slots).filter(
    (slot) => slot.idRecipe && slot.endTime <= actor.now && isMeant(slot),
  );
  refuseUnless(finished.length, 'nothing is finished');
  // Room is checked for the whole number before the first piece is added.
  checkBagRoom(actor, finished.length);
  inGroup(actor, GainGroup.itemCompose, () => {
    // The quality is drawn now and not when the make starts, so a gift claimed in the meantime
    // already improves the chance. Only the unbound senior make gives a piece with bind 0.
    for (const slot of finished) addPiece(actor, drawResult(actor, slot), { bind: slot.makeType === MakeType.eWEMT_SENIOR_UNBIND ? 0 : 1 });
  });
  for (const slot of finished) {
    const progress = progressOf(actor, slot.idRecipe);
    progress.curVal += slot.makeType === MakeType.eWEMT_NORMAL ? 1 : SENIOR_PROGRESS;
    actor.send(wire.parseRecipeInfo, progress);
    setSlot(actor, { ...slot, idRecipe: 0, endTime: 0 });
  }
}

/**
 * Returns the item type of the made piece. A group has an ordinary result and a better one, whose chance depends on the last gift claimed.
 */
function drawResult(actor: Actor, { idRecipe, makeType }: WickedEquipMakeInfo): number {
  const recipe = recipeRow(actor, idRecipe);
  // With getVal 12 the gifts at 4 and 12 match, and the last of them sets the rate of 3000. With
  // getVal 0 none matches, so the rate is undefined and FIRST_RATE steps in.
  const step = giftsOf(actor, idRecipe).findLast(({ sk_val }) => sk_val <= progressOf(actor, idRecipe).getVal);
  const [group, rate = FIRST_RATE] =
    makeType === MakeType.eWEMT_NORMAL ? [recipe.sk_normal_gift, step?.sk_normal_rate] : [recipe.sk_senior_gift, step?.sk_senior_rate];
  const [plain, better] = actor.server.tables
    .rows<s_wicked_equip_recipe_group_item>('s_wicked_equip_recipe_group')
    .filter(({ sk_group }) => sk_group === group);
  // The rate is divided by 100 to get percent: 3000 becomes 30.
  return (diceOf(actor, 'wicked make').hits(rate / 100) ? better : plain).sk_item_type;
}

function claimGift(actor: Actor, giftId: number): void {
  const gift = allGifts(actor).find(({ sk_id }) => sk_id === giftId);
  refuseUnless(gift, `no gift ${giftId}`);
  const progress = progressOf(actor, gift.sk_recipe_id);
  // Gifts can only be claimed in order. With getVal 4 the next one is at 12, so a request for the
  // one at 30 is refused, and so is a second request for the one at 4. After the last gift there
  // is no next one, and every claim is refused.
  const next = giftsOf(actor, gift.sk_recipe_id).find(({ sk_val }) => sk_val > progress.getVal);
  refuseUnless(next?.sk_id === giftId && progress.curVal >= gift.sk_val, 'it is not the next gift, or not reached');
  // Only getVal moves; curVal stays, as the thresholds count the total progress of the recipe.
  progress.getVal = gift.sk_val;
  give(actor, packageOf(actor.server, gift.sk_package), GainGroup.itemUse);
  actor.send(wire.parseRecipeInfo, progress);
}
