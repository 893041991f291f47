import '#core/controls/elements';
import '#game/map/link';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { SceneMgr } from '#core/scene/SceneMgr';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { AtkResult, IsAtkMiss } from '#game/battle/report/attacks';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import type { SC_Data } from '#game/battle/skill/SC_Data';
import { Arena, type Side } from '#game/battle/skill/testing/Arena';
import { initMap } from '#game/map/initMap';
import { MapMgr } from '#game/map/MapMgr';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { registerController } from '#game/ui/getWnd';
import { Stage } from '#platform/display/Stage';
import { Group } from '#platform/ui/Group';
import { skillRules } from '#world/battle/skillRules';
import { eudemons, heroes, monsters } from '#world/content/tables/heroes';

export const FIELD = { width: 720, height: 1280 };
const EUDEMON_PLACE = 22;
/** The kinds of skills whose targets are on the caster's own side, and those that change nobody's health. */
const HELPING = ['heal', 'bless', 'summon', 'protect', 'aura'];
const HARMLESS = ['bless', 'curse', 'summon', 'protect', 'aura'];

const ruleOf = (skillType: number) => skillRules.find(({ type }) => type === skillType);

export interface Order {
  skillType: number;
  /** The number of fighters on each side, from 1 to 9. */
  left: number;
  right: number;
  hasEudemons: boolean;
  /** The side and the place of the caster. */
  camp: 1 | 2;
  pos: number;
  /** The card type of the caster; 0 for the fighter who is at that place by default. */
  caster: number;
  targets: number;
  /** The health that each target loses or gains. */
  change: number;
  /** The result of each blow. */
  result: AtkResult;
  /** The battle speed that a player chooses, 1 to 4. */
  speed: number;
  /** The number of the ground's picture. */
  ground: number;
}

export const usualOrder: Order = {
  skillType: 1001,
  left: 6,
  right: 6,
  hasEudemons: true,
  camp: 1,
  pos: 2,
  caster: 0,
  targets: 3,
  change: 280,
  result: AtkResult.hit,
  speed: 1,
  ground: 1,
};

const isEudemonSkill = (type: number) => type >= 880000 && type < 890000;

/** Makes a side of `count` fighters, who take the places in the order of `PLACES`. */
const lineUp = (ids: readonly string[], count: number, eudemon: number | undefined): Side => ({
  fighters: Object.fromEntries(Array.from({ length: count }, (_, i) => [PLACES[i], Number(ids[i % ids.length])])),
  eudemon,
});
const PLACES = [2, 5, 1, 3, 4, 6, 8, 7, 9];

/** The game's battlefield, as large as a phone's screen. Its line-ups cast the skills that they are told to. */
export class Battlefield extends Group {
  private arena?: Arena;
  private isStarted = false;

  constructor() {
    super();
    this.width = FIELD.width;
    this.height = FIELD.height;
  }

  /** Starts the game's own singletons on a stage that nobody draws, because only the map is shown here. */
  start(): void {
    if (this.isStarted) return;
    this.isStarted = true;
    // This window counts the damage beside the map, and isn't shown here.
    registerController('WndBattleLineUp', { Ins: { UpdateDmgNum: () => {} } });
    const { width, height } = FIELD;
    Object.assign(gGameCfg, { stdWidth: width, minWidth: width, maxWidth: width, minHeight: height, maxHeight: height });
    const stage = new Stage(width, height);
    ZXScreenAdapter.Ins.calculateStageSize('', width, height);
    SceneMgr.Ins.Init(stage);
    RhythmMgr.Ins.Init();
    initMap(stage);
    this.addChild(MapMgr.Ins);
    WorldInfoMgr.Ins.SetCameraPos(0, 0, true);
  }

  /** Sets up both sides again and lets one of them cast the skill. */
  play(order: Order): void {
    this.setUp(order);
    this.cast(order);
  }

  setUp({ skillType, left, right, hasEudemons, camp, pos, caster, speed, ground }: Order): void {
    BattleFunc.setBtlFR_STD_Index(speed);
    MapMgr.Ins.CreateBattleMap(`map${ground}_jpg`);
    const isEudemon = isEudemonSkill(skillType);
    const [own, other] = Object.keys(eudemons).map(Number);
    const eudemon = isEudemon ? Math.min(skillType - 80000, 800003) : own;
    const sides = [
      lineUp(Object.keys(heroes), left, hasEudemons || (isEudemon && camp === 1) ? (camp === 1 ? eudemon : own) : undefined),
      lineUp(
        [...Object.keys(monsters), ...Object.keys(heroes).reverse()],
        right,
        hasEudemons || (isEudemon && camp === 2) ? other : undefined,
      ),
    ];
    if (caster) sides[camp - 1] = { ...sides[camp - 1], fighters: { ...sides[camp - 1].fighters, [pos]: caster } };
    this.arena = new Arena(sides[0], sides[1]);
    if (ruleOf(skillType)?.kind === 'heal') for (const role of this.arena.fighters) role.SetHP(role.AttrMgr.GetAttr(RoleAttr.hp) / 2);
  }

  cast({ skillType, camp, pos, targets, change, result }: Order): void {
    const { arena } = this;
    if (!arena) return;
    const { kind = 'strike', buff } = ruleOf(skillType) ?? {};
    const helps = HELPING.includes(kind);
    const misses = !helps && IsAtkMiss(result);
    const amount = misses || HARMLESS.includes(kind) ? 0 : change;
    const side = helps ? camp : BattleFunc.GetTargetCamp(camp);
    const struck = arena.fighters.filter((role) => role.Camp === side).slice(0, targets);
    arena.cast({
      skillType,
      camp,
      pos: isEudemonSkill(skillType) ? EUDEMON_PLACE : pos,
      targets: struck.map((role) => ({
        camp: side,
        pos: role.CampPos,
        change: helps ? amount : -amount,
        result: helps ? AtkResult.hit : result,
      })),
      buff: misses ? undefined : buff?.type,
    });
  }

  get isBusy(): boolean {
    return !!this.arena?.isBusy;
  }

  /** The show that is playing now, with its progress. */
  show(skillType: number): SC_Data | undefined {
    for (const role of this.arena?.roles ?? [])
      for (const show of role.SkillMgr.GetDeqCastInfo()) if (show.RawSkillType === skillType) return show;
    return undefined;
  }

  clear(): void {
    if (this.isStarted) RoleMgr.Ins.DestroyBattle();
    this.arena = undefined;
  }
}
