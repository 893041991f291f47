import { strFormat } from '#core/base/strings';
import { RingGroup } from '#core/controls/scroll/RingGroup';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_gift } from '#game/data/tables/s_gift';
import { s_roguelike_floor_box } from '#game/data/tables/s_roguelike_floor_box';
import { getWnd } from '#game/ui/getWnd';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { showBox, starBoxParts } from '../../parts/StarBoxes';
import { CAMPS, FLOOR_BOXES } from '../maze';
import { RoguelikeMgr } from '../RoguelikeMgr';
import { BoxState, boxState } from './floorBoxes';
import { type CampEntry, WndRoguelike_Camp_tbl } from './WndRoguelike_Camp_tbl';

const FLOOR = 420000606;

const parts = {
  ...starBoxParts,
  boxNum: each(Label, 0, FLOOR_BOXES - 1),
  title: Label,
  ringGroup: RingGroup,
  btnLast: Button,
  btnNext: Button,
  btnGo: Button,
};

/** One opening of the window. */
export interface FloorVisit {
  /** The floor and its finished camps when the ring last turned by itself. Since then the player may have turned it elsewhere. */
  turnedFor?: string;
}

const floorView = () => getWnd('WndRoguelikeChoice');
const boxesOfFloor = () => s_roguelike_floor_box.Ins.Query(RoguelikeMgr.Ins.GetCurFloor());

/** The current floor: its camps on a ring, and its boxes. */
export class WndRoguelikeChoice_Tbl extends BaseItemRenderer<typeof parts, FloorVisit> {
  private readonly camps = new ArrayCollection(CAMPS.map((camp): CampEntry => ({ camp, choose: () => this.choose(camp) })));

  override OnCreateTbl(): void {
    const { ui } = this;
    ui.ringGroup.itemRenderer = WndRoguelike_Camp_tbl;
    ui.ringGroup.dataProvider = this.camps;
    this.tap(ui.btnGo, () => floorView().OnBtnGo(this.mCamp));
    this.tap(ui.btnNext, () => this.choose(this.mCamp + 1));
    this.tap(ui.btnLast, () => this.choose(this.mCamp - 1));
    for (const boxes of [ui.btnBox, ui.boxEft]) this.tap<(typeof boxes)[0]>(boxes, (box) => this.OnBtnBox(box));
  }

  OnDataChg(): void {
    this.ui.title.text = strFormat(FLOOR, RoguelikeMgr.Ins.GetCurFloor());
    this.PartUI_Boxes();
    this.PartUI_Ring();
  }

  /** The camp at the front of the ring. It is read from the ring, because a ring that is turning ignores new choices. */
  private get mCamp(): number {
    return CAMPS[this.ui.ringGroup.GetActIndex()];
  }

  /** After the last camp comes the first one again. */
  private choose(camp: number): void {
    this.ui.ringGroup.ActItem((camp - 1 + CAMPS.length) % CAMPS.length);
  }

  /** Turns to the first camp that is not finished, when the window opens and whenever the player has finished a camp. */
  private PartUI_Ring(): void {
    const { ui, data, camps } = this;
    const floor = RoguelikeMgr.Ins.GetCurFloor();
    const progress = `${floor},${RoguelikeMgr.Ins.GetUserInfo()?.nCampMapFlag}`;
    camps.allUpdated();
    if (data.turnedFor === progress) return;
    data.turnedFor = progress;
    ui.ringGroup.validateNow();
    this.choose(RoguelikeMgr.Ins.GetFloorFirstCamp(floor));
  }

  private PartUI_Boxes(): void {
    const { ui } = this;
    const [info, thresholds] = [RoguelikeMgr.Ins.GetUserInfo(), boxesOfFloor()?.GetNum];
    ui.bar.value = Math.floor((100 * (info?.MapCount ?? 0)) / CAMPS.length);
    for (const [box, label] of ui.boxNum.entries()) {
      const state = thresholds && boxState(info, thresholds, box);
      label.text = String(thresholds?.[box] ?? '');
      showBox(ui, box, state === BoxState.claimable, state === BoxState.claimed);
    }
  }

  private OnBtnBox(box: number): void {
    const row = boxesOfFloor();
    if (!row) return;
    if (boxState(RoguelikeMgr.Ins.GetUserInfo(), row.GetNum, box) === BoxState.claimable) floorView().Claim(box);
    else TipsReward.Ins.Create(s_gift.Ins.Query(row.GetGift(box)), `btnBox${box}`, this);
  }
}

registerView('WndRoguelikeChoice_Tbl', WndRoguelikeChoice_Tbl, parts, 'Roguelike_Choice_tblSkin');
