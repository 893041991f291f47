import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import { ancientRunesOf } from '#world/features/rune/runes/runes';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, setAttribute } from '#world/game/goods';
import { payWithHeroes } from '#world/game/heroes';
import { heroShares, type Share } from '#world/game/power';
import { BY_RUNES, BY_SOULS } from './content';
import { addSoul, changeSoul, type Soul, soulRowOf, soulsOf } from './souls';

/** Souls cost heroes, and strengthen all others. After a refusal the client gets the souls again. */
export const rules = (): Feature => ({
  atLogin: tell,
  answers: [
    answer(wire.CreateOpenSoulReq, open, tell),
    answer(wire.CreateUserSoulActiveReq, activate, tell),
    answer(wire.CreateUserSoulUpstarReq, raise, tell),
  ],
  adds: [heroShares.add(shareOfSouls)],
});

const activeSouls = ({ player }: Actor): Soul[] => Object.values(soulsOf.of(player));
const tell = (actor: Actor) => actor.send(wire.parseUserSoulInfoList, activeSouls(actor));
const runeCount = (actor: Actor): number => ancientRunesOf(actor).length;

function open(actor: Actor): void {
  refuseUnless(runeCount(actor) >= actor.server.tables.setting('RUNE_ACTIVE_NEED_NUM'), 'too few ancient runes');
  setAttribute(actor, Attr.flags, (attributeOf(actor.player, Attr.flags) | (1 << PlayerFlag.soulsOpen)) >>> 0);
}

function activate(actor: Actor, { Type, idCards }: RequestOf<typeof wire.CreateUserSoulActiveReq>): void {
  const cap = actor.server.tables.row<{ sk_id: number; sk_max_num: number }>('s_soul_active', { sk_id: runeCount(actor) });
  refuseUnless(attributeOf(actor.player, Attr.flags) & (1 << PlayerFlag.soulsOpen), 'souls are not opened');
  refuseUnless(!soulsOf.of(actor.player)[Type], `soul ${Type} is active`);
  refuseUnless(!cap || activeSouls(actor).length < cap.sk_max_num, 'his runes hold no further soul');
  payForStar(actor, Type, 1, idCards);
  addSoul(actor, Type);
}

function raise(actor: Actor, { id, idCards }: RequestOf<typeof wire.CreateUserSoulUpstarReq>): void {
  const soul = activeSouls(actor).find((one) => one.id === id);
  refuseUnless(soul, `no soul ${id}`);
  payForStar(actor, soul.Type, soul.star + 1, idCards);
  changeSoul(actor, soul, { star: soul.star + 1 });
}

function payForStar(actor: Actor, type: number, star: number, idCards: readonly number[]): void {
  const row = soulRowOf(actor, type, star);
  refuseUnless(row, `soul ${type} has no star ${star}`);
  const reached = { [BY_RUNES]: runeCount(actor), [BY_SOULS]: activeSouls(actor).length }[row.sk_unlock_type] ?? 0;
  refuseUnless(reached >= row.sk_unlock_val, `soul ${type} is locked`);
  payWithHeroes(actor, [{ type: row.sk_need_card_type, num: row.sk_need_card_num, star: row.sk_need_card_star }], idCards);
}

function shareOfSouls(actor: Actor): Share {
  const rows = activeSouls(actor).flatMap(({ Type, star }) => soulRowOf(actor, Type, star) ?? []);
  return {
    values: rows.flatMap(
      (row) =>
        [
          [row.sk_attr_type, row.sk_attr_val],
          [row.sk_attr_type2, row.sk_attr_val2],
          [row.sk_attr_type3, row.sk_attr_val3],
        ] as const,
    ),
  };
}
