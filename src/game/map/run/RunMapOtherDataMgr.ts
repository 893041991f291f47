import { RandGet, random_shuffle } from '#core/base/random';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Attr } from '#wire/Attr';
import { Ranking } from '#wire/Ranking';
import { RunMapOthersMgr } from './RunMapOthersMgr';
import { RunMapRole } from './RunMapRole';

const LAST_POSITION = 19;
const MOST_TOP_ROLES = 10;

/** The other players who may appear on the running map: the best of the arena, and those with a similar progress. */
export class RunMapOtherDataMgr {
  static get Ins(): RunMapOtherDataMgr {
    return singleton(this);
  }

  private topRoles: readonly RunMapRole[] = [];
  private norRoles: RunMapRole[] = [];

  OnLoginEnd(): void {
    this.QueryTopTenRoles();
    this.QueryNorRoles();
  }

  QueryTopTenRoles(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.arena, 0, LAST_POSITION, true);
  }

  QueryNorRoles(): void {
    MsgKVRE.createQueryUserMaxMap().send();
  }

  // ---- the answer, player by player

  Begin(): void {
    this.norRoles = [];
  }

  Add(role: Partial<RunMapRole>): void {
    this.norRoles.push(Object.assign(new RunMapRole(), role));
  }

  End(): void {
    RunMapOthersMgr.Ins.OnMsgRet();
  }

  // ---- who appears

  /** Some of them in random order. The best appear only now and then, and nobody appears twice. */
  RandRoles(): RunMapRole[] {
    const me = ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
    const chosen: RunMapRole[] = [];
    if (RandGet(100) <= ZX_GLOBAL.RAND_RUNMAP_TOPTEN_ROLES_RATE) {
      if (!this.topRoles.length) this.topRoles = bestPlayers();
      chosen.push(...this.topRoles.slice(0, ZX_GLOBAL.RAND_RUNMAP_TOPTEN_ROLES_AMOUNT).filter(({ id }) => id !== me));
    }
    const others = this.norRoles.slice(0, ZX_GLOBAL.RAND_RUNMAP_NORMAL_ROLES_AMOUNT);
    chosen.push(...others.filter(({ id }) => id !== me && !this.topRoles.some((top) => top.id === id)));
    random_shuffle(chosen);
    return chosen;
  }

  ReloginClearData(): void {
    this.topRoles = [];
    this.norRoles = [];
  }
}

/** The first players of the ranking, up to the first empty position. */
function bestPlayers(): RunMapRole[] {
  const players: RunMapRole[] = [];
  const ranking = ZXToptenzMgr.Ins.GetTData(Ranking.arena)?.allTUInfo;
  for (let position = 1; position <= MOST_TOP_ROLES; position++) {
    const player = ranking?.get(position);
    if (!player?.idRole) break;
    const { idRole: id, name, lookface: lookFace, qua, avatarUrl } = player;
    players.push(Object.assign(new RunMapRole(), { id, name, lookFace, qua, avatarUrl }));
  }
  return players;
}
