import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { invite } from '../invitees';
import { SHARE_PAGE } from '../layers';
import { WndInviteFirendAch_LTbl, WndInviteFirendAch_RTbl } from '../rows/achievementRows';
import { SHARE_ACHIEVE_TYPES } from '../shareRules';
import { SharePage } from './SharePage';

const STEP_GROUPS = [[AchiState.claimable, AchiState.blocked], [AchiState.running], [AchiState.claimed]];

const parts = { btnShare: Button, LList: rows(WndInviteFirendAch_LTbl), RList: rows(WndInviteFirendAch_RTbl) };

/** The achievements for sharing. Their types are on the left, and the steps of the chosen type on the right. */
export class WndAct_InviteFriend_Ach extends SharePage<typeof parts> {
  static get Ins(): WndAct_InviteFriend_Ach {
    return singleton(this);
  }

  /** The chosen achievement type; 0 for none. */
  lSelAch = 0;
  private readonly lArr = new ArrayCollection<number>();
  private readonly rArr = new ArrayCollection<s_achieve_item>();

  SetCurAch(type: number): void {
    const before = this.lSelAch;
    this.lSelAch = type;
    for (const changed of [before, type]) this.lArr.itemUpdated(changed);
    this.AddRList();
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnShare, invite);
    this.ui.LList.dataProvider = this.lArr;
    this.ui.RList.dataProvider = this.rArr;
  }

  override OnInit(): void {
    super.OnInit();
    for (const type of SHARE_ACHIEVE_TYPES)
      this.subscriptions.on(AchieveObserver, type, () => {
        this.lArr.itemUpdated(type);
        this.SetCurAch(this.lSelAch);
      });
  }

  override OnUpdateUI(): void {
    this.AddLList();
    this.AddRList();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.lSelAch = 0;
    this.lArr.removeAll();
    this.rArr.removeAll();
  }

  /** Types with something to claim come first, and completed ones last. Types without any steps are left out. */
  private AddLList(): void {
    const goals = s_achieve.Ins;
    const rank = (type: number) => (goals.QueryCanGet(type) ? 0 : goals.AchieveTypeIsDone(type) ? 2 : 1);
    const types = SHARE_ACHIEVE_TYPES.filter((type) => goals.QueryAllAchiData(type).length).sort((a, b) => rank(a) - rank(b));
    this.lSelAch ||= types[0] ?? 0;
    this.lArr.source = types;
    MoveListFocus(this.ui.LList, 0, 0);
  }

  private AddRList(): void {
    const steps = s_achieve.Ins.QueryAllAchiData(this.lSelAch);
    this.rArr.source = STEP_GROUPS.flatMap((states) => steps.filter(({ sk_id }) => states.includes(GetAchiState(sk_id))));
    MoveListFocus(this.ui.RList, 0, 0);
  }
}

registerWindow('WndAct_InviteFriend_Ach', WndAct_InviteFriend_Ach, parts, SHARE_PAGE);
