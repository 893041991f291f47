import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { s_saint_rank } from '#game/data/tables/s_saint_rank';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { activationPrices, areSaintsOpen, hasSaintsFor, isLightOpen, nextStarOf } from '#game/ui/hero/saints/saintRules';
import { lightRank, ZxGodAreaMgr } from '#game/ui/hero/saints/ZxGodAreaMgr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

const CHANGES = [
  Evt.bagRecordChanged,
  Evt.saintsChanged,
  Evt.saintsOpened,
  Evt.cardAdded,
  Evt.formationRead,
  Evt.cardStarUpAnswered,
  Evt.saintStarUpAnswered,
  Evt.saintActivationAnswered,
  Evt.saintDots1,
  Evt.saintDots2,
];

/** The red dots of saints: opening them, activating, raising and wearing one, and the next rank of their light. */
export class HeroSaintFlag extends ZXFlagBase {
  static get Ins(): HeroSaintFlag {
    return singleton(this);
  }

  // Ids of saints, and of heroes.
  private readonly mActFlag = new Set<number>();
  private readonly mStarFlag = new Set<number>();
  private readonly isCanSetFlag = new Set<number>();
  private openFlag = false;
  /** No rule sets it. */
  private readonly openLightFlag = false;
  private LevLightFlag = false;

  override Init(): boolean {
    Observer.addEventListenerGroup(CHANGES, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.ReloginClearData();
    if (!FuncOpen(Func.saints)) return;
    const saints = ZxGodAreaMgr.Ins;
    if (!areSaintsOpen()) {
      this.openFlag = saints.isCanOpen();
      return;
    }
    this.LevLightFlag = isLightOpen() && saints.isAllAct() && canPayLightRank();
    for (const row of s_saint_skin.Ins.Alllist()) if (!saints.GetSaintInfo(row.sk_id) && canActivate(row)) this.mActFlag.add(row.sk_id);
    for (const { nSkinType } of saints.GetSaintInfoAll().values()) {
      const next = nextStarOf(nSkinType);
      if (next && CheckItemNum(next.sk_need_item_type, next.sk_need_item_num)) this.mStarFlag.add(nSkinType);
    }
    for (const idCard of ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj ?? []) if (canWearFreeSaint(idCard)) this.isCanSetFlag.add(idCard);
  }

  GetActFlagById(saint: number): boolean {
    return this.mActFlag.has(saint);
  }
  GetStarUpFlagById(saint: number): boolean {
    return this.mStarFlag.has(saint);
  }
  GetSetFlagById(idCard: number): boolean {
    return this.isCanSetFlag.has(idCard);
  }
  GetAllActFlag(): boolean {
    return this.mActFlag.size > 0;
  }
  GetAllStarUpFlag(): boolean {
    return this.mStarFlag.size > 0;
  }
  GetAllSetFlag(): boolean {
    return this.isCanSetFlag.size > 0;
  }
  GetOpenFlag(): boolean {
    return this.openFlag;
  }
  GetOpenLightFlag(): boolean {
    return this.openLightFlag;
  }
  GetLevLightFlag(): boolean {
    return this.LevLightFlag;
  }
  GetNormalAllFlag(): boolean {
    return this.GetAllStarUpFlag() || this.GetAllActFlag() || this.openFlag || this.GetAllSetFlag();
  }
  GetLightAllFlag(): boolean {
    return this.openLightFlag || this.LevLightFlag;
  }
  GetAllFlag(): boolean {
    return this.GetNormalAllFlag() || this.GetLightAllFlag();
  }

  ReloginClearData(): void {
    for (const ids of [this.mActFlag, this.mStarFlag, this.isCanSetFlag]) ids.clear();
    this.openFlag = this.LevLightFlag = false;
  }
}

const canActivate = (row: s_saint_skin_item): boolean => activationPrices(row).some(({ type, num }) => CheckItemNum(type, num));

function canPayLightRank(): boolean {
  const next = s_saint_rank.Ins.Query(lightRank() + 1);
  return !!next && hasSaintsFor(next) && CheckItemNum(next.sk_cost_item_type, next.sk_cost_item_num);
}

/** Checks only the first saint that nobody wears. */
function canWearFreeSaint(idCard: number): boolean {
  const saints = ZxGodAreaMgr.Ins;
  const card = ZxCardMgr.Ins.GetCInfo(idCard);
  if (!card || card.u32Star < s_config.Ins.QueryVal('SAINT_OPEN_MAX_CARD_STAR') || saints.IsWearSaint(idCard)) return false;
  const free = [...saints.GetSaintInfoAll().values()].filter(({ idWearCard }) => !idWearCard);
  return saints.isCanSet(card, free.flatMap(({ nSkinType }) => s_saint_skin.Ins.Query(nSkinType) ?? []).at(0));
}
