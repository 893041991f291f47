import { strHtmlFormat } from '#core/base/strings';
import { s_config } from '#game/data/tables/s_config';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_skill } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetColorByQua, GetStrokeColorByQua } from '#game/model/qualityColour';
import { GetColorWGrowthVIP, GetColorWStrokeGrowthVIP } from '#game/ui/common/main/colours';
import { asMarkup, escapeMarkup } from '#platform/text/markup';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';

const COLOURED_NAME = 420000016;
const FOR_SKILL = 420000012;
const FOR_GRADE = { alone: 420000009, withSkill: 420000013 };
const FOR_BEST_ATTRIBUTE = { alone: 420000011, withSkill: 420000014 };

/** What a line of chat says of a notable eudemon; the owner's name is plain text. */
export type BroadcastFields = Pick<EudemonBroadInfo, keyof RecordOf<typeof wire.parseEudemonBroad.body> | 'vipLev'>;

/** The news that somebody has hatched a notable eudemon. */
export class EudemonBroadInfo {
  idUser = 0;
  idEudemon = 0;
  nType = 0;
  /** The overall grade, and the grade of the best attribute. */
  nQuality = 0;
  nMaxQuality = 0;
  /** Marked-up text, in which the name is escaped already. */
  userName = '';
  /** An active skill that is worth mentioning. */
  atkSkillId = 0;
  /** The owner's level of growth VIP. */
  vipLev = 0;

  SetData(buf: InBuffer): this {
    const record = readRecord(buf, wire.parseEudemonBroad);
    return Object.assign(this, record, { userName: escapeMarkup(record.userName) });
  }

  SetData2({ idUser, idEudemon, nType, nQuality, nMaxQuality, atkSkillId, vipLev, userName }: BroadcastFields): this {
    this.userName = strHtmlFormat(COLOURED_NAME, GetColorWGrowthVIP(vipLev), GetColorWStrokeGrowthVIP(vipLev), userName);
    return Object.assign(this, { idUser, idEudemon, nType, nQuality, nMaxQuality, atkSkillId, vipLev });
  }

  /** The news as marked-up text. If there is nothing notable, it is only the suffix. */
  GetDesc(suffix = ''): string {
    return this.news() + suffix;
  }

  private news(): string {
    const owner = asMarkup(this.userName);
    const quality = s_eudemon.Ins.QueryQua(this.nType);
    const eudemon = [GetColorByQua(quality), GetStrokeColorByQua(quality), s_item_type.Ins.QueryName(this.nType)];
    const row = s_skill.Ins.Query(this.atkSkillId);
    const skill = row ? [row.sk_lev, row.sk_name] : [];
    const threshold = s_config.Ins.QueryVal('EUDEMON_BROAD_ATTR_QUALITY');
    const [grade, texts] = this.nQuality >= threshold ? [this.nQuality, FOR_GRADE] : [this.nMaxQuality, FOR_BEST_ATTRIBUTE];
    if (grade < threshold) return row ? strHtmlFormat(FOR_SKILL, owner, ...skill, ...eudemon) : '';
    return strHtmlFormat(row ? texts.withSkill : texts.alone, owner, ZX_GLOBAL.GET_EUDEMON_WEIGHT_NAME(grade), ...skill, ...eudemon);
  }
}
