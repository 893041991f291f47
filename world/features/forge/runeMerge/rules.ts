import type { s_rune_merge_item } from '#game/data/tables/s_rune_merge';
import type { s_rune_merge_gift_item } from '#game/data/tables/s_rune_merge_gift';
import { cascade } from '#game/ui/forge/workbench/cascade';
import { RUNE_MAX_QUA } from '#game/ui/rune/runes/RuneInfo';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateRuneSmeltGift, OnRuneSmeltGiftRet } from '#wire/Msgh5new';
import * as wire from '#wire/MsgVD';
import { isRunning } from '#world/features/activity/frame/server';
import { isSpareRune, ownRune, qualityOf, type Rune, removeRunes, runesOwnedBy, spendRunes } from '#world/features/rune/runes/runes';
import { RED_ESSENCE, runeOfQuality } from '#world/features/rune/runes/things';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf } from '#world/game/dice';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { amountOf, attributeOf, give, joined, packageOf, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';

const AUTO_MERGE = 522;
const FULL_MERGE = 5;
const RUNES_FOR_ESSENCE = 3;

/** The rune tabs of the forge: merging, the smelt gift and the red essence. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => give(actor, [{ itemType: Item.smeltPoints, amount: 480 }]),
  answers: [
    answer(wire.CreateMergeRuneReq, merge, (session) => session.send(wire.OnMergeRuneRet, { bRet: 0 })),
    answerOk(wire.CreateRuneAutoMerge, wire.OnRuneAutoMergeRet, mergeAll),
    answerOk(wire.CreateRedRuneMergeReq, wire.OnRedRuneMergeRet, makeEssence),
    answerOk(CreateRuneSmeltGift, OnRuneSmeltGiftRet, claimSmeltGift),
  ],
});

const mergeRow = ({ server }: Actor, sk_quality: number, sk_num: number) =>
  server.tables.row<s_rune_merge_item>('s_rune_merge', { sk_quality, sk_num });

const priceOf = (actor: Actor, { sk_cost_num }: s_rune_merge_item): number =>
  Math.ceil(sk_cost_num * (isRunning(actor, Act.runeWeek) ? 0.5 : 1));

/** A merge that fails returns one rune of the same quality. */
function merge(session: Session, { idRunes }: RequestOf<typeof wire.CreateMergeRuneReq>): void {
  const quality = qualityOf(session, ownRune(session, idRunes[0]));
  const row = mergeRow(session, quality, idRunes.length);
  refuseUnless(row, `${idRunes.length} runes of quality ${quality} do not merge`);
  spendRunes(session, idRunes, (rune) => qualityOf(session, rune) === quality);
  take(session, [{ itemType: row.sk_cost_type, amount: priceOf(session, row) }]);
  const succeeds = diceOf(session, 'rune merge').hits(row.sk_suc_rate / 100);
  const product = { itemType: succeeds ? row.sk_target_rune : runeOfQuality(quality), amount: 1 };
  give(session, [product, { itemType: Item.smeltPoints, amount: row.sk_smelt_val }], GainGroup.cached);
  countDeed(session, 'runeForged');
  session.send(wire.OnMergeRuneRet, { bRet: 1, bMergeSuc: Number(succeeds) });
}

/**
 * Merges five runes at a time, from the lowest quality up, as long as there is gold. The runes from one step are the first that the next
 * one uses, and those with the most stars are the last.
 */
function mergeAll(session: Session): void {
  const { player, server } = session;
  refuseUnless(server.tables.privilege(AUTO_MERGE, attributeOf(player, Attr.growthVipLevel)), 'no privilege');
  const free = runesOwnedBy(session)
    .filter(({ idOwner }) => !idOwner)
    .sort((a, b) => a.starLev - b.starLev);
  const fullMerge = (quality: number) => mergeRow(session, quality, FULL_MERGE);
  const costOf = (quality: number) => {
    const row = fullMerge(quality);
    return row && priceOf(session, row);
  };
  const qualities = free.map((rune) => qualityOf(session, rune));
  const { made, steps, spent } = cascade(qualities, { top: RUNE_MAX_QUA, perStep: FULL_MERGE, gold: amountOf(player, Item.gold), costOf });
  refuseUnless(spent, 'nothing to merge');
  take(session, [{ itemType: Item.gold, amount: spent }]);

  const gains = made.map((quality) => ({ itemType: runeOfQuality(quality), amount: 1 }));
  for (const [quality, merges] of steps) {
    const ofOwn = Math.max(0, merges * FULL_MERGE - (steps.get(quality - 1) ?? 0));
    const used = free.filter((_rune, i) => qualities[i] === quality).slice(0, ofOwn);
    removeRunes(
      session,
      used.map(({ idRune }) => idRune),
    );
    gains.push({ itemType: Item.smeltPoints, amount: merges * (fullMerge(quality)?.sk_smelt_val ?? 0) });
    countDeed(session, 'runeForged', merges);
  }
  give(session, joined(gains), GainGroup.cached);
}

function makeEssence(session: Session, { idRunes }: RequestOf<typeof wire.CreateRedRuneMergeReq>): void {
  const { tables } = session.server;
  refuseUnless(idRunes.length === RUNES_FOR_ESSENCE, 'three runes are needed');
  const isFit = (rune: Rune) => isSpareRune(rune) && qualityOf(session, rune) === RUNE_MAX_QUA && rune.itemType !== RED_ESSENCE;
  spendRunes(session, idRunes, isFit);
  take(session, [{ itemType: tables.setting('RED_RUNE_MERGE_COST_TYPE'), amount: tables.setting('RED_RUNE_MERGE_COST_VAL') }]);
  give(session, [{ itemType: RED_ESSENCE, amount: 1 }], GainGroup.equipCompound);
  countDeed(session, 'runeForged');
}

function claimSmeltGift(session: Session, { giftId }: RequestOf<typeof CreateRuneSmeltGift>): void {
  const { player, server } = session;
  const gift = server.tables.row<s_rune_merge_gift_item>('s_rune_merge_gift', { sk_id: giftId });
  refuseUnless(gift, `no smelt gift ${giftId}`);
  refuseUnless(attributeOf(player, Attr.vipLevel) >= server.tables.setting('RUNE_MERGE_SMELT_GIFT_VIP_LEV'), 'the VIP level is too low');
  take(session, [{ itemType: Item.smeltPoints, amount: gift.sk_need_smelt }]);
  give(session, packageOf(server, gift.sk_package_id), GainGroup.cached);
}
