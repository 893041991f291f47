/*
 * Shows four battles on a carousel and leads the player from the one in front to its own window.
 * The entries are a fixed set, so a change of the guild's flags or dots only redraws them. When
 * the enter button is tapped, the index of the front entry doubles as the battle's number. That
 * number picks the target window and the record with the required levels, and this window closes
 * only after both levels pass.
 */
import { errorTip_strGet } from '#core/base/tips';
import { RingGroup } from '#core/controls/scroll/RingGroup';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, GuildLev, TeamLev } from '#game/flag/check';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { MsgGuild } from '#game/msg/MsgGuild';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { WndLeagueBoss } from '../boss/WndLeagueBoss';
import { WndLeagueBattle } from '../mapBattle/WndLeagueBattle';
import { Battlefield, WndFamilyBattleFieldTbl } from './WndFamilyBattleFieldTbl';

const COMING_SOON = 30000136;
/**
 * The order must equal the numbers of the enum, because the list position from GetActIndex is used
 * as a Battlefield and TurnIndex receives an entry's number as a position.
 */
const ENTRIES = [Battlefield.maps, Battlefield.boss, Battlefield.fortress, Battlefield.world];

const parts = { DataList: RingGroup, btnEnter: Button };

/** The battles that a family fights together, on a carousel. */
export class WndFamilyBattleField extends UIBase<typeof parts> {
  static get Ins(): WndFamilyBattleField {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly entries = new ArrayCollection(ENTRIES.map((entry) => ({ entry })));

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyBattleField);
  }

  TurnIndex(index: number): void {
    this.ui.DataList.ActItem(index % ENTRIES.length);
  }

  override OnCreateWindow(): void {
    const { DataList, btnEnter } = this.ui;
    DataList.itemRenderer = WndFamilyBattleFieldTbl;
    DataList.dataProvider = this.entries;
    this.tap(btnEnter, () => this.OnBtnEnter(DataList.GetActIndex()));
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildDotsRedraw, this.OnUpdateUI);
    this.subscriptions.onFlag(GuildFlag.Ins, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgGuild.CreateBossQueryInfo().send();
  }

  override OnUpdateUI(): void {
    // The entry objects stay the same, so the list has to be told to draw them again.
    this.entries.allUpdated();
  }

  /**
   * World ends at the coming-soon tip in every case, fortress only once its function is open.
   */
  private OnBtnEnter(entry: Battlefield): void {
    if (entry === Battlefield.maps) this.enter(entry, WndLeagueBattle.Ins);
    else if (entry === Battlefield.boss) {
      if (FuncOpen(Func.leagueBoss, true)) this.enter(entry, WndLeagueBoss.Ins);
    } else if (entry !== Battlefield.fortress || FuncOpen(Func.leagueBattlefield2, true)) errorTip_strGet(COMING_SOON);
  }

  /** The windows of the battles lie below this one, which therefore closes. */
  private enter(entry: Battlefield, battle: { Open(): void }): void {
    const { teamLev, familyLev } = ZX_GLOBAL.GetFamilyBattleData(entry);
    // The first failed check returns, so the family's level is not looked at while the team's
    // level is too low.
    if (!TeamLev(teamLev, true).bOpen || !GuildLev(familyLev, true)) return;
    this.SimpleClose();
    battle.Open();
  }
}

registerWindow('WndFamilyBattleField', WndFamilyBattleField, parts, { needSkins: ['family_Battlefield_tblSkin'] });
