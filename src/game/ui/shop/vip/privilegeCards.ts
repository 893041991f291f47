import { strFormat } from '#core/base/strings';
import type { ItemBase } from '#game/data/ItemBase';
import { s_activity_config, type s_activity_config_item } from '#game/data/tables/s_activity_config';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_privilege_card } from '#game/data/tables/s_privilege_card';
import { FuncPreShow } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { itemsOfPack } from '#game/ui/activity/frame/page/packs';
import { E_KATA_PKG_TYPE, KATA_MAX_BAG } from '#game/ui/kata/cards/KataInfo';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { ZxVoyageMgr } from '#game/ui/pve/voyage/ZxVoyageMgr';
import { LocalAct } from '#wire/LocalAct';
import { funcOfCard, TIMED_CARDS, VOYAGE_CARDS } from './cardTerms';
import { E_PRIVILEGE, ZXPrivilegeMgr } from './ZXPrivilegeMgr';

const NEEDS_CARD = 22000282;
const KATA_CARD_DESC = 320000476;

/** The group of `s_activity_config` that lists the cards. */
const CARDS = 6;

/** A card as its row shows it. */
export interface PrivilegeCard {
  readonly actID: number;
  readonly icon: string;
  readonly title: string;
  readonly descId: number;
  readonly gifts: readonly ItemBase[];
  readonly isBuy: boolean;
  /** The buy type if the card costs diamonds, or the recharge package if it costs money. The other one is 0. */
  readonly sacType: number;
  readonly rmbPackage: number;
  /** When the card ends, in seconds of server time; 0 if it does not. */
  readonly endTime: number;
  /** A text with the card that must be bought first; empty if there is none. */
  readonly extaDesc: string;
}

export const openInfoOf = (actID: number) => ZXGoFuncMgr.Ins.GetOpenInfo(funcOfCard(actID), true);

/** Cards that can be bought come first, then those that the player owns, and then those that are still locked. */
export function privilegeCards(): PrivilegeCard[] {
  const rank = ({ actID, isBuy }: PrivilegeCard) => (openInfoOf(actID).bOpen ? Number(isBuy) : 2);
  const cards = s_activity_config.Ins.QueryArr(CARDS).flatMap((row) => (isListed(row.sk_actID) && cardOf(row)) || []);
  return cards.sort((a, b) => rank(a) - rank(b));
}

/** The kata card is only listed for players who have opened all positions of their kata bag. */
function isListed(actID: number): boolean {
  if (actID !== LocalAct.kataCard) return FuncPreShow(funcOfCard(actID));
  return ZXKataMgr.Ins.GetMaxPos(E_KATA_PKG_TYPE.bag, false) >= KATA_MAX_BAG;
}

function cardOf({ sk_actID: actID, sk_icon: icon, sk_extra: title }: s_activity_config_item): PrivilegeCard | undefined {
  const terms = voyageCard(actID) ?? timedCard(actID) ?? kataCard(actID);
  return terms && { actID, icon, title, sacType: 0, rmbPackage: 0, endTime: 0, extaDesc: '', ...terms };
}

function voyageCard(actID: number) {
  const at = VOYAGE_CARDS.findIndex((card) => card.actID === actID);
  if (at < 0) return undefined;
  const { descId, sacType, giftSetting, owned } = VOYAGE_CARDS[at];
  const before = VOYAGE_CARDS[at - 1];
  const extaDesc =
    before && !ZxVoyageMgr.Ins[before.owned] ? strFormat(NEEDS_CARD, s_activity_config.Ins.Query(before.actID)?.sk_extra ?? '') : '';
  return { descId, sacType, extaDesc, isBuy: ZxVoyageMgr.Ins[owned], gifts: s_gift.Ins.Query(s_config.Ins.QueryVal(giftSetting)) };
}

function timedCard(actID: number) {
  const card = TIMED_CARDS.find((timed) => timed.actID === actID);
  if (!card) return undefined;
  const endTime = ZXComAttrMgr.Ins.Query(card.endAttr, 0);
  return { ...soldAs(card.rmbPackage), descId: card.descId, endTime, isBuy: endTime > TimeSeviceGet.Ins.NowSec };
}

function kataCard(actID: number) {
  if (actID !== LocalAct.kataCard) return undefined;
  const kata = E_PRIVILEGE.PRIVILEGE_CARD_KATACARD;
  return { ...soldAs(s_privilege_card.Ins.QueryRmbLev(kata)), descId: KATA_CARD_DESC, isBuy: !!ZXPrivilegeMgr.Ins.GetInfo(kata) };
}

const soldAs = (rmbPackage: number) => ({ rmbPackage, gifts: itemsOfPack({ packageId: rmbPackage }) });
