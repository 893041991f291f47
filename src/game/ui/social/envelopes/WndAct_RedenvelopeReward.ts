import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeServer_YYMMDDHHMM } from '#game/model/packedTimes';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ActPage, type PageSpec } from '#game/ui/activity/frame/page/ActPage';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { registerActs } from '#game/ui/activity/frame/registry';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { WndAct_RedenvelopOpenList } from './WndAct_RedenvelopOpenList';

/**
 * The activities, in the order in which they are shown. `way`: where the player can make progress; the default is the recharge centre.
 * `priced`: the text of the goal contains a sum.
 */
const GROUPS = [
  { acts: [11000, 11001, 11002], rule: 320000574, target: 320000555, way: Func.leagueShop },
  { acts: [5000, 5001, 5002], rule: 320000575, target: 320000551 },
  { acts: [5003, 5004], rule: 320000576, target: 320000556, priced: true },
];
const ACTS = GROUPS.flatMap(({ acts }) => acts);

const FOR_PLAYER = 320000550;
const PROGRESS = 320000552;
const CLAIM = 320000553;
const GO = 320000554;
const REACHED = 0x60fe00;
const NOT_REACHED = 0xffffff;
const DIAMONDS_A_UNIT = 10;

const parts = { title: Label, rule: Label, target: Label, prg: Label, timer: Label, btnGet: Button, flagBtn: UIComponent, btnLog: Button };

/** The activity of red envelopes. It shows one reward after another. Each has a goal for the day. */
export class WndAct_RedenvelopeReward extends ActPage<typeof parts> {
  static get Ins(): WndAct_RedenvelopeReward {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_RedenvelopeReward,
    act: () => this.GetActInfo()?.ActID,
    countdown: { to: 'midnight', form: 'clock', label: 'timer' },
    redraw: { amounts: [Item.diamonds] },
  };

  Open(): void {
    this.OpenWnd();
  }

  IsActID(actId: number): boolean {
    return ACTS.includes(actId);
  }

  /** The first activity with something to claim, or that is running and not completed. */
  GetActInfo(): ActInfo | undefined {
    const acts = ActInfoMgr.Ins;
    const now = getTimeServer_YYMMDDHHMM();
    const isCurrent = ({ ActID, startTime, endTime }: ActInfo) =>
      acts.QueryIsCanGet(ActID) || (!acts.QueryIsDone(ActID) && startTime <= now && now < endTime);
    return ACTS.flatMap((actId) => acts.QueryActInfo(actId) ?? []).find(isCurrent);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
    this.tap(this.ui.btnLog, () => WndAct_RedenvelopOpenList.Ins.Open());
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    ui.title.text = strFormat(FOR_PLAYER, ZXComAttrMgr.Ins.Query(Attr.roleName, ''));
    const line = ActInfoMgr.Ins.QueryDoing(this.mActID);
    if (!info || !line) return;
    const { rule, target, priced } = groupOf(this.mActID);
    const { maxPrg, u32Param2 } = line;
    ui.rule.text = strGet(rule);
    ui.target.text = priced ? strFormat(target, Math.floor(u32Param2 / DIAMONDS_A_UNIT), maxPrg) : strFormat(target, maxPrg);
    ui.prg.text = strFormat(PROGRESS, Math.min(info.curPrg, maxPrg), maxPrg);
    ui.prg.textColor = info.curPrg >= maxPrg ? REACHED : NOT_REACHED;
    ui.btnGet.label = strGet(canClaim(this.mActID) ? CLAIM : GO);
    visible(ui.flagBtn, canClaim(this.mActID));
  }

  private OnBtnGet(): void {
    const actId = this.mActID;
    const line = ActInfoMgr.Ins.QueryDoing(actId);
    if (line && canClaim(actId)) {
      claimLine(line.id, () => ActInfoMgr.Ins.QueryIsDone(actId) && this.CloseWnd());
      return;
    }
    const { way } = groupOf(actId);
    if (way) ZXGoFuncMgr.Ins.OnGoFunc(way);
    else getWnd('WndRmbMain').Open();
    getWnd('WndActMain').SimpleClose();
    this.CloseWnd();
  }
}

const groupOf = (actId: number) => GROUPS.find(({ acts }) => acts.includes(actId)) ?? GROUPS[0];
const currentAct = (): number => WndAct_RedenvelopeReward.Ins.GetActInfo()?.ActID ?? 0;

/** Whether the activity's first unclaimed line can be claimed. */
function canClaim(actId: number): boolean {
  const line = actId ? ActInfoMgr.Ins.QueryDoing(actId) : undefined;
  return !!line && !!ActInfoMgr.Ins.QueryActItemPrg(actId, line.id)?.canGet;
}

registerWindow('WndAct_RedenvelopeReward', WndAct_RedenvelopeReward, parts, DIALOG);
registerActs(ACTS, { page: 'WndAct_RedenvelopeReward', onlyDot: canClaim });
registerEntrance(Func.redEnvelopeRewards, {
  open: () => WndAct_RedenvelopeReward.Ins.Open(),
  shown: (func) => FuncOpen(func) && !!currentAct(),
  dot: () => canClaim(currentAct()),
  end: () => TimeSeviceGet.Ins.now + TimeSeviceGet.Ins.GetCurToNextDayTm(),
});
