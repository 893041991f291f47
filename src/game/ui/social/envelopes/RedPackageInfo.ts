import { strFormat } from '#core/base/strings';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { RedPackageCause, s_red_packege } from '#game/data/tables/s_red_packege';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/MsgT7VQ2';

/** A red envelope. A player's success is the reason for it. `getNum` of its `hbNum` shares are taken. */
export type RedPackageInfo = RecordOf<typeof wire.redEnvelope>;
export type UpdateRedPackage = RecordOf<typeof wire.parseUpdateRedPackageData.body>;
/** A player who has taken a share, and what it was. */
export type RedPackageGet = RecordOf<typeof wire.parseRedPackageGetListData.body>['takers'][number];

export interface RedPackageGetList {
  readonly idRedPackage: number;
  readonly redPackageGet: readonly RedPackageGet[];
}

/** The envelopes from which the player has taken a share. `getNum`: how many they are, according to the server. */
export interface RedPackageHistory {
  getNum: number;
  readonly idRedPackages: number[];
}

/** The numbers of an envelope's pictures. Each style has all of them. */
export const EnvelopePicture = { falling: 1, large: 2, seal: 3 } as const;

const rowOf = ({ hbType, param1 }: RedPackageInfo) => s_red_packege.Ins.QueryByType(hbType, param1);

export const pictureOf = (envelope: RedPackageInfo, picture: number): string =>
  `ywmain009_${picture}_${rowOf(envelope)?.sk_style ?? 1}_png`;

const FOR_RECHARGE = 22000324;
const FOR_HERO = 22000309;
const FOR_VIP = 22000310;
const FOR_MAP: Readonly<Record<number, number | undefined>> = {
  [RedPackageCause.eRPT_TRIAL_TOWER]: 22000311,
  [RedPackageCause.eRPT_LEAGUE_TRIAL]: 22000312,
  [RedPackageCause.eRPT_MAIN_MAP]: 22000313,
};

/** The reason for the envelope, as a text. Empty if the tables lack it. */
export function describe(envelope: RedPackageInfo): string {
  const { hbType, param1, param2 } = envelope;
  const filled = (text: number | undefined, ...values: unknown[]) => (text && values.every(Boolean) ? strFormat(text, ...values) : '');
  const own = rowOf(envelope)?.sk_rp_desc;
  if (own) return own;
  if (hbType === RedPackageCause.eRPT_RECHARGE) return filled(FOR_RECHARGE, s_rmbpackage_lev.Ins.Query(param2)?.sk_emoney_desc);
  if (hbType === RedPackageCause.eRPT_CARD_STAR)
    return filled(FOR_HERO, s_card.Ins.Query(param2)?.sk_name, s_card_frame.Ins.QueryQua(param1));
  if (hbType === RedPackageCause.eRPT_VIP) return strFormat(FOR_VIP, param1);
  return filled(FOR_MAP[hbType], s_sgmap.Ins.Query(param1)?.sk_nickname);
}

/** The player whose share is the largest. If there are several, the first one. */
export function luckiestOf(takers: readonly RedPackageGet[]): RedPackageGet | undefined {
  return [...takers].sort((a, b) => b.itemNum - a.itemNum).at(0);
}
