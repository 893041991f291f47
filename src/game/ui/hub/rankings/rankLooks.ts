import { strFormat, strGet } from '#core/base/strings';
import { IsCard } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { PowerFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';

/** Stands for the list of guilds, which is shown like a ranking. */
export const GUILDS = 2_000_000;

export const isHeroRanking = IsCard;
export const isEudemonRanking = (topType: number): boolean => topType >= 880_000 && topType <= 889_999;

/** The formation whose heroes are shown for the players of a ranking. */
export const formOf = (topType: number): number => (topType === Ranking.arena ? FormType.defence : FormType.main);

const LEVEL = 21001561;
const POWER = 21001562;
const POINTS = 310000238;
const WINS = 21001590;
const FLOOR_PREFIX = 21999987;
const LEVEL_PREFIX = 21002198;
const POWER_PREFIX = 510000317;
const SCORE_PREFIX = 320000361;
const BY_MAP = 500000811;
const BY_HELP = 500000812;
const BY_POINTS = 320000101;
const BY_BOXES = 320000322;
const BY_BOSS = 30000000402;
const BY_WEEKEND_BOSS = 320000498;
const BY_LEAGUE_BOSS = 500000810;
const FLOOR = 21001814;
const GUILDS_LABEL = 510000372;
const FIRST_ARENA_POINTS = 1000;
const LONGEST_LABEL = 6;

/** How a ranking differs from the usual one, which shows each player's level, and his value as battle power. */
export interface RankLook {
  // ---- in the hall of rankings
  /** The texts of a row. An empty `lev` is hidden. */
  line?(entry: ToptenzUserInfo): { readonly lev?: string; readonly desc0?: string; readonly desc1?: string };
  reward?(place: number, topType: number): s_pk_daypos_award_item | undefined;
  /** Whether the first places are written as words. */
  readonly hasNumerals?: boolean;
  /** The part that shows the player's own value, and the value. */
  own?(value: number): readonly ['Lev' | 'Point' | 'Power' | 'Score', number] | undefined;
  /** Whether a note about the ranking is shown. */
  readonly hasNote?: boolean;

  // ---- in the damage ranking and the plain list
  /** The text that says what it ranks by. */
  readonly caption?: number;
  /** Converts the value to text, if it is not shown as a number. */
  score?(value: number): string;
  /** Whether a text is shown for players without a place. */
  readonly tellsUnranked?: boolean;
  /** Where points and likes are shown: in the player's own line, or in the rows. */
  readonly likes?: 'own' | 'rows';
  /** The last place to request, counted from 0. */
  readonly last?: number;
}

const ownReward = (place: number, topType: number) => s_pk_daypos_award.Ins.FilterAward(topType, place);
const ownPower = () => ['Power', ZXComAttrMgr.Ins.Query(Attr.battlePower)] as const;
const mapName = (id: number) => s_sgmap.Ins.Query(id)?.sk_name ?? String(id);
const powerOf = ({ battlePower }: ToptenzUserInfo) => strGet(POWER_PREFIX) + PowerFormate(battlePower);

const tower = (firstMap: number): RankLook => ({
  line: (entry) => ({
    lev: strGet(FLOOR_PREFIX) + (entry.val - firstMap + 1),
    desc0: strGet(LEVEL_PREFIX) + entry.lev,
    desc1: powerOf(entry),
  }),
});
const byMap: RankLook = { line: (entry) => ({ lev: '', desc0: powerOf(entry), desc1: s_sgmap.Ins.Query(entry.val)?.sk_nickname }) };
const tournament: RankLook = { caption: BY_POINTS, likes: 'own', last: 31 };
const luckyBox: RankLook = { caption: BY_BOXES, tellsUnranked: true };
const leagueBoss: RankLook = { caption: BY_LEAGUE_BOSS, likes: 'rows' };

const ofHeroes: RankLook = {
  hasNumerals: true,
  line: () => ({ lev: '' }),
  reward: ownReward,
  own: (value) => (value > 0 ? ['Power', value] : undefined),
};
const ofEudemons: RankLook = {
  hasNumerals: true,
  line: ({ val }) => ({ lev: '', desc0: strGet(SCORE_PREFIX) + PowerFormate(val) }),
  reward: ownReward,
  own: (value) => (value > 0 ? ['Score', value] : undefined),
};

const looks: Readonly<Record<number, RankLook | undefined>> = {
  [Ranking.arenaOtherRewards]: { caption: BY_MAP, score: mapName },
  [Ranking.masterServer]: tournament,
  [Ranking.masterCrossServer]: tournament,
  [Ranking.arena]: {
    line: ({ val }) => ({ lev: '', desc0: strFormat(POINTS, val) }),
    reward: (place) => s_pk_daypos_award.Ins.FilterAward(Ranking.arenaWeek, place, ZXPVPMgr.Ins.GetBatch()),
    own: (value) => ['Point', value || FIRST_ARENA_POINTS],
  },
  [Ranking.power]: { line: () => ({ lev: '' }), own: ownPower },
  [Ranking.level]: { line: ({ lev }) => ({ lev: '', desc0: strFormat(LEVEL, lev) }), own: (value) => ['Lev', value] },
  [Ranking.powerWithRewards]: { line: ({ val }) => ({ desc0: strFormat(WINS, val) }), reward: ownReward, own: ownPower },
  [Ranking.points]: { hasNote: true, own: (value) => ['Point', value] },
  [Ranking.stages]: { score: mapName },
  [Ranking.otherPower]: { hasNote: true, own: (value) => ['Power', value] },
  [Ranking.floors]: { score: (value) => strFormat(FLOOR, (value % 100_000) + 1) },
  [Ranking.damage]: { caption: BY_HELP },
  [Ranking.elementTower1]: tower(mapIdOf(MapType.elementTower1, 1)),
  [Ranking.elementTower2]: tower(mapIdOf(MapType.elementTower2, 1)),
  [Ranking.elementTower3]: tower(mapIdOf(MapType.elementTower3, 1)),
  [Ranking.elementTower4]: tower(mapIdOf(MapType.elementTower4, 1)),
  ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((boss) => [Ranking.leagueBoss + boss, leagueBoss])),
  // Two lucky boxes, each with the ranking of the period before.
  ...Object.fromEntries([107, 108, 110, 111].map((topType) => [topType, luckyBox])),
  [Ranking.mapProgress]: byMap,
  [Ranking.openServerBoss]: { caption: BY_BOSS },
  [Ranking.weekendBoss]: { caption: BY_WEEKEND_BOSS },
  [Ranking.heroTrialGuilds]: byMap,
};

export function lookOf(topType: number): RankLook {
  if (isHeroRanking(topType)) return ofHeroes;
  return isEudemonRanking(topType) ? ofEudemons : (looks[topType] ?? {});
}

/** The texts of a row in the hall. */
export function lineOf(topType: number, entry: ToptenzUserInfo) {
  const usual = { lev: strFormat(LEVEL, entry.lev), desc0: strFormat(POWER, PowerFormate(entry.val)), desc1: '' };
  return { ...usual, ...lookOf(topType).line?.(entry) };
}

/** The label of a ranking's button. */
export function labelOfRanking(topType: number): string {
  const name = nameOf(topType);
  return name.length > LONGEST_LABEL && !ZX_GLOBAL.IS_NEED_UNIT_CONVERSION ? name.slice(0, LONGEST_LABEL - 1) : name;
}

function nameOf(topType: number): string {
  if (topType === GUILDS) return strGet(GUILDS_LABEL);
  if (isHeroRanking(topType)) return s_card.Ins.Query(topType)?.sk_name ?? '';
  if (isEudemonRanking(topType)) return s_item_type.Ins.QueryName(topType);
  return ZX_GLOBAL.TOPTENZ_INIT_SHOW.find(({ rank }) => rank === topType)?.str ?? '';
}
