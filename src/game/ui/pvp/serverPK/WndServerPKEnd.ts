import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { AttrObser } from '#game/msg/AttrObser';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { hallParts } from '../guessing/hallParts';
import { ZXToptenzMgr } from '../rankings/ZXToptenzMgr';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const NOBODY = 320000129;
const PLACES = 8;

const parts = { ...hallParts, pos_name: each(Label, 1, PLACES), head: each(Component, 1, PLACES), pos_lev: each(Label, 1, PLACES) };

/** The eight players who fight for the server. Until they are known, the best players of the family ladder. */
export class WndServerPKEnd extends UIBase<typeof parts> {
  static get Ins(): WndServerPKEnd {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerPKEnd);
  }

  OnTimer(): void {
    const { ui } = this;
    const { name, step, left } = ZXServerPKMgr.Ins.GetRoundTime();
    [ui.cur_round.text, ui.cur_state.text, ui.left_time.text] = [name, step, left];
    visible(ui.btnForm, ZXServerPKMgr.Ins.ShowForm());
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnForm, () => getWnd('WndForm').Open(FormType.serverPk));
  }

  override OnInit(): void {
    for (const event of [Evt.rankingArrived, Evt.serverPkQualificationArrived, Evt.serverPkMatchesArrived])
      this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.serverPkBestPlace, this.OnUpdateUI);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.familyKing, 0, PLACES - 1);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const model = ZXServerPKMgr.Ins;
    const holders = model.IsLock() ? model.GetSvrPkUser() : ZXToptenzMgr.Ins.GetTUInfoAll(Ranking.familyKing);
    for (const [place, face] of ui.head.entries()) {
      const holder = holders?.get(place);
      SetUserNameWithGrowthVip(ui.pos_name[place], holder?.name ?? strGet(NOBODY), holder?.growthVip);
      ui.pos_lev[place].text = holder ? String(holder.lev) : '';
      face.visible = !!holder;
      if (holder) head.SetHead(face, tmpHeadParam.get().SetTargetInfo(holder).SetLev(0));
    }
    ui.my_pos.text = model.GetMyPos();
    ui.my_history_pos.text = model.GetHistoryPos();
    this.OnTimer();
  }
}

registerWindow('WndServerPKEnd', WndServerPKEnd, parts);
