import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { ZXServerIpMgr } from '#loader/account/ZXServerIpMgr';
import { host } from '#platform/host/Host';
import { CSTargeInfo } from './CSTargeInfo';
import { ZXPKCSMgr } from './ZXPKCSMgr';

type Fields = Readonly<Record<string, unknown>>;

interface CardInfoAnswer {
  readonly code?: number;
  readonly user_info: Fields;
  readonly card_info?: readonly (Fields | null)[];
}

const SUCCESS = 1;

/** The web service that knows the players of all servers of the group. */
export class KFBattleMgr {
  static get Ins(): KFBattleMgr {
    return singleton(this);
  }

  // Each connection names the address anew.
  static readonly keptAtRelogin = ['Ipurl'];

  /** Scheme and host. */
  Ipurl = '';

  /** The group of servers that fight each other. */
  get pkgroup(): number {
    return ownServer()?.sk_pkgroup ?? 0;
  }

  /** The group of servers that chat with each other. */
  get pkgroup2(): number {
    return ownServer()?.sk_pkgroup2 || this.pkgroup;
  }

  setIpurl(address: string): void {
    this.Ipurl = address;
    log.Print(`cross-server address: ${address}`);
  }

  /** Looks up an opponent; `ZXPKCSMgr` keeps him. */
  OnReqPKCSCardInfo(userId: number): void {
    this.ReqMerowCommon<CardInfoAnswer>('/cs_arena_card_info?', { pk_group: this.pkgroup, user_id: userId }, (answer) => {
      if (answer?.code === SUCCESS) ZXPKCSMgr.Ins.parseTargetAdd(targetOf(answer));
    });
  }

  /** One query, which is not repeated. The callback gets null for an answer that is no JSON, and is not called without one. */
  ReqMerowCommon<Answer>(
    path: string,
    params: Readonly<Record<string, number>>,
    callback: (answer: Answer | null) => void,
    owner?: unknown,
  ): void {
    if (!this.Ipurl) return;
    const query = Object.entries(params).map(([name, value]) => `${name}=${Number(value)}`);
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    host.http.send({ url: this.Ipurl + path + query.join('&'), headers, as: 'text' }, ({ status, text }) => {
      if (status < 200 || status >= 300 || !text) return;
      try {
        callback.call(owner, parsed(text));
      } catch (error) {
        log.SendError(`async data Req crash () ${error}`);
      }
    });
  }
}

const ownServer = () => ZXServerIpMgr.Ins.Get_s_serverip(ZXAccMgr.Ins.SELSVRID);

function parsed<T>(text: string): T | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

const number = (value: unknown): number => Number(value) || 0;

function targetOf({ user_info: user, card_info }: CardInfoAnswer): CSTargeInfo {
  const cards = (card_info ?? []).map((card) => ({
    card_type: number(card?.card_type),
    card_lev: number(card?.card_lev),
    card_star: number(card?.star),
    pos: number(card?.pos),
  }));
  return Object.assign(new CSTargeInfo(), {
    id: number(user.uid),
    name: String(user.name ?? ''),
    power: number(user.battle_power),
    look_face: number(user.lookface),
    nHeadFrame: number(user.lookface_frame),
    growthVip: number(user.growth_vip),
    nFacadeCard: number(user.facade_card),
    medalLev: number(user.medal_lev),
    gs_id: number(user.gs_id),
    nNameFrame: number(user.name_frame),
    god_weapon_type: number(user.god_weapon_type),
    god_weapon_star: number(user.god_weapon_star),
    arrCard: cards.filter(({ card_type }) => card_type),
  });
}
