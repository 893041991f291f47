/*
 * Prepares the fusion of a main eudemon with a single material and previews the outcome.
 * `PartUI_Attr` fills the main side and the cost first, then, once a material is chosen, builds a
 * preview eudemon with `fused` and reads the resulting values and scores from it. `feed` checks
 * the cost and sends both ids, and `openResult` hands the new and the old state to the result
 * window.
 */
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { CallType, NO_SKILL_KIND } from '../picker/materials';
import { WndEudemonsChoice } from '../picker/WndEudemonsChoice';
import { showCost } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { fused, fusionLines } from './attributeLines';
import { FeedingWindow } from './FeedingWindow';
import { WndEudemonsFuseSuc } from './WndEudemonsFuseSuc';

const RULES = 410000554;

const parts = { endPreScore: Label, endScore: Label, endAddScore: Label, costType: Image, costNum: Label };

/** Fuses a eudemon with one of its group: each attribute keeps the larger value. */
export class WndEudemonsFuse extends FeedingWindow<typeof parts> {
  static get Ins(): WndEudemonsFuse {
    return singleton(this);
  }

  protected readonly guard = new RequestGuard(Evt.eudemonFuseAnswered);
  protected readonly ruleText = RULES;

  Open(main: EudemonInfo | undefined): void {
    if (!main) return;
    this.mMainEudemon = main;
    UIMgr.Ins.OpenWindow(WND.WndEudemonsFuse);
  }

  protected PartUI_Attr(main: EudemonInfo, material?: EudemonInfo): void {
    const { ui } = this;
    const score = main.GetFuseScore();
    this.showColumn('cur', main, (attribute) => main.GetVal(attribute));
    ui.curScore.text = ui.endPreScore.text = String(score);
    // Stands before the check for a material, so the cost is visible even while no partner is
    // chosen.
    if (main.row) showCost(ui.costType, ui.costNum, main.row.sk_grow_cost_type, main.row.sk_grow_cost_num);
    if (!material) return;

    // The result is a separate preview object, so its scores can be read without a request. With
    // 120 in the main eudemon and 150 in the material, the preview holds 150.
    const result = fused(main, material);
    const lines = fusionLines(main, material);
    this.showColumn('add', material, (attribute) => result.GetVal(attribute));
    // Arrows and lines are matched by position, so `addup` must not have more entries than there
    // are attributes. Equal values give no arrow.
    for (const [i, arrow] of ui.addup.entries()) visible(arrow, !!lines[i].rises);
    ui.attributes.show(lines);
    ui.addScore.text = String(material.GetFuseScore());
    ui.endScore.text = String(result.GetFuseScore());
    // The gain is the preview's score minus the main one's, not the material's score: 3000 before
    // and 3400 after shows 400.
    ui.endAddScore.text = String(result.GetFuseScore() - score);
  }

  protected OnBtnAdd(): void {
    WndEudemonsChoice.Ins.Open(NO_SKILL_KIND, this.mMainEudemon, this.mSelList, CallType.fuse);
  }

  /**
   * Only the first selected eudemon is used. Without a table row there is no known cost, and
   * nothing is sent.
   */
  protected feed(main: EudemonInfo, [material]: readonly EudemonInfo[]): void {
    const { row } = main;
    if (row && MainCommon.CheckItemNum(row.sk_grow_cost_type, row.sk_grow_cost_num, true))
      this.grow(main, MsgT7VQ2.CreateEudemonMergeReq(main.idEudemon, material.idEudemon));
  }

  protected openResult(now: EudemonInfo, before: EudemonInfo): void {
    WndEudemonsFuseSuc.Ins.Open(now, before);
  }
}

registerWindow('WndEudemonsFuse', WndEudemonsFuse, parts, DIALOG);
