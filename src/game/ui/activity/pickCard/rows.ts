/** The rows of the pick-card lotteries: prizes on show, and lines of their logs. */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { DrawLogTbl } from '../draws/DrawLogTbl';

const parts = { item: Component, tag: UIComponent };

/** The first few prizes of a list are its best, and tagged. */
abstract class PrizeRow extends BaseItemRenderer<typeof parts, ItemBase> {
  /** The name of the setting that says how many prizes are tagged. */
  protected abstract readonly tagged: string;

  OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
    visible(this.ui.tag, this.itemIndex < s_config.Ins.QueryVal(this.tagged));
  }
}

export class WndAct_LuckyEggMainTbl extends PrizeRow {
  protected readonly tagged = 'Luckyegg_gift_num';
}

export class WndAct_TalentBox_tbl extends PrizeRow {
  protected readonly tagged = 'TalentBox_gift_num';
}

registerView('WndAct_LuckyEggMainTbl', WndAct_LuckyEggMainTbl, parts, 'Activity_LuckyGoldenEgg_tblSkin');
registerView('WndAct_TalentBox_tbl', WndAct_TalentBox_tbl, parts, 'Activity_TalentBox_tblSkin');

export class WndAct_LuckyEggMainTblLog extends DrawLogTbl {}
export class WndAct_LuckyEggLogTbl extends DrawLogTbl {}
export class WndAct_RunemineTbl extends DrawLogTbl {}
export class WndAct_RunemineLogTbl extends DrawLogTbl {}
export class WndAct_TalentBox_LogTbl extends DrawLogTbl {}
export class WndAct_TalentBoxLogTbl extends DrawLogTbl {}

registerView('WndAct_LuckyEggMainTblLog', WndAct_LuckyEggMainTblLog, {}, 'Activity_LuckyGoldenEgg_tbl_logSkin');
registerView('WndAct_LuckyEggLogTbl', WndAct_LuckyEggLogTbl, {}, 'Activity_LuckyGoldenEgg_LogtblSkin');
registerView('WndAct_RunemineTbl', WndAct_RunemineTbl, {}, 'Activity_Runemine_tblSkin');
registerView('WndAct_RunemineLogTbl', WndAct_RunemineLogTbl, {}, 'Activity_Runemine_tblSkin');
registerView('WndAct_TalentBox_LogTbl', WndAct_TalentBox_LogTbl, {}, 'Activity_TalentBox_tbl_logSkin');
registerView('WndAct_TalentBoxLogTbl', WndAct_TalentBoxLogTbl, {}, 'Activity_TalentBox_LogtblSkin');
