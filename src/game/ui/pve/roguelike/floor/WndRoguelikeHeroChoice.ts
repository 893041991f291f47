import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';

import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Evt } from '#wire/Evt';
import { closeOnNewDay } from '../../expedition/expeditionWindows';
import { HeroChoiceWindow } from '../../expedition/party/HeroChoiceWindow';
import type { Offer } from '../../expedition/party/partyRules';
import { WndRoguelikeMap } from '../map/WndRoguelikeMap';
import { ROGUELIKE_MAX_CARD, RUN_CAMP } from '../maze';
import { RoguelikeMgr } from '../RoguelikeMgr';

const FEWER_THAN_TEN = 420000217;

type FirstMap = readonly [floor: number, camp: number, number: number];

const parts = { btnCamp8: ToggleButton };

/** The player chooses the heroes for a run. */
export class WndRoguelikeHeroChoice extends HeroChoiceWindow<typeof parts> {
  static get Ins(): WndRoguelikeHeroChoice {
    return singleton(this);
  }

  protected override mCamp = RUN_CAMP;
  private mParam?: FirstMap;
  private readonly choosing = new RequestGuard(Evt.roguelikeCardsAnswered);

  Open(param: FirstMap): void {
    this.mParam = param;
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeHeroChoice);
  }

  override OnInit(): void {
    closeOnNewDay(this);
    this.ui.btnCamp8.selected = true;
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mParam = undefined;
    getWnd('WndRoguelikeChoice').OnUpdateUI();
  }

  protected offers(): Offer[] {
    const cards = [...ZxCardMgr.Ins.GetCInfoAll().values()];
    return cards.filter(({ idCardType }) => s_card.Ins.Query(idCardType)?.CheckCamp(RUN_CAMP)).map((card) => ({ card }));
  }

  protected OnConfirm(): void {
    const chosen = [...this.mSel];
    if (chosen.length < ROGUELIKE_MAX_CARD) askThen(strGet(FEWER_THAN_TEN), () => this.setOut(chosen));
    else this.setOut(chosen);
  }

  private setOut(chosen: number[]): void {
    const onAnswer = this.whileShown((ok: boolean) => {
      const { mParam } = this;
      if (!ok || !mParam) return;
      this.SimpleClose();
      WndRoguelikeMap.Ins.Open(...mParam);
    });
    if (this.choosing.send(MsgCommon.CreateUserRoguelikeSelectCardReq(chosen), onAnswer)) RoguelikeMgr.Ins.OnClearForm();
  }
}

registerWindow('WndRoguelikeHeroChoice', WndRoguelikeHeroChoice, parts, DIALOG);
