import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { openRules } from '#game/ui/common/openTips';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ALL_POSITIONS, PositionTabs } from '#game/ui/rune/talents/PositionTabs';
import { openTalentShop, positionOf, redrawRows } from '#game/ui/rune/talents/talentViews';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { type TalentLine, type TalentLook, WndCompTalentTbl } from './WndCompTalentTbl';

const tabParts = {
  DataList: rows(WndCompTalentTbl),
  lbl_none: Label,
  btnPos: each(ToggleButton, 0, 4),
  img_title: Image,
  btnGet: Button,
  btnShop: Button,
  btnRule: Button,
};

/** A tab of the forge that works on one of the player's talents, the target, which is chosen in a list below. */
export abstract class TalentTab<P extends Parts> extends UIBase<P & typeof tabParts> {
  /** A talent to select as soon as the list has entries; 0 for none. */
  protected mExData = 0;
  protected mTarget = 0;
  protected readonly mTab = new PositionTabs(() => this.startOver());

  protected abstract get rulesText(): number;
  /** The talents of all positions, in the order of the list. */
  protected abstract listed(): UserTalentInfo[];
  protected abstract lookOf(talent: UserTalentInfo): Omit<TalentLook, 'isChosen' | 'isWorn'>;
  /** Forgets what belonged to the previous target. */
  protected abstract clearWork(): void;

  IsTarget(idTalent: number): boolean {
    return idTalent === this.mTarget;
  }

  SetTarget(idTalent: number): void {
    if (this.IsTarget(idTalent)) return;
    this.mTarget = idTalent;
    this.clearWork();
    redrawRows(this.frame.DataList);
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { frame } = this;
    this.tap(frame.btnPos, (pos) => this.OnBtnPos(pos));
    for (const button of [frame.btnShop, frame.btnGet]) this.tap(button, () => this.OnBtnShop());
    this.tap(frame.btnRule, () => openRules(this.rulesText));
  }

  override OnInit(): void {
    this.AddObserver(Evt.talentRaiseAnswered, this.startOver);
    this.AddObserver(Evt.talentsChanged, this.OnTalentsChanged);
    this.mTab.pos = ALL_POSITIONS;
    this.mTab.show(this.frame.btnPos);
    this.mTarget = 0;
    this.clearWork();
    this.Init_List();
  }

  override OnHideWindow(): void {
    fillList(this.frame.DataList, []);
    this.mTarget = 0;
    this.clearWork();
  }

  ReloginClearData(): void {
    this.mExData = 0;
  }

  protected get target(): UserTalentInfo | undefined {
    return ZxTalentMgr.Ins.GetUTInfo(this.mTarget);
  }

  /** The talent that is selected when nothing else is. */
  protected firstTarget(talents: readonly UserTalentInfo[]): UserTalentInfo | undefined {
    return talents[0];
  }

  protected OnRow(talent: UserTalentInfo): void {
    this.SetTarget(talent.idTalent);
  }

  protected OnBtnPos(pos: number): void {
    this.mTab.choose(this.frame.btnPos, pos);
  }

  protected OnBtnShop(): void {
    openTalentShop();
  }

  protected startOver(): void {
    this.mTarget = 0;
    this.clearWork();
    this.OnTalentsChanged();
  }

  protected OnTalentsChanged(): void {
    this.Init_List();
    this.OnUpdateUI();
  }

  private get frame(): Ui<typeof tabParts> {
    return this.ui as Ui<typeof tabParts>;
  }

  private Init_List(): void {
    const { DataList, lbl_none } = this.frame;
    const talents = this.listed().filter((talent) => this.mTab.passes(positionOf(talent)));
    if (talents.length) {
      this.mTarget = this.mExData || this.mTarget || (this.firstTarget(talents)?.idTalent ?? 0);
      this.mExData = 0;
    }
    const lines = talents.map(
      (talent): TalentLine => ({
        id: talent.idTalent,
        look: () => ({ ...this.lookOf(talent), isChosen: this.IsTarget(talent.idTalent), isWorn: !!talent.idOwner }),
        onTap: () => this.OnRow(talent),
      }),
    );
    fillList(DataList, lines);
    MoveListFocus(DataList, 0, 0);
    visible(lbl_none, !lines.length);
  }
}

registerView('TalentTab', TalentTab, tabParts);
