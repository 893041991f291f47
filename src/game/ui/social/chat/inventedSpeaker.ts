import { RandGet, RandRange } from '#core/base/random';
import { s_chat, type s_chat_item } from '#game/data/tables/s_chat';
import { ZxRandomNameData } from '#game/data/text/ZxRandomNameData';

type Range = readonly [low: number, high: number];

/** The levels that an invented player can have if the table has no phrase for him. */
interface Ranges {
  readonly lev: Range;
  readonly vip: Range;
  readonly quality: Range;
}

const rangesOf = (row: s_chat_item): Ranges => ({
  lev: [row.sk_lev_mix, row.sk_lev_max],
  vip: [row.sk_vip_mix, row.sk_vip_max],
  quality: [row.sk_quantity_mix, row.sk_quantity_max],
});

/** Invents a player with a phrase from `s_chat`, so that a channel does not look deserted. `age`: how many seconds ago he wrote it. */
export function inventSpeaker(faces: readonly number[], otherwise: Ranges) {
  const row = s_chat.Ins.GetRandItem();
  const { lev, vip, quality } = row ? rangesOf(row) : otherwise;
  return {
    name: ZxRandomNameData.Ins.GetRandomName(),
    phrase: row?.sk_desc,
    lookface: faces.at(RandGet(faces.length)),
    lev: s_chat.Ins.GetRandomNum(...lev),
    vip: s_chat.Ins.GetRandomNum(...vip),
    quality: s_chat.Ins.GetRandomNum(...quality),
    age: RandRange(10, 200),
  };
}
