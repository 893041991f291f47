/** The panel that lists what the VIP levels add to a gold touch. */
import { strFormat } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { TouchPrivilege } from '#wire/GoldTouch';

const DOUBLE_CHANCE = 320000335;
const TRIPLE_CHANCE = 320000336;
const GROWTH_BONUS = 320000337;
const AT_VIP_LEVEL = 320000338;
const NEXT_DOUBLE_CHANCE = 320000339;
const NEXT_TRIPLE_CHANCE = 320000340;

export const privilegeParts = {
  vip_desc: each(Label, 0, 2),
  g_next_vip: UIComponent,
  next_vip: Label,
  next_vip_desc: each(Label, 0, 1),
};

const inPercent = (text: number, hundredths: number): string => (hundredths > 0 ? strFormat(text, hundredths / 100) : '');

export function showPrivileges(ui: Ui<typeof privilegeParts>): void {
  const { Ins: vip } = s_vip2;
  showLines(ui.vip_desc, [
    inPercent(DOUBLE_CHANCE, vip.QueryVipNum(TouchPrivilege.doubleChance)),
    inPercent(TRIPLE_CHANCE, vip.QueryVipNum(TouchPrivilege.tripleChance)),
    inPercent(GROWTH_BONUS, vip.QueryGrowthVipVal(TouchPrivilege.growthBonus)),
  ]);
  const next = nextRise();
  visible(ui.g_next_vip, !!next);
  if (!next) return;
  ui.next_vip.text = strFormat(AT_VIP_LEVEL, next.level);
  showLines(ui.next_vip_desc, next.lines);
}

/** The next VIP level that raises the chance for double or triple gold, with a line for each of the two that it raises. */
function nextRise(): { level: number; lines: string[] } | undefined {
  const chances = [
    [TouchPrivilege.doubleChance, NEXT_DOUBLE_CHANCE],
    [TouchPrivilege.tripleChance, NEXT_TRIPLE_CHANCE],
  ];
  const rises = chances.flatMap(([privilege, text]) => {
    const rise = s_vip2.Ins.QueryNextAdd(privilege);
    return rise ? { level: rise.vipLev, line: inPercent(text, rise.num) } : [];
  });
  if (!rises.length) return undefined;
  const level = Math.min(...rises.map((rise) => rise.level));
  return { level, lines: rises.filter((rise) => rise.level === level).map(({ line }) => line) };
}

function showLines(labels: Iterable<Label>, lines: readonly string[]): void {
  for (const [i, label] of [...labels].entries()) {
    label.text = lines[i] ?? '';
    visible(label, !!lines[i]);
  }
}
