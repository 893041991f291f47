/*
 * Lists the medals with their bonuses on two pages and highlights the one whose level is in
 * mMedalLev. The ways of opening all end in openFor, which stores the player and the medal, picks
 * the page and opens the window. If another player's details are not at hand, the window opens
 * with nothing marked, OnInit asks for them, and their arrival marks the medal and draws again.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { GetEffectStr } from '#game/data/tables/s_effect';
import { s_league_job_buff, type s_league_job_buff_item } from '#game/data/tables/s_league_job_buff';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { IsMe, IsUserID } from '#game/ui/common/main/players';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { ownMedalLev } from '#game/ui/formation/lineUp/leagueBadges';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { AnyClass } from '#platform/ui/properties';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';

const MEDAL_NAME = 320000102;
const WON_BY = 320000103;
/**
 * Levels 1 to 5 are on the low page and 6 to 11 on the high one. The high page fills all six
 * slots, and the low page leaves the last one empty.
 */
const LAST_OF_LOW_PAGE = 5;
const SLOTS = 6;
const BONUSES = 4;
const MARKED_WAY = 0xb3540a;
const MARKED_BONUS = 0x2f7a14;
const GREY = 0x7d7468;

const slots = <T extends object>(cls: AnyClass<T>) => each(cls, 0, SLOTS - 1);

const parts = {
  g: slots(Group),
  g_icon: slots(Group),
  job_icon: slots(Image),
  job_desc: slots(Label),
  get_desc: slots(Label),
  btnCheck: ToggleButton,
  g_rule: Group,
};

const detailsOf = (idUser: number) => ZXPlayerMgr.Ins.QueryPlayer(idUser, FormType.defence);

/** What the eleven medals give, on two pages. One of them is marked: the player's, or that of somebody whom he looks at. */
export class WndFamilyJobBuff extends UIBase<typeof parts> {
  static get Ins(): WndFamilyJobBuff {
    return singleton(this);
  }

  /** The player whose medal is marked, if it is not the own one. The medal comes with his details. */
  private mPlayerID = 0;
  /**
   * Levels start at 1, so 0 marks no medal.
   */
  private mMedalLev = 0;
  private mMedalLow = true;

  Open(idUser: number): void {
    if (!IsUserID(idUser)) return;
    if (IsMe(idUser)) this.OpenMe();
    else this.openFor(idUser, detailsOf(idUser)?.medalLev ?? 0);
  }

  OpenByLev(medalLev: number): void {
    // The player 0 stands for nobody in particular: OnInit then sends no request, and arriving
    // details are ignored.
    this.openFor(0, medalLev);
  }

  OpenMe(): void {
    this.OpenByLev(ownMedalLev());
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnCheck, () => {
      this.mMedalLow = !this.mMedalLow;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    const { mPlayerID } = this;
    this.AddObserver(Evt.playerDetailsArrived, ({ data }) => {
      // The event tells whose details have come, and those of other players must not move the
      // mark. The id compared is the one that was set when OnInit ran.
      if (!mPlayerID || data !== mPlayerID) return;
      // Marking also chooses the page, so the answer can turn the window to the page with the
      // medal.
      this.mark(detailsOf(mPlayerID)?.medalLev ?? 0);
      this.OnUpdateUI();
    });
    if (mPlayerID && !detailsOf(mPlayerID))
      MsgT7VQ2.CreateUserDetailInfoReq(mPlayerID, FormType.defence, E_QUERY_INFO_TYPE.eQIT_USER).send();
  }

  override OnUpdateUI(): void {
    const { ui, mMedalLow } = this;
    ui.btnCheck.selected = !mMedalLow;
    visible(ui.g_rule, mMedalLow);
    for (const [slot, group] of ui.g.entries()) {
      // On the high page slot 0 shows level 6 and slot 5 level 11. On the low page slot 5 works
      // out to level 6, which belongs to the other page, so the next line drops it and the slot is
      // hidden.
      const level = slot + 1 + (mMedalLow ? 0 : LAST_OF_LOW_PAGE);
      const medal = mMedalLow && level > LAST_OF_LOW_PAGE ? undefined : s_league_job_buff.Ins.Query(level);
      visible(group, !!medal);
      // Slots are reused by both pages: slot 2 holds level 3, then level 8. The old effect has to
      // go before showMedal may add a new one, or it would stay on a medal that is not marked.
      UIEffect.DelSeqAni(ui.g_icon[slot]);
      if (medal) this.showMedal(slot, medal, level === this.mMedalLev);
    }
  }

  ReloginClearData(): void {
    this.mPlayerID = 0;
    this.mark(0);
  }

  private openFor(idUser: number, medalLev: number): void {
    this.mPlayerID = idUser;
    this.mark(medalLev);
    UIMgr.Ins.OpenWindow(WND.WndFamilyJobBuff);
  }

  /**
   * Level and page are set together so that the marked medal is in view: 5 gives the low page, 6
   * the high one. Level 0 gives the low page without a mark.
   */
  private mark(medalLev: number): void {
    this.mMedalLev = medalLev;
    this.mMedalLow = medalLev <= LAST_OF_LOW_PAGE;
  }

  private showMedal(slot: number, medal: s_league_job_buff_item, isMarked: boolean): void {
    const { ui } = this;
    ui.job_icon[slot].source = medal.sk_icon;
    ui.job_desc[slot].text = strFormat(MEDAL_NAME, medal.sk_name);
    ui.get_desc[slot].text = strFormat(WON_BY, medal.sk_activation);
    ui.get_desc[slot].textColor = isMarked ? MARKED_WAY : GREY;
    if (isMarked) UIEffect.AddEffectFront(ui.g_icon[slot], tmpEft.get().SetEft('ui_hbzw'));
    for (let n = 0; n < BONUSES; n++) {
      // These labels are looked up by name, from g0_attr0 to g5_attr3. A medal with fewer than
      // four bonuses has the remaining labels hidden, since they may still show another medal's
      // text.
      const [label, bonus] = [this.ctr(`g${slot}_attr${n}`, Label), medal.arrAttr.at(n)];
      visible(label, !!bonus);
      if (label && bonus) Object.assign(label, { text: GetEffectStr(bonus.eType, bonus.val), textColor: isMarked ? MARKED_BONUS : GREY });
    }
  }
}

registerWindow('WndFamilyJobBuff', WndFamilyJobBuff, parts, DIALOG);
