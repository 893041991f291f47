import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { SetBMFontAndText } from '#core/ui/controls';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_boss_dmg_lev } from '#game/data/tables/s_boss_dmg_lev';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { showRewards } from '#game/ui/common/showRewards';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { BOSS_SKILL_SKINS } from '#game/ui/guild/boss/bossPanel';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { fightWhile } from '../bosses/actFight';
import { damageBossParts, openBossSkill, showDamageBoss, showLeaders } from '../bosses/damageBoss';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { isStillRunning } from '../frame/page/ending';
import { actRange, registerActs } from '../frame/registry';
import { WndOpenBossAward } from './WndOpenBossAward';

const RULES = 320000613;
const NEXT_TIER = 30000000400;
const BEST_DAMAGE = 30000000328;
const NO_DAMAGE = 30000000401;
const TIER = 30000000326;
/** Offers that a fight can set off. */
const OFFERS = actRange(3810, 3830);

const parts = {
  ...damageBossParts,
  harm: Label,
  once_harm: Label,
  icon: Image,
  lev: BitmapLabel,
  item: each(Component, 0, 3),
  g_toptenz: Group,
  g_recharge: Group,
  rechargetime: Label,
  btnRecharge: Button,
  btnStory: Button,
  btnDtl: Button,
};

const stageId = (): number => s_sgmap.Ins.GetBeginMapId(MapType.openServerBoss);

/** The offer that can still be bought and ends first. */
function nextOffer(): { actId: number; left: number } | undefined {
  const open = OFFERS.flatMap((actId) => {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    return info && info.curPrg < info.ArrActItem.length && msUntil(info.endTime) > 0 ? { actId, left: msUntil(info.endTime) } : [];
  });
  return open.sort((a, b) => a.left - b.left).at(0);
}

/** The boss of a server's first days. The best damage of a fight reaches a tier, and a place in the ranking. */
export class WndActOpenBossChallenge extends ActPage<typeof parts> {
  static get Ins(): WndActOpenBossChallenge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActOpenBossChallenge,
    act: Act.openBoss,
    countdown: { to: 'end', onTick: () => this.PartUI_Offer() },
    redraw: { events: [Evt.rankingArrived] },
    rule: RULES,
  };

  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFight, () => getWnd('WndForm').OpenForFight(MapType.openServerBoss));
    this.tap(ui.btnStory, () => WndOpenBossAward.Ins.Open());
    this.tap(ui.btnDtl, () => getWnd('WndToptenzHurt').Open(0, Ranking.openServerBoss));
    this.tap(ui.btnRecharge, () => this.mRechargeActID && getWnd('WndActMain').OpenForAct(this.mRechargeActID));
    this.tap(ui.g_skill, (slot) => openBossSkill(s_sgmap.Ins.Query(stageId()), slot));
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.openServerBoss, 0, 2, true);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const ranking = ZXToptenzMgr.Ins.GetTData(Ranking.openServerBoss);
    const stage = s_sgmap.Ins.Query(stageId());
    visible(ui.g_toptenz, !!ranking);
    if (!ranking) return;
    this.PartUI_Tier(ranking.myVal);
    showLeaders(ui, Ranking.openServerBoss, ({ name }) => name);
    if (stage) showDamageBoss(ui, stage, s_config.Ins.QueryVal('OPEN_SERVER_BOSS_FORMATION_STYLE'));
  }

  private get mRechargeActID(): number {
    return nextOffer()?.actId ?? 0;
  }

  private PartUI_Tier(best: number): void {
    const { ui } = this;
    const tier = s_boss_dmg_lev.Ins.QueryDmg(best);
    if (!tier) return;
    const next = s_boss_dmg_lev.Ins.QueryItem(tier.sk_id + 1) ?? tier;
    const { Ico, TextImg } = next.GetLevImgObj();
    ui.harm.text = strFormat(NEXT_TIER, NumValFormate(next.sk_val_min), next.sk_id);
    ui.once_harm.text = best ? strFormat(BEST_DAMAGE, NumValFormate(best)) : strGet(NO_DAMAGE);
    ui.icon.source = Ico;
    SetBMFontAndText(ui.lev, TextImg, strFormat(TIER, tier.sk_id));
    showRewards(ui.item, s_gift.Ins.Query(tier.sk_gift));
  }

  private PartUI_Offer(): void {
    const offer = nextOffer();
    visible(this.ui.g_recharge, !!offer);
    if (offer) this.ui.rechargetime.text = getTimeLeft2Str(offer.left, true);
  }
}

registerWindow('WndActOpenBossChallenge', WndActOpenBossChallenge, parts, { needSkins: BOSS_SKILL_SKINS });
registerActs(Act.openBoss, {
  page: 'WndActOpenBossChallenge',
  // The activity stays open after its end, for claims on the page of tasks. This page is left out then.
  hasTab(actId) {
    return !ActInfoMgr.Ins.QueryActInfo(actId) || isStillRunning(actId);
  },
});
registerFightMode(
  MapType.openServerBoss,
  fightWhile(() => isStillRunning(Act.openBoss), stageId),
);
