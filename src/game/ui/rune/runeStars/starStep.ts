import type { Numbered } from '#core/ui/parts';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_rune_attr, type s_rune_attr_item } from '#game/data/tables/s_rune_attr';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';

/** An attribute before and after a star-up. */
export interface StarStep {
  readonly type: number;
  readonly before: string;
  /** The value after the next star; empty if the rune has its last star. */
  readonly after: string;
}

interface StepLines {
  readonly icon: Numbered<Image>;
  readonly type: Numbered<Label>;
  readonly l_val: Numbered<Label>;
  readonly r_val: Numbered<Label>;
}

/** The value of an attribute at a star, and at the next one. */
export function starStep(idAttr: number, star: number): StarStep | undefined {
  const [now, next] = [star, star + 1].map((at) => s_rune_attr.Ins.QueryLev(idAttr, at));
  const text = (row: s_rune_attr_item | undefined) => (row ? GetEffectVal(row.sk_attr_type, row.sk_attr_val, '') : '');
  return now && { type: now.sk_attr_type, before: text(now), after: text(next) };
}

export function showStep(ui: StepLines, n: number, { type, before, after }: StarStep): void {
  ui.icon[n].source = s_effect.Ins.QueryIcon(type);
  ui.type[n].text = `${s_effect.Ins.QueryDesc(type)}:`;
  ui.l_val[n].text = before;
  ui.r_val[n].text = after;
}
