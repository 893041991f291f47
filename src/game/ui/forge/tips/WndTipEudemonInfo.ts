/*
 * Shows the details of one eudemon in a window that keeps the EudemonInfo it was opened with.
 * Callers either pass that object to Open(), or come through the registered entrance with an id,
 * which is looked up first. OnUpdateUI() then fills in the head, score, attributes, skills and
 * owner from the stored object, and a tap on a skill hands the same object on.
 */
import { strGet, strHtmlParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_eudemon_attr_qua } from '#game/data/tables/s_eudemon_attr_qua';
import { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { registerEntrance } from '#game/ui/entrances';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { EudemonSkill } from '#game/ui/eudemon/store/EudemonSkill';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';

const EUDEMON_GONE = 420000008;
const UNKNOWN_OWNER = 21000112;

const parts = {
  head: Component,
  szName: Label,
  score: Label,
  uName: Label,
  val: each(Label, 1, 5),
  weight: each(Image, 1, 5),
  skill: each(EudemonSkill, 1, 4),
};

/** The tip of a eudemon, the player's own or another's: its attributes with their grades, and its skills. */
export class WndTipEudemonInfo extends UIBase<typeof parts> {
  static get Ins(): WndTipEudemonInfo {
    return singleton(this);
  }

  private mInfo?: EudemonInfo;

  Open(eudemon: EudemonInfo | undefined): void {
    this.mInfo = eudemon;
    // The window opens only with a eudemon to show; otherwise the player gets a message instead.
    if (eudemon) UIMgr.Ins.OpenWindow(WND.WndTipEudemonInfo);
    else errorTip_strGet(EUDEMON_GONE);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.skill, (kind) => this.mInfo && MainCommon.OnEudemonSkill(this.mInfo, kind));
  }

  override OnUpdateUI(): void {
    const { ui, mInfo: eudemon } = this;
    if (!eudemon) return;
    // A eudemon with a szName of its own also shows the name of its type in brackets. If szName is
    // empty, kind is empty too and the brackets are left out.
    const kind = eudemon.szName && item.GetName(eudemon.nType);
    const param = new ItemParam()
      .SetEudInfo(eudemon)
      .SetName(eudemon.GetName() + (kind && `(${kind})`))
      .SetTipNone();
    item.SetParam(ui.head, param);
    item.SetParamName(ui.szName, param);
    ui.score.text = String(eudemon.GetScore());
    for (const [attribute, label] of ui.val.entries()) {
      label.text = String(eudemon.GetAllVal(attribute));
      // The grade is looked up with GetVal(), while the label above shows GetAllVal(). If no row
      // fits, the picture of grade 1 is used.
      ui.weight[attribute].source =
        `ywtybg033_${s_eudemon_attr_qua.Ins.QueryFitItem(eudemon.nType, attribute, eudemon.GetVal(attribute))?.sk_weight ?? 1}_png`;
    }
    for (const [slot, skill] of ui.skill.entries()) skill.show(eudemon, slot);
    // Comes after the loop, so that show() cannot bring the fourth skill back for a eudemon that
    // is not awake.
    if (!eudemon.bIsAwake) visible(ui.skill[4], false);
    const owner = ZxEudemonMgr.Ins.GetUserName(eudemon.idEudemon);
    // The fallback covers both a missing owner and an owner with an empty uName.
    SetUserNameWithGrowthVip(ui.uName, owner?.uName || strGet(UNKNOWN_OWNER), owner?.growthVip);
    // Must follow the call above, because the formatted name replaces the plain one in the same
    // label.
    if (owner?.strName) ui.uName.textFlow = strHtmlParse(owner.strName);
  }

  ReloginClearData(): void {
    this.mInfo = undefined;
  }
}

registerWindow('WndTipEudemonInfo', WndTipEudemonInfo, parts, DIALOG);
registerEntrance(Func.eudemonDetails, {
  open(idEudemon) {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(idEudemon, false);
    // An id that finds nothing is ignored here without the message that Open() would give.
    if (eudemon) WndTipEudemonInfo.Ins.Open(eudemon);
  },
});
