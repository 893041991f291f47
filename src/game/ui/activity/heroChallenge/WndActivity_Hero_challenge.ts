import { Observer } from '#core/host/Observer';
import { ComponentEx } from '#core/ui/ComponentEx';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { openRules } from '#game/ui/common/openTips';
import { nextMapOf } from '#game/ui/formation/editor/fights';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { fightWhile } from '../bosses/actFight';
import { Countdown } from '../frame/page/Countdown';
import { isStillRunning } from '../frame/page/ending';
import { resumeChallenge, StageState, type TblData, WndActivity_Hero_challengetbl } from './WndActivity_Hero_challengetbl';

const RULES = 30000000411;
const NONE = -1;
/** The map types of its cycles. */
const CYCLES = [MapType.heroChallenge1, MapType.heroChallenge2, MapType.heroChallenge3, MapType.heroChallenge4];

const parts = {
  backGround: Image,
  /** A decoration for each cycle. */
  yw169_: each(Group, 1, 4),
  list: rows(WndActivity_Hero_challengetbl),
  left_time: Label,
  btnRule: Button,
};

/** The hero challenge: the third entry of the carnival, whose skin holds it as `Comp_Hero_challenge`. */
export class WndActivity_Hero_challenge extends ComponentEx<typeof parts> {
  private isStarted = false;
  private readonly countdown = new Countdown(this, { to: 'end' }, () => this.info);

  get MapType(): number {
    return this.info?.u32Param2 ?? NONE;
  }

  /** The cycle, from 0. */
  GetAround(): number {
    return this.info ? this.MapType - MapType.heroChallenge1 : NONE;
  }

  /** Called when the carnival shows this panel, and again whenever it redraws. */
  UpdSkinName(): void {
    const isNewlyShown = !this.isStarted;
    this.isStarted = true;
    Observer.addEventListener(Evt.battleAwardHandled, this.OnUpdateUI, this);
    this.countdown.start();
    this.OnUpdateUI();
    if (isNewlyShown) resumeChallenge();
  }

  OnClear(): void {
    this.isStarted = false;
    Observer.removeEventListener(Evt.battleAwardHandled, this.OnUpdateUI, this);
    this.countdown.stop();
    if (this.curSkin) fillList(this.ui.list, []);
  }

  override OnCreate(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
    if (this.isStarted) this.UpdSkinName();
  }

  OnUpdateUI(): void {
    const { ui } = this;
    if (!this.curSkin) return;
    const cycle = this.GetAround();
    this.Part_List();
    ui.backGround.source = ZX_GLOBAL.GET_HERO_CHALLENG_BG(cycle);
    for (const [n, group] of ui.yw169_.entries()) visible(group, `yw169_${n}` === ZX_GLOBAL.GET_HERO_CHALLENG_BG_GROUP(cycle));
    MoveListFocus(ui.list, 0, 0);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.OnClear();
  }

  private get info(): ActInfo | undefined {
    return ActInfoMgr.Ins.QueryActInfo(Act.heroChallenge);
  }

  /** Lists the stage to fight first, then the locked ones and the passed ones. */
  private Part_List(): void {
    const stages = Object.values(s_sgmap.Ins.QueryMapGroup(this.MapType) ?? {});
    const next = ZXActivityMapMgr.Ins.GetPassMapbyAType(this.MapType) + 1;
    const entries = stages.map(
      (Info): TblData => ({
        ItemArr: s_gift.Ins.Query(Info.sk_boss_gift),
        Info,
        MapType: this.MapType,
        state: Info.sk_id < next ? StageState.passed : Info.sk_id > next ? StageState.locked : StageState.next,
      }),
    );
    entries.sort((a, b) => a.state - b.state || a.Info.sk_id - b.Info.sk_id);
    fillList(this.ui.list, entries);
  }
}

registerView('WndActivity_Hero_challenge', WndActivity_Hero_challenge, parts, 'Activity_Hero_challengeSkin');
registerFightMode(
  CYCLES,
  fightWhile(() => isStillRunning(Act.heroChallenge), nextMapOf),
);
