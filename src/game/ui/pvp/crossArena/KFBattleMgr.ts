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

/** Sends queries to the web service that knows the players of all servers in the group. */
export class KFBattleMgr {
  static get Ins(): KFBattleMgr {
    return singleton(this);
  }

  // The address is not the player's, and each new connection sets it again.
  static readonly keptAtRelogin = ['Ipurl'];

  /** The scheme and host of the service's address. */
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

  /** Requests the details of an opponent, and gives them to `ZXPKCSMgr`. */
  OnReqPKCSCardInfo(userId: number): void {
    this.ReqMerowCommon<CardInfoAnswer>('/cs_arena_card_info?', { pk_group: this.pkgroup, user_id: userId }, (answer) => {
      if (answer?.code === SUCCESS) ZXPKCSMgr.Ins.parseTargetAdd(targetOf(answer));
    });
  }

  /** Sends one query, and does not repeat it if it fails. The callback is called only if there is an answer; null if that is no JSON. */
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
