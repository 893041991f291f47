import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { WashResult } from './WashResult';

const REPLACED_BY = 21001444;
const WASHED = 'ywwd089_6_png';

const parts = {
  img_skillUp: Image,
  /** 1 is the old skill, 2 the new one. */
  img_skill: each(Image, 1, 2),
  skill_lev: each(Label, 1, 2),
  img_quality: each(Image, 1, 2),
  skillDes: Label,
};

/** The skill that a wash has replaced, and the new one. */
export class WndRuneWashRet extends WashResult<typeof parts> {
  static get Ins(): WndRuneWashRet {
    return singleton(this);
  }

  private mOld = { skillId: 0, quality: 0 };
  private mNew = { skillId: 0, quality: 0 };

  Open(oldSkillId: number, newSkillId: number, oldQuality: number, newQuality: number): void {
    this.mOld = { skillId: oldSkillId, quality: oldQuality };
    this.mNew = { skillId: newSkillId, quality: newQuality };
    UIMgr.Ins.OpenWindow(WND.WndRuneWashRet);
  }

  override OnUpdateUI(): void {
    const [old, next] = [this.mOld, this.mNew].map(({ skillId }) => s_skill.Ins.QueryItem(skillId));
    if (!old) return;
    this.showSkill(1, old, this.mOld.quality, old.sk_lev);
    if (!next) return;
    // The level belongs to the slot, so the new skill has that of the old one.
    this.showSkill(2, next, this.mNew.quality, old.sk_lev);
    this.ui.skillDes.text = strFormat(REPLACED_BY, old.sk_name, next.sk_name);
    this.ui.img_skillUp.source = WASHED;
  }

  private showSkill(n: number, { picture }: s_skill_item, quality: number, level: number): void {
    const { ui } = this;
    ui.img_skill[n].source = picture;
    ui.skill_lev[n].text = String(level);
    ui.img_quality[n].source = `ywtybg028_${quality + level - 1}_png`;
  }
}

registerWindow('WndRuneWashRet', WndRuneWashRet, parts, { need_black: true });
